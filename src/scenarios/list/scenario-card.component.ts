/*
 * Derives everything a scenario card shows, from label and icon to detail texts, from a uid. The
 * values are computed signals that go back to the one scenario the service holds under that uid.
 * That scenario can be undefined, so each value has a fallback for this case. Running goes
 * straight to the run service, while clicks and deletion are left to the parent as outputs.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { defaultRoomColor } from '@hb/places/data';
import {
  getScenarioLook,
  ScenarioRunService,
  ScenarioService,
  ScenarioStatus,
} from '@hb/scenarios/data';
import { isRunByHand } from './scenario-order';

const { INITIALIZING, INVALID, UNINITIALIZED, VALID } = ScenarioStatus;

/** One scenario with its look and state. One that is run by hand has a button for that. */
@Component({
  selector: 'hb-scenario-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PendingSpinnerComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './scenario-card.component.html',
  styleUrl: './scenario-card.component.scss',
  host: {
    'animate.enter': 'scenario-card--entering',
    '[class.scenario-card--inactive]': '!scenario()?.active',
    '[class.scenario-card--selected]': 'isSelected() && !isSorting()',
    '[class.scenario-card--sorting]': 'isSorting()',
  },
})
export class ScenarioCardComponent {
  private readonly scenarioRunService = inject(ScenarioRunService);
  private readonly scenarioService = inject(ScenarioService);

  readonly scenarioUID = input.required<string>();
  readonly isSelected = input(false);
  readonly isSorting = input(false);
  readonly onClick = output<void>();
  readonly onDelete = output<void>();

  /**
   * The service gives a signal for the uid, and the second call reads it. The card thus follows a
   * new uid as well as a change of the scenario itself.
   */
  protected readonly scenario = computed(() => this.scenarioService.scenario(this.scenarioUID())());
  protected readonly label = computed(() => {
    const scenario = this.scenario();
    return scenario ? this.scenarioService.getScenarioLabel(scenario) : '';
  });
  protected readonly isValid = computed(() => this.scenario()?.status === VALID);
  /**
   * A missing scenario has no status, matches neither of the two, and so does not count as
   * pending.
   */
  protected readonly isPending = computed(() =>
    [UNINITIALIZED, INITIALIZING].some((status) => status === this.scenario()?.status),
  );
  private readonly look = computed(() => {
    const scenario = this.scenario();
    return scenario && getScenarioLook(scenario);
  });
  protected readonly color = computed(() => this.look()?.color ?? defaultRoomColor.cssClass);
  /**
   * An invalid scenario shows the warning icon even if it has a look with an icon of its own. The
   * custom icon stands in when there is no scenario or no look.
   */
  protected readonly iconId = computed(() =>
    this.scenario()?.status === INVALID
      ? 'scenario-invalid'
      : (this.look()?.iconId ?? 'scenario-custom'),
  );

  /**
   * `isRunByHand` destructures its argument and would throw on undefined, hence the check before
   * it.
   */
  protected readonly isRunByHand = computed(() => {
    const scenario = this.scenario();
    return scenario !== undefined && isRunByHand(scenario);
  });
  protected readonly canRun = computed(() => this.isValid() && this.scenario()?.active === true);
  protected readonly isRunning = computed(() =>
    this.scenarioRunService.isRunning(this.scenarioUID()),
  );
  /**
   * The last key is there in every case, the others come before it. An invalid, inactive scenario
   * with a manual trigger gives defect, manual trigger, inactive; a valid, active one without such
   * a trigger gives just the active key.
   */
  protected readonly detailKeys = computed(() => [
    ...(this.scenario()?.status === INVALID ? ['SCENARIO_LIST.SCENARIO_DEFECT'] : []),
    ...(this.isRunByHand() ? ['SCENARIO_LIST.SCENARIO_MANUAL_TRIGGER'] : []),
    this.scenario()?.active ? 'SCENARIO_LIST.SCENARIO_ACTIVE' : 'SCENARIO_LIST.SCENARIO_INACTIVE',
  ]);

  protected run(): void {
    void this.scenarioRunService.run(this.scenarioUID());
  }
}
