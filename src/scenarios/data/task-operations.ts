import { NumberUtils } from '@hb/base-ui/util';
import type { GeofenceAssignment } from './geofence-assignment';
import { findTask, takePlace, tieItems } from './same-task';
import type {
  Scenario,
  ScenarioAction,
  ScenarioTask,
  ScenarioTrigger,
  TaskConfiguration,
} from './scenario';
import { ScenarioTaskKind, scenarioTaskListKeys, type TaskListKey } from './task-types';

/*
 * What editors do with the tasks of a scenario. Each operation returns the changed scenario, for
 * `ScenarioActions.setCurrentScenario`.
 */

/** Holds tasks in lists: a scenario has triggers and actions, a trigger has conditions. */
type TaskContainer = Scenario | ScenarioTrigger;

/** A new task, or one that takes the place of another: that is always a new record. */
export function createTaskRecord(
  category: string,
  configuration: TaskConfiguration,
  templateStep = 0,
): ScenarioTask {
  return { category, configuration, properties: { templateStep, webUid: NumberUtils.uuidv4() } };
}

export function createGeofenceAssignmentUID(): string {
  return `geofence:assignment:${NumberUtils.uuidXdigits(16)}`;
}

/** Gives a new task of presence its assignment, which is saved together with the scenario. */
export function assign(task: ScenarioTask, assignment: GeofenceAssignment): ScenarioTask {
  return {
    ...task,
    configuration: { ...task.configuration, geofenceAssignmentUID: assignment.uid },
    properties: { ...task.properties, assignment },
  };
}

/** The assignment that an editor has given the task, else the gateway's, from `assignments`. */
export function getAssignmentOfTask(
  { configuration, properties }: ScenarioTask,
  assignments: ReadonlyMap<string, GeofenceAssignment>,
): GeofenceAssignment | undefined {
  return properties?.assignment ?? assignments.get(configuration?.geofenceAssignmentUID ?? '');
}

/** Puts the task in the place of the previous one, if there is one, else at the end of its list. */
export function createTask(
  scenario: Scenario,
  listKey: 'triggers' | 'actions',
  task: ScenarioTrigger | ScenarioAction,
  previous?: ScenarioTask | null,
): Scenario {
  return { ...scenario, [listKey]: putIntoList(scenario[listKey], task, previous) };
}

/** Like `createTask`, in this trigger. Null when that is gone. */
export function createCondition(
  scenario: Scenario,
  trigger: ScenarioTrigger | undefined,
  condition: ScenarioTask,
  previous?: ScenarioTask | null,
): Scenario | null {
  const { triggers = [] } = scenario;
  const newest = findTask(triggers, trigger);
  if (!newest) return null;
  const conditions = putIntoList(newest.conditions, condition, previous);
  return {
    ...scenario,
    triggers: triggers.with(triggers.indexOf(newest), { ...newest, conditions }),
  };
}

export function deleteTaskInScenario(
  scenario: Scenario,
  listKey: TaskListKey,
  ...deleted: readonly (ScenarioTask | undefined)[]
): Scenario {
  const keep = <T extends ScenarioTask>(tasks: T[] | undefined) =>
    tasks?.filter((task) => !findTask(deleted, task));
  if (listKey !== 'conditions') return { ...scenario, [listKey]: keep(scenario[listKey]) };
  return {
    ...scenario,
    triggers: scenario.triggers?.map((trigger) =>
      trigger.conditions ? { ...trigger, conditions: keep(trigger.conditions) } : trigger,
    ),
  };
}

/**
 * The tasks that belong to a step of the template. A trigger of another step stands for its conditions
 * that belong to this one.
 */
export function getTasksByStepId(
  container: TaskContainer | null | undefined,
  stepId: number,
  kind: ScenarioTaskKind,
): ScenarioTrigger[] {
  const lists = (container ?? {}) as Partial<Record<TaskListKey, ScenarioTrigger[]>>;
  return (lists[scenarioTaskListKeys[kind]] ?? []).flatMap((task) => {
    if (task.properties?.templateStep === stepId) return task;
    return kind === ScenarioTaskKind.SCENARIO_TRIGGER
      ? getTasksByStepId(task, stepId, ScenarioTaskKind.SCENARIO_CONDITION)
      : [];
  });
}

export function getConditionsByStepId(
  scenario: Scenario | null | undefined,
  stepId: number,
): ScenarioTask[] {
  return (scenario?.triggers ?? []).flatMap((trigger) =>
    getTasksByStepId(trigger, stepId, ScenarioTaskKind.SCENARIO_CONDITION),
  );
}

/**
 * A further trigger like this one, whose conditions have no devices yet. Each of its tasks of presence
 * gets an assignment of its own, or a change of one would change both.
 */
export function createTemplateFromTrigger(
  trigger: ScenarioTrigger,
  assignments: ReadonlyMap<string, GeofenceAssignment>,
): ScenarioTrigger {
  const copy = (task: ScenarioTask, configuration: TaskConfiguration = {}) => {
    const copied = createTaskRecord(task.category!, configuration, task.properties?.templateStep);
    const assignment = getAssignmentOfTask(task, assignments);
    if (!assignment) return copied;
    const uid = createGeofenceAssignmentUID();
    return assign(copied, { ...assignment, uid, scenarioComponentUID: null });
  };
  const conditions = trigger.conditions?.map((condition) => {
    const { configuration } = condition;
    return copy(condition, { ...configuration, ...(configuration?.items && { items: {} }) });
  });
  return { ...copy(trigger, tieItems(trigger.configuration)), ...(conditions && { conditions }) };
}

function putIntoList<T extends ScenarioTrigger>(
  tasks: T[] = [],
  task: T,
  previous: ScenarioTask | null | undefined,
): T[] {
  const newest = findTask(tasks, previous);
  return newest ? tasks.with(tasks.indexOf(newest), takePlace(task, newest)) : [...tasks, task];
}

/** The same task for a gateway that no longer has it, nor its conditions, nor whose presence they watch. */
export function renewTask<T extends ScenarioTrigger>(
  task: T,
  assignments: ReadonlyMap<string, GeofenceAssignment>,
): T {
  const { conditions, configuration, properties } = task;
  const assignment = getAssignmentOfTask(task, assignments);
  return {
    ...task,
    uid: undefined,
    ...(conditions && { conditions: conditions.map((one) => renewTask(one, assignments)) }),
    configuration: tieItems(configuration),
    properties: { ...properties, childMapping: undefined, ...(assignment && { assignment }) },
  };
}
