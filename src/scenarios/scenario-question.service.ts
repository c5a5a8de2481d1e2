import { inject, Injectable } from '@angular/core';
import { AlertService } from '@hb/controls';
import { PageExit } from '@hb/core/exits';
import { OpenScenarioService, ScenarioSavingService } from '@hb/scenarios/data';

/** Asks the user before changes are lost or a scenario is deleted. */
@Injectable({ providedIn: 'root' })
export class ScenarioQuestionService {
  private readonly alertService = inject(AlertService);
  private readonly openScenarioService = inject(OpenScenarioService);
  private readonly scenarioSavingService = inject(ScenarioSavingService);
  private isAskingAboutChanges = false;

  constructor() {
    inject(PageExit).askWhile(
      () => this.scenarioSavingService.saving() !== null || this.openScenarioService.hasChanges(),
    );
  }

  /**
   * Whether the open scenario may be left. Asks only when there are unsaved changes, or a task that is
   * not finished. While changes are being saved, the gateway's answer decides: after a refusal, the
   * user stays with them. While the question is open, the answer belongs to whoever has asked first,
   * and everybody else stays.
   */
  async mayDropChanges(isMakingTask = false): Promise<boolean> {
    if ((await this.scenarioSavingService.saving()) === 'failed') return false;
    const scenario = this.openScenarioService.scenario();
    if (!scenario) return true;
    // Changes that are sent may be stored already: too late to drop them.
    const hasChanges =
      this.openScenarioService.hasChanges() && !this.scenarioSavingService.mayBeStored(scenario);
    if (!hasChanges && !isMakingTask) return true;
    if (this.isAskingAboutChanges) return false;
    this.isAskingAboutChanges = true;
    const answer = this.alertService.ask({
      type: 'warning',
      title: 'SCENARIO_TASK_TEMPLATE_BASE.UNSAVED_CHANGES.TITLE',
      message: 'SCENARIO_TASK_TEMPLATE_BASE.UNSAVED_CHANGES.DESCRIPTION',
      cancel: 'SCENARIO_TASK_TEMPLATE_BASE.UNSAVED_CHANGES.CANCEL',
      confirm: 'SCENARIO_TASK_TEMPLATE_BASE.UNSAVED_CHANGES.DROP',
    });
    return answer.finally(() => (this.isAskingAboutChanges = false));
  }

  mayDelete(): Promise<boolean> {
    return this.alertService.ask({
      type: 'warning',
      title: 'SCENARIO_TASK_TEMPLATE_BASE.DELETE_SCENARIO.TITLE',
      message: 'SCENARIO_TASK_TEMPLATE_BASE.DELETE_SCENARIO.DESCRIPTION',
      cancel: 'SCENARIO_TASK_TEMPLATE_BASE.DELETE_SCENARIO.CANCEL',
      confirm: 'SCENARIO_TASK_TEMPLATE_BASE.DELETE_SCENARIO.DELETE',
    });
  }
}
