import type { ScenarioTask, TaskConfiguration } from './scenario';
import type { TaskCreationConfig } from './scenario-action-creators';
import { ScenarioTaskKind } from './task-types';

/** Leads the user through the steps of a new scenario. */
export interface ScenarioTemplate {
  readonly id: string;
  /** Translation keys. */
  readonly label: string;
  readonly description: string;
  readonly iconId: string;
  /** The stem of the colour's classes, such as "room-blue". */
  readonly color: string;
  /** The animation of its card. */
  readonly mainImagePath: string;
  /**
   * Stored tasks know by its number which step has made them. So steps keep their order, and none is
   * put in between.
   */
  readonly templateComponents: readonly ScenarioTemplateComponent[];
}

export interface ScenarioTemplateComponent {
  /** The registered name of its page. */
  readonly componentName: string;
  /** Translation keys. */
  readonly label: string;
  readonly description: string;
  /** The id of its illustration. */
  readonly imagePath?: string;
  readonly taskCreationType: ScenarioTaskKind | 'SCENARIO_ALL';
  /** False for a step that can be skipped. */
  readonly mustCreateTask?: boolean;
  /** The tasks that the step prepares. */
  readonly taskCreationProcesses: readonly TaskCreationProcess[];
  /** What a summary says about the triggers and the actions. */
  readonly triggerSection?: ScenarioTemplateSection;
  readonly actionSection?: ScenarioTemplateSection;
}

export interface ScenarioTemplateSection {
  /** Translation keys. */
  readonly label?: string;
  readonly description?: string;
  /** The id of its illustration. */
  readonly imagePath?: string;
}

export interface TaskCreationProcess {
  /** Whether the step needs this very task. It always needs at least one. */
  readonly isRequired?: boolean;
  /** The type of the task. In the last step it is a kind, and the user chooses the type. */
  readonly entryPoint: string;
  readonly allowedTaskTypes: readonly string[];
  /** Only one device can be chosen. */
  readonly singleSelect?: boolean;
  readonly defaultValue?: {
    readonly taskConfig: TaskConfiguration;
    /** The task becomes part of the scenario without the user's doing. */
    readonly getsCreated?: boolean;
  };
}

/** The request for a task of a step, or for a change of one. */
export function createTaskCreationConfig(
  { taskCreationProcesses }: ScenarioTemplateComponent,
  taskCategory: ScenarioTaskKind,
  entryPoint: string,
  previousValue?: ScenarioTask,
): TaskCreationConfig {
  const findProcess = (name: string | undefined) =>
    taskCreationProcesses.find((process) => process.entryPoint === name);
  const isKind = Object.hasOwn(ScenarioTaskKind, entryPoint);
  const ofTask = findProcess((isKind && previousValue?.category) || entryPoint);
  return {
    taskCategory,
    entryPoint,
    allowedTaskTypes: findProcess(entryPoint)?.allowedTaskTypes ?? [],
    singleSelect: ofTask?.singleSelect ?? false,
    ...(previousValue && { previousValue }),
  };
}
