import type { GeofenceAssignment } from './geofence-assignment';
import type { Scenario, ScenarioTask, ScenarioTrigger } from './scenario';
import { isSent } from './scenario-sending';
import { getTasksOfScenario } from './task-finding';

/*
 * A scenario stays open while the gateway reports news of it: from other phones, and of what this one
 * has saved. What the user has changed stays, and all else is the gateway's newest. Whoever edits a
 * task makes a new one, so tasks with the same web uid say the same.
 */

type Tasks = ScenarioTrigger[];

/** Whether the gateway would store the same for both. */
export function areScenariosEqual(a: Scenario, b: Scenario): boolean {
  return (
    a.label === b.label &&
    a.active === b.active &&
    a.properties?.iconId === b.properties?.iconId &&
    a.properties?.color === b.properties?.color &&
    areTaskListsEqual(a.triggers, b.triggers) &&
    areTaskListsEqual(a.actions, b.actions)
  );
}

/** The gateway's copy of an open scenario, also of a new one that has been saved meanwhile. */
export function findStoredScenario(
  scenarios: ReadonlyMap<string, Scenario>,
  scenario: Scenario | null,
): Scenario | undefined {
  if (scenario?.uid) return scenarios.get(scenario.uid);
  const tasks = getTasksOfScenario(scenario);
  return [...scenarios.values()].find((stored) =>
    getTasksOfScenario(stored).some((task) => findTask(tasks, task)),
  );
}

/** A task whose assignment still has to be made or changed. */
export interface PendingTask {
  readonly webUid?: string;
  readonly assignment: GeofenceAssignment;
}

export function getPendingTasks(scenario: Scenario | null): PendingTask[] {
  return getTasksOfScenario(scenario).flatMap(({ properties: { webUid, assignment } = {} }) =>
    assignment ? { webUid, assignment } : [],
  );
}

/** `known` is the copy that the user began with, `newest` what the gateway has now. */
export function mergeScenario(
  edited: Scenario,
  known: Scenario | undefined,
  newest: Scenario,
): Scenario {
  const choose = <T>(read: (scenario: Scenario) => T) =>
    read(known && read(edited) === read(known) ? newest : edited);
  return {
    ...newest,
    label: choose(({ label }) => label),
    active: choose(({ active }) => active),
    properties: {
      ...newest.properties,
      iconId: choose(({ properties }) => properties?.iconId),
      color: choose(({ properties }) => properties?.color),
    },
    triggers: mergeTasks(edited.triggers, known?.triggers, newest.triggers),
    actions: mergeTasks(edited.actions, known?.actions, newest.actions),
  };
}

/** Tasks that the gateway has stored take over its uids. */
function mergeTasks(edited: Tasks = [], known: Tasks = [], newest: Tasks = []): Tasks {
  const mergeTask = (task: ScenarioTrigger) => {
    const stored = findTask(newest, task);
    if (!stored) return task;
    const mine = findTask(edited, task);
    const assignment = mine?.properties?.assignment;
    return {
      ...stored,
      ...(assignment && { properties: { ...stored.properties, assignment } }),
      ...((stored.conditions ?? mine?.conditions) && {
        conditions: mergeTasks(
          mine?.conditions,
          findTask(known, task)?.conditions,
          stored.conditions,
        ),
      }),
    };
  };
  if (areTaskListsEqual(edited, known, () => true)) return newest.map(mergeTask);
  // Tasks that somebody else has added meanwhile.
  const others = newest.filter((task) => !findTask(known, task) && !findTask(edited, task));
  const kept = edited.filter((task) => !findTask(known, task) || findTask(newest, task));
  return [...kept, ...others].map(mergeTask);
}

function findTask<T extends ScenarioTask>(tasks: readonly T[], task: ScenarioTask): T | undefined {
  return tasks.find(({ properties }) => properties?.webUid === task.properties?.webUid);
}

function areTaskListsEqual(a: Tasks = [], b: Tasks = [], counts = isSent): boolean {
  const [first, second] = [a.filter(counts), b.filter(counts)];
  return (
    first.length === second.length &&
    first.every(
      (task, index) =>
        task.properties?.webUid === second[index].properties?.webUid &&
        areTaskListsEqual(task.conditions, second[index].conditions, counts),
    )
  );
}

/** The assignments of these tasks are no longer pending. */
export function forgetAssignments(scenario: Scenario, saved: readonly PendingTask[]): Scenario {
  const forget = (task: ScenarioTrigger): ScenarioTrigger => {
    const { assignment, ...properties } = task.properties ?? {};
    const isSaved = assignment && saved.some(({ webUid }) => webUid === properties.webUid);
    return {
      ...task,
      ...(isSaved && { properties }),
      ...(task.conditions && { conditions: task.conditions.map(forget) }),
    };
  };
  return { ...scenario, triggers: scenario.triggers?.map(forget) };
}
