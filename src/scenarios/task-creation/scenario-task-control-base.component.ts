import { computed, Directive, inject } from '@angular/core';
import { ErrorToastService } from '@hb/core/toasts';
import {
  createCondition,
  createTask,
  createTaskRecord,
  type Scenario,
  type ScenarioAction,
  type ScenarioTask,
  ScenarioTaskKind,
  ScenarioTaskTextService,
  type ScenarioTrigger,
  selectScenarios,
  type TaskConfiguration,
} from '@hb/scenarios/data';
import { ScenarioTaskStepBaseComponent } from './scenario-task-step-base.component';

/** The base of the editors, the last pages, which put a task into the open scenario. */
@Directive()
export abstract class ScenarioTaskControlBaseComponent extends ScenarioTaskStepBaseComponent {
  protected readonly errorToastService = inject(ErrorToastService);
  private readonly taskTextService = inject(ScenarioTaskTextService);

  protected readonly taskType = computed(() => this.taskCreationState().taskType);
  /** The chosen items or phones. */
  protected readonly thingItemUIDs = computed(() => this.taskCreationState().items);
  /** The task that is edited. A new one takes its place. */
  protected readonly previousValue = computed(() => this.taskCreationState().config.previousValue);

  protected override readonly navigationTitle = computed(() =>
    this.taskTextService.getScenarioTaskTypeText(this.taskType(), this.taskCategory()),
  );

  /** The edited task, unless the user has chosen another type: then its settings mean nothing here. */
  protected readonly previousOfType = computed(() => {
    const task: ScenarioAction | undefined = this.previousValue();
    return task?.category === this.taskType() && task?.configuration ? task : undefined;
  });
  /** What the gateway has of the edited task. Only what the user sets may change in it. */
  protected readonly storedConfiguration = computed(() => {
    const task = this.previousOfType();
    return task?.uid ? task.configuration : undefined;
  });

  protected createRecord(configuration: TaskConfiguration): ScenarioTask {
    const { stepId } = selectScenarios(this.store.getState());
    return createTaskRecord(this.taskType() ?? '', configuration, stepId);
  }

  /** Puts the task into the open scenario, and closes the wizard. */
  protected saveTask(task: ScenarioTrigger | ScenarioAction): void {
    const { currentScenario } = selectScenarios(this.store.getState());
    const changed = currentScenario && this.putInto(currentScenario, task);
    if (!changed) {
      const isOpen = currentScenario !== null;
      const text = isOpen ? 'SCENARIO_TASK.TRIGGER_GONE' : 'SCENARIO_TASK.SCENARIO_GONE';
      return this.errorToastService.show(text);
    }
    this.scenarioActions.setCurrentScenario(changed);
    this.onNextStep()();
  }

  /** Null for a condition whose trigger is gone. */
  private putInto(scenario: Scenario, task: ScenarioTask): Scenario | null {
    const { parentTrigger } = this.taskCreationState().config;
    const previous = this.previousValue();
    switch (this.taskCategory()) {
      case ScenarioTaskKind.SCENARIO_CONDITION:
        return createCondition(scenario, parentTrigger, task, previous);
      case ScenarioTaskKind.SCENARIO_TRIGGER:
        return createTask(scenario, 'triggers', task, previous);
      default:
        return createTask(scenario, 'actions', task, previous);
    }
  }
}
