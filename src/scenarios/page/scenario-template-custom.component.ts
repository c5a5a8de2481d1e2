import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { closeWithRecord } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import {
  areScenariosEqual,
  type Scenario,
  ScenarioSavingService,
  selectScenarios,
} from '@hb/scenarios/data';
import { StepFrameComponent } from '../steps/step-frame.component';
import { TemplateStepBase } from '../steps/template-step-base';
import { ScenarioSubTemplateSettingsComponent } from './scenario-sub-template-settings.component';
import { ScenarioTemplateCustomActionComponent } from './scenario-template-custom-action.component';
import { ScenarioTemplateCustomTriggerComponent } from './scenario-template-custom-trigger.component';

/**
 * The page of one scenario, and the last step of a new one. What users change there counts once they
 * have saved it. As a summary it adds no tasks, but leads through all steps again.
 */
@Component({
  selector: 'hb-scenario-template-custom-scenario',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ScenarioSubTemplateSettingsComponent,
    ScenarioTemplateCustomActionComponent,
    ScenarioTemplateCustomTriggerComponent,
    StepFrameComponent,
  ],
  template: `
    <hb-step-frame [step]="this" [pane]="pane()" (paneClosed)="pane.set(null)">
      @if (scenario(); as scenario) {
        <div class="scenario-page">
          @if (isBesideList()) {
            <header>
              <h1>{{ title() }}</h1>
              <p>{{ subTitle() }}</p>
            </header>
          }
          <hb-scenario-template-custom-trigger
            [scenario]="scenario"
            [isSummary]="isSummary()"
            [section]="scenarioTemplateComponent().triggerSection"
            (onTask)="openTask($event)"
          />
          <hb-scenario-template-custom-action
            [scenario]="scenario"
            [isSummary]="isSummary()"
            [section]="scenarioTemplateComponent().actionSection"
            (onTask)="openTask($event)"
          />
          <hb-scenario-sub-template-settings
            [scenario]="scenario"
            [isBusy]="isBusy()"
            [isNew]="!isDetailView()"
            [showRevise]="isSummary()"
            (onNavigateTo)="openPage($event)"
            (onReviseScenario)="openStep(0)"
            (onRemoveScenario)="removeScenario(scenario)"
            (onSaveScenario)="saveScenario()"
          />
        </div>
      }
    </hb-step-frame>
  `,
  styles: `
    :host {
      background: var(--background-color-master) !important; // The stack sets one for its screens.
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
export class ScenarioTemplateCustomComponent extends TemplateStepBase {
  private readonly scenarioSavingService = inject(ScenarioSavingService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly store = inject(StoreService);

  /** The stack beside the list has no top bar. */
  protected readonly isBesideList = computed(() => this.navigationController?.owner !== undefined);
  /** Whether a change or deletion is on its way, until its outcome is known. */
  protected readonly isBusy = computed(() => {
    const { removedUIDs, saving } = this.scenarioSavingService;
    return saving() !== null || removedUIDs().has(this.scenarioUID());
  });

  constructor() {
    super();
    closeWithRecord(this, () => {
      const uid = this.scenarioUID();
      return uid === undefined || this.scenarioService.scenario(uid)() !== undefined;
    });
  }

  /** Closes the page of a deleted scenario, with the pages over it, for they were about it, too. */
  override closePage(): void {
    const stack = this.navigationController!;
    const pages = stack.viewStack();
    // The page may be on its way out already.
    if (!pages.includes(this)) return;
    const isOwnWish = this.scenarioSavingService.removedUIDs().has(this.scenarioUID());
    // Not when all scenarios go at once, after a logout or with another gateway.
    const isHomeOpen = selectScenarios(this.store.getState()).hasLoaded;
    if (stack.isInView() && isHomeOpen && !isOwnWish) this.errorToastService.show('SCENARIO.GONE');
    for (const page of pages.slice(pages.indexOf(this) + 1)) stack.deleteComponent(page);
    super.closePage();
  }

  protected async saveScenario(): Promise<void> {
    // The newest state: the page may not show yet what was typed last.
    const scenario = this.scenario()!;
    const outcome = await this.scenarioSavingService.saveScenario(scenario);
    // The page stays open when the user has changed more meanwhile.
    const isDone = outcome === 'done' && areScenariosEqual(this.scenario()!, scenario);
    if (isDone && this.isInFront()) this.leave();
  }

  /** While the scenario is being saved, a tap on back waits for the outcome. */
  override navigateBack(animated = true): void {
    if (this.isBusy() && !this.pane()) void this.giveUp(animated);
    else super.navigateBack(animated);
  }

  protected async removeScenario(scenario: Scenario): Promise<void> {
    const mayDelete = await this.scenarioQuestionService.mayDelete();
    if (mayDelete) void this.scenarioSavingService.removeScenario(scenario);
  }

  /**
   * Closes the page, except beside the list, where it always stays. For a new scenario that is
   * saved, the dialog closes.
   */
  protected override leave(animated = true): void {
    const dialog = this.parentModal();
    if (dialog && this.isSaved()) dialog.close();
    else if (!this.isBesideList()) super.leave(animated);
  }

  private isSaved(): boolean {
    const scenario = this.scenario()!;
    // A stored scenario counts as saved before the gateway has reported it.
    if (this.scenarioSavingService.mayBeStored(scenario)) return true;
    return scenario.uid !== undefined && !this.openScenarioService.hasChanges();
  }
}
