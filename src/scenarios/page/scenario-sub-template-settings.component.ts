import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonComponent, ChoiceFieldComponent, InputComponent } from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { PlaceColorSelectComponent } from '@hb/places';
import { defaultRoomColor, type PlaceColor, PlaceColors } from '@hb/places/data';
import {
  getScenarioLook,
  OpenScenarioService,
  type Scenario,
  ScenarioActions,
  type ScenarioProperties,
  ScenarioService,
} from '@hb/scenarios/data';
import { CoinIconComponent } from '@hb/things';
import { ScenarioIconOverviewComponent } from '../look/scenario-icon-overview.component';
import type { PageRequest } from './page-request';

/** The name and the look of the open scenario, and what can be done with it as a whole. */
@Component({
  selector: 'hb-scenario-sub-template-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ChoiceFieldComponent,
    CoinIconComponent,
    InputComponent,
    PendingSpinnerComponent,
    TranslatePipe,
  ],
  templateUrl: './scenario-sub-template-settings.component.html',
  styleUrl: './scenario-sub-template-settings.component.scss',
})
export class ScenarioSubTemplateSettingsComponent {
  private readonly openScenarioService = inject(OpenScenarioService);
  private readonly scenarioActions = inject(ScenarioActions);
  private readonly scenarioService = inject(ScenarioService);

  readonly scenario = input.required<Scenario>();
  /** Whether a request is under way. Until the gateway answers, the buttons are locked. */
  readonly isBusy = input(false);
  readonly isNew = input(false);
  readonly showRevise = input(false);

  readonly onNavigateTo = output<PageRequest>();
  /** The user wants to go through the steps of the template again. */
  readonly onReviseScenario = output<void>();
  readonly onRemoveScenario = output<void>();
  readonly onSaveScenario = output<void>();

  protected readonly label = computed(() => {
    const scenario = this.scenario();
    // The field stays empty when the user empties it, although the scenario then has a default
    // name.
    return scenario.label.trim() ? this.scenarioService.getScenarioLabel(scenario) : scenario.label;
  });
  protected readonly isLabelTaken = this.openScenarioService.isLabelTaken;
  protected readonly look = computed(
    () =>
      getScenarioLook(this.scenario()) ?? {
        iconId: 'scenario-custom',
        color: defaultRoomColor.cssClass,
      },
  );
  protected readonly color = computed(
    () => PlaceColors.find(({ cssClass }) => cssClass === this.look().color) ?? defaultRoomColor,
  );
  /** The text that says why the scenario cannot be saved. */
  protected readonly missingKey = computed(() => {
    const { triggers, actions } = this.scenario();
    if (!triggers?.length) return 'SCENARIO.WARNING.NO_TRIGGER';
    return actions?.length ? null : 'SCENARIO.WARNING.NO_ACTION';
  });
  protected readonly canSave = computed(
    () =>
      !this.isBusy() &&
      (this.isNew() || this.openScenarioService.hasChanges()) &&
      this.openScenarioService.canBeSaved(),
  );

  protected changeScenarioName(label: string): void {
    if (label !== this.label()) this.change(() => ({ label }));
  }

  protected setScenarioActiveState(active: boolean): void {
    this.change(() => ({ active }));
  }

  protected selectColor(): void {
    const colorSelected = ({ cssClass }: PlaceColor) => this.changeLook({ color: cssClass });
    const config = { colorSelected, current: this.color().cssClass };
    this.onNavigateTo.emit({ component: PlaceColorSelectComponent, config });
  }

  protected selectIcon(): void {
    const config = {
      currentIconId: this.look().iconId,
      iconSelected: (iconId: string) => this.changeLook({ iconId }),
    };
    this.onNavigateTo.emit({ component: ScenarioIconOverviewComponent, config });
  }

  private changeLook(look: ScenarioProperties): void {
    this.change(({ properties }) => ({ properties: { ...properties, ...look } }));
  }

  /**
   * Changes the newest state: at a quick second change, `scenario()` may lack the first one. It may
   * also lack the uid that a new scenario has got while another page covered this one.
   */
  private change(edit: (scenario: Scenario) => Partial<Scenario>): void {
    const open = this.openScenarioService.scenario();
    if (!open || (!this.isNew() && open.uid !== this.scenario().uid)) return;
    this.scenarioActions.setCurrentScenario({ ...open, ...edit(open) });
  }
}
