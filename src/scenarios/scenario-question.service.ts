import { inject, Injectable } from '@angular/core';
import { AlertService } from '@hb/controls';
import { OpenScenarioService } from '@hb/scenarios/data';

/** Asks before something is lost. */
@Injectable({ providedIn: 'root' })
export class ScenarioQuestionService {
  private readonly alertService = inject(AlertService);
  private readonly hasChanges = inject(OpenScenarioService).hasChanges;

  /** What was changed in the open scenario and not saved. Without changes there is no question. */
  async mayDropChanges(): Promise<boolean> {
    if (!this.hasChanges()) return true;
    return this.alertService.ask({
      type: 'warning',
      title: 'SCENARIO_TASK_TEMPLATE_BASE.UNSAVED_CHANGES.TITLE',
      message: 'SCENARIO_TASK_TEMPLATE_BASE.UNSAVED_CHANGES.DESCRIPTION',
      cancel: 'SCENARIO_TASK_TEMPLATE_BASE.UNSAVED_CHANGES.CANCEL',
      confirm: 'SCENARIO_TASK_TEMPLATE_BASE.UNSAVED_CHANGES.DROP',
    });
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
