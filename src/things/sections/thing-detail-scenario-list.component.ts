/*
 * Lists the scenarios that involve one thing in a detail section, with their labels and icons, and
 * leads to a scenario's page on a tap. The entries are computed from the thing and from the
 * scenarios in the store, so the list follows changes of either, and the host hides itself while
 * there are none. A stream from the parent can expand the section. It is subscribed to once, when
 * the component starts.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  OnInit,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, NEVER, type Observable } from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { isEqual } from '@hb/base-ui/util';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { TabChangeService } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import {
  findScenariosOfThing,
  getScenarioLook,
  ScenarioService,
  selectScenarios,
} from '@hb/scenarios/data';
import { ThingService } from '@hb/things/data';
import { DetailSectionComponent } from './detail-section.component';

/** The scenarios that use a thing or one of its items. Each leads to its page. */
@Component({
  selector: 'hb-thing-detail-scenario-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DetailSectionComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  host: { '[hidden]': 'affectedScenarios().length === 0' },
  template: `
    <hb-detail-section
      [heading]="'THING-SCENARIO-LIST.USED-IN-SCENARIOS' | translate"
      [isExpandable]="affectedScenarios().length > 3"
    >
      <hbc-list-view>
        @for (entry of affectedScenarios(); track entry.uid) {
          <hbc-list-view-content-item
            [itemText]="entry.label"
            [showSeparator]="!$last"
            (onClick)="navigateScenario(entry.uid)"
          >
            <hbb-svg-icon class="front-content" [id]="entry.iconId" [size]="32" />
            <hbb-svg-icon class="back-content" id="chevron-small" [size]="24" />
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    </hb-detail-section>
  `,
})
export class ThingDetailScenarioListComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly scenarioService = inject(ScenarioService);
  private readonly tabChangeService = inject(TabChangeService);
  private readonly thingService = inject(ThingService);
  private readonly scenarios = inject(StoreService).signal((state) => selectScenarios(state).map);

  readonly thingUID = input.required<string>();
  /** Opens the list each time it emits true. */
  readonly expandBehavior = input<Observable<boolean>>(NEVER);

  /**
   * Each run builds a new array of new objects, which the default identity check would take for a
   * change every time. With isEqual the comparison decides instead whether the template has to be
   * told.
   */
  protected readonly affectedScenarios = computed(
    () => {
      // Two reads in one: the UID and then the signal of that thing. Both become dependencies, so
      // a new UID and a change of the same thing each renew the list. While the thing is missing,
      // the list is empty.
      const thing = this.thingService.thing(this.thingUID())();
      const scenarios = thing ? findScenariosOfThing(this.scenarios().values(), thing) : [];
      return scenarios.map((scenario) => ({
        uid: scenario.uid!,
        label: this.scenarioService.getScenarioLabel(scenario),
        iconId: getScenarioLook(scenario)?.iconId ?? null,
      }));
    },
    { equal: isEqual },
  );
  private readonly list = viewChild.required(DetailSectionComponent);

  ngOnInit(): void {
    // The bound stream is first available here; in the constructor the input would still be NEVER.
    // The DestroyRef is passed on because ngOnInit runs outside the injection context, where
    // takeUntilDestroyed could not find it by itself.
    this.expandBehavior()
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.list().expand());
  }

  protected navigateScenario(uid: string): void {
    void this.tabChangeService.navigateToScenarioDetail(uid);
  }
}
