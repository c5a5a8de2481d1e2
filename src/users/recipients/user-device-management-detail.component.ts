/*
 * Finds the scenarios that use one phone and turns each into a row with a name, an icon and the
 * reason. The scenarios come from the store and the geofence assignments from a request, because a
 * location trigger names only an assignment and not the phones in it. The rows are computed from
 * both and from the chosen phone, so they follow a change in any of the three.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
} from '@hb/controls';
import {
  ColumnComponent,
  ContentStateComponent,
  PageContent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { IllustrationLoaderService } from '@hb/core/storage';
import { StoreService } from '@hb/core/store';
import {
  GeofenceAssignmentService,
  getGeofenceAssignmentsUidsFromScenario,
  getScenarioLook,
  type Scenario,
  scenarioContainsRecipientUID,
  ScenarioService,
  ScenarioUsageService,
  selectScenarios,
} from '@hb/scenarios/data';
import type { Recipient } from '@hb/users/data';

/** The scenarios that write to a phone or watch where it is. */
@Component({
  selector: 'hb-user-device-management-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ColumnComponent,
    ContentStateComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './user-device-management-detail.component.html',
  styleUrl: './user-device-management-detail.component.scss',
})
export class UserDeviceManagementDetailComponent extends StatusNavigationComponent {
  private readonly geofenceAssignmentService = inject(GeofenceAssignmentService);
  private readonly scenarioService = inject(ScenarioService);
  private readonly scenarioUsageService = inject(ScenarioUsageService);
  private readonly store = inject(StoreService);

  readonly userDevice = input.required<Recipient>();

  /**
   * A phone without a label gets an empty title.
   */
  override readonly title = computed(() => this.userDevice().label ?? '');
  override readonly subTitle = translate('USER_DEVICE_MANAGEMENT_DETAIL.SUBTITLE');

  protected readonly illustration = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('smartphone-usage'),
  );

  /** By uid, as the gateway has them now. The scenarios that they belong to come with them. */
  protected readonly assignments = new PageContent(
    async () => {
      // Both requests run side by side, and if either fails, the whole load fails and the error
      // handler below logs it. Only the mapping is kept as content; the rows read the scenarios
      // from the store.
      const [mapping] = await Promise.all([
        this.geofenceAssignmentService.getGeofenceAssignmentMapping(),
        this.scenarioUsageService.getScenarios(),
      ]);
      return mapping;
    },
    (error) => {
      const text = 'Could not find out which scenarios use a phone:';
      Logger.log(LogLevel.ERROR, 'UserDeviceManagementDetailComponent', text, error);
    },
  );

  private readonly scenarios = this.store.signal((state) => selectScenarios(state).map);
  /**
   * An empty array drops a scenario and an object adds one row, so no scenario appears twice. One
   * that both watches the phone and writes to it gets a single row with `usedInLocation` true: the
   * location counts more than the message.
   */
  protected readonly scenariosUserDeviceUsed = computed(() =>
    [...this.scenarios().values()].flatMap((scenario) => {
      const usedInLocation = this.isWatchedBy(scenario);
      if (!usedInLocation && !scenarioContainsRecipientUID(scenario, this.userDevice().uuid)) {
        return [];
      }
      // The defaults also cover a scenario without any look, for which the empty object stands in.
      const { iconId = null, color = 'room-darkgray' } = getScenarioLook(scenario) ?? {};
      const scenarioName = this.scenarioService.getScenarioLabel(scenario);
      return { uid: scenario.uid, scenarioName, iconId, color, usedInLocation };
    }),
  );

  private isWatchedBy(scenario: Scenario): boolean {
    // True when at least one assignment of the scenario contains the phone. If the scenario names
    // `a` and the mapping holds `a` with the phones `ben` and `mia`, it is true for `mia`. An
    // assignment that is not in the mapping, or a mapping that has not come yet, counts as not
    // watching.
    return getGeofenceAssignmentsUidsFromScenario(scenario).some((uid) =>
      this.assignments.value()?.get(uid)?.assignment.deviceUUIDs.includes(this.userDevice().uuid),
    );
  }
}
