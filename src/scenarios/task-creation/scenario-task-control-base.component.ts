import { computed, Directive, inject } from '@angular/core';
import {
  createTask,
  createTaskRecord,
  type ScenarioAction,
  type ScenarioTask,
  ScenarioTaskTextService,
  type ScenarioTrigger,
  selectScenarios,
  type TaskConfiguration,
} from '@hb/scenarios/data';
import { ScenarioTaskStepBaseComponent } from './scenario-task-step-base.component';

type Times = Pick<ScenarioAction, 'backToInitialState' | 'delayedExecution'>;

/** The base of the editors, the last pages, which put a task into the open scenario. */
@Directive()
export abstract class ScenarioTaskControlBaseComponent extends ScenarioTaskStepBaseComponent {
  private readonly taskTextService = inject(ScenarioTaskTextService);

  protected readonly taskType = computed(() => this.taskCreationState().taskType);
  /** The chosen items or phones. */
  protected readonly thingItemUIDs = computed(() => this.taskCreationState().items);
  /** The task that is edited. A new one takes its place. */
  protected readonly previousValue = computed(() => this.taskCreationState().config.previousValue);

  protected override readonly navigationTitle = computed(() =>
    this.taskTextService.getScenarioTaskTypeText(this.taskType(), this.taskCategory()),
  );

  /** Whether an editor of this type can go on from its settings. */
  protected isValidTaskOfType(task: ScenarioTask | undefined, taskType: string): boolean {
    return task?.category === taskType && task.configuration != null;
  }

  protected createTask(
    listKey: 'triggers' | 'actions',
    task: ScenarioTrigger | ScenarioAction,
  ): void {
    const { currentScenario } = selectScenarios(this.store.getState());
    if (!currentScenario) return;
    this.scenarioActions.setCurrentScenario(
      createTask(currentScenario, listKey, task, this.previousValue()),
    );
  }

  /** With `next`, the wizard closes. */
  protected createAction(configuration: TaskConfiguration, times: Times = {}, next = true): void {
    const { stepId } = selectScenarios(this.store.getState());
    const action = createTaskRecord(this.taskType() ?? '', configuration, stepId);
    this.createTask('actions', { ...action, ...times });
    if (next) this.onNextStep()();
  }
}
