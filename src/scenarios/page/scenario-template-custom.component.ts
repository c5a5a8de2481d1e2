import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { areScenariosEqual, type Scenario, ScenarioSavingService } from '@hb/scenarios/data';
import { ScenarioQuestionService } from '../scenario-question.service';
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
export class ScenarioTemplateCustomComponent extends TemplateStepBase {
  private readonly scenarioSavingService = inject(ScenarioSavingService);
  private readonly scenarioQuestionService = inject(ScenarioQuestionService);

  /** The stack beside the list has no top bar. */
  protected readonly isBesideList = computed(() => this.navigationController?.owner !== undefined);
  /** From the sending until the gateway has answered. */
  protected readonly isBusy = signal(false);

  constructor() {
    super();
    // Somebody has deleted it, here or elsewhere. Beside the list, the next one takes its place.
    const isGone = computed(() => {
      const uid = this.scenarioUID();
      return uid !== undefined && !this.scenarioService.scenario(uid)();
    });
    toObservable(isGone)
      .pipe(filter(Boolean))
      .subscribe(() => this.leave());
  }

  override navigateBack(animated = true): void {
    if (this.pane()) return super.navigateBack(animated);
    void this.scenarioQuestionService.mayDropChanges().then((mayDropChanges) => {
      if (mayDropChanges) this.leave(animated);
    });
  }

  protected async saveScenario(): Promise<void> {
    // As it is now: the page may still have to show what was typed last.
    const scenario = this.scenario()!;
    this.isBusy.set(true);
    const isSaved = await this.scenarioSavingService.saveScenario(scenario);
    this.isBusy.set(false);
    // Who has gone on meanwhile is not done yet.
    if (!isSaved || !areScenariosEqual(this.scenario()!, scenario)) return;
    const dialog = this.parentModal();
    if (dialog) dialog.close();
    else this.leave();
  }

  protected async removeScenario(scenario: Scenario): Promise<void> {
    if (!(await this.scenarioQuestionService.mayDelete())) return;
    this.isBusy.set(true);
    await this.scenarioSavingService.removeScenario(scenario);
    this.isBusy.set(false);
  }

  /** Beside the list, the page stays. */
  protected override leave(animated = true): void {
    if (!this.isBesideList()) super.leave(animated);
  }
}
