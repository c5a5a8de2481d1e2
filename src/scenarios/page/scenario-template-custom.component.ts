import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { StatusNavigationComponent } from '@hb/core/navigation';
import {
  areScenariosEqual,
  OpenScenarioService,
  type Scenario,
  ScenarioActions,
  ScenarioSavingService,
  ScenarioService,
} from '@hb/scenarios/data';
import { ScenarioQuestionService } from '../scenario-question.service';
import type { PageRequest } from './page-request';
import { ScenarioSubTemplateSettingsComponent } from './scenario-sub-template-settings.component';
import { ScenarioTemplateCustomActionComponent } from './scenario-template-custom-action.component';
import { ScenarioTemplateCustomTriggerComponent } from './scenario-template-custom-trigger.component';

/** The page of one scenario. What users change there counts once they have saved it. */
@Component({
  selector: 'hb-scenario-template-custom-scenario',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ScenarioSubTemplateSettingsComponent,
    ScenarioTemplateCustomActionComponent,
    ScenarioTemplateCustomTriggerComponent,
  ],
  template: `
    @if (scenario(); as scenario) {
      <div class="scenario-page">
        @if (isBesideList()) {
          <header>
            <h1>{{ title() }}</h1>
            <p>{{ subTitle() }}</p>
          </header>
        }
        <hb-scenario-template-custom-trigger [scenario]="scenario" />
        <hb-scenario-template-custom-action [scenario]="scenario" />
        <hb-scenario-sub-template-settings
          [scenario]="scenario"
          [isBusy]="isBusy()"
          (onNavigateTo)="openPage($event)"
          (onRemoveScenario)="removeScenario(scenario)"
          (onSaveScenario)="saveScenario(scenario)"
        />
      </div>
    }
  `,
  styles: `
    :host {
      background: var(--background-color-master) !important; // The stack paints its screens itself.
    }

    .scenario-page {
      display: flex;
      flex-direction: column;
      gap: 16px;
      max-width: 480px;
      margin: 0 auto;
      padding: 16px;
    }

    header {
      text-align: center;
    }
  `,
})
export class ScenarioTemplateCustomComponent extends StatusNavigationComponent {
  private readonly scenarioActions = inject(ScenarioActions);
  private readonly scenarioSavingService = inject(ScenarioSavingService);
  private readonly scenarioService = inject(ScenarioService);
  private readonly scenarioQuestionService = inject(ScenarioQuestionService);

  readonly scenarioUID = input.required<string>();

  private readonly openScenario = inject(OpenScenarioService).scenario;
  /** Stays as it was while the page gives way to another scenario's. */
  protected readonly scenario = linkedSignal<Scenario | null, Scenario | null>({
    source: this.openScenario,
    computation: (open, previous) =>
      open?.uid === this.scenarioUID() ? open : (previous?.value ?? null),
  });
  override readonly title = computed(() => {
    const scenario = this.scenario();
    return scenario ? this.scenarioService.getScenarioLabel(scenario) : '';
  });
  /** The stack beside the list has no top bar. */
  protected readonly isBesideList = computed(() => this.navigationController?.owner !== undefined);
  /** From the sending until the gateway has answered. */
  protected readonly isBusy = signal(false);

  constructor() {
    super();
    // Somebody has deleted it, here or elsewhere. Beside the list, the next one takes its place.
    toObservable(computed(() => !this.scenarioService.scenario(this.scenarioUID())()))
      .pipe(filter(Boolean))
      .subscribe(() => this.leave());
  }

  override navigateBack(animated = true): void {
    void this.scenarioQuestionService.mayDropChanges().then((mayDropChanges) => {
      if (mayDropChanges) this.leave(animated);
    });
  }

  protected openPage({ component, config }: PageRequest): void {
    void this.navigationController!.pushComponent(component, config, true);
  }

  protected async saveScenario(scenario: Scenario): Promise<void> {
    this.isBusy.set(true);
    const isSaved = await this.scenarioSavingService.saveScenario(scenario);
    this.isBusy.set(false);
    // Who has gone on meanwhile is not done yet.
    if (isSaved && areScenariosEqual(this.scenario()!, scenario)) this.leave();
  }

  protected async removeScenario(scenario: Scenario): Promise<void> {
    if (!(await this.scenarioQuestionService.mayDelete())) return;
    this.isBusy.set(true);
    await this.scenarioSavingService.removeScenario(scenario);
    this.isBusy.set(false);
  }

  /** Beside the list, the page stays. */
  private leave(animated = true): void {
    if (this.isBesideList()) return;
    this.scenarioActions.clearCurrentScenario();
    super.navigateBack(animated);
  }
}
