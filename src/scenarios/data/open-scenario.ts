import type { GeofenceAssignment } from './geofence-assignment';
import { findTask, saySame, takePlace } from './same-task';
import type { Scenario, ScenarioTrigger } from './scenario';
import { isSent } from './scenario-sending';
import { getTasksOfScenario } from './task-finding';
import { renewTask } from './task-operations';

/*
 * A scenario stays open while the gateway reports news of it: from other phones, and of what this one
 * has saved. What the user has changed stays, and all else is the gateway's newest. Whoever edits a
 * task makes a new one, so tasks with the same web uid say the same.
 */

type Tasks = ScenarioTrigger[];
type Assignments = ReadonlyMap<string, GeofenceAssignment>;

/** Whether the gateway would store the same for both. */
export function areScenariosEqual(a: Scenario, b: Scenario): boolean {
  return (
    a.label.trim() === b.label.trim() &&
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

/** What this phone has sent last, and the assignments that it knows or knew: all from the store. */
interface Surroundings {
  readonly assignments: Assignments;
  readonly formerAssignments: Assignments;
  readonly sentScenario: Scenario | null;
}

/** `known` is the copy that the user began with, `newest` what the gateway has now. */
export function mergeScenario(
  edited: Scenario,
  known: Scenario | undefined,
  newest: Scenario,
  { assignments, formerAssignments, sentScenario }: Surroundings,
): Scenario {
  const allAssignments = new Map([...formerAssignments, ...assignments]);
  // Once the gateway has what this phone has sent, the user's further changes build on that.
  const isSent = sentScenario && areScenariosEqual(sentScenario, newest);
  const base = isSent ? sentScenario : known;
  const choose = <T>(read: (scenario: Scenario) => T) =>
    read(base && read(edited) === read(base) ? newest : edited);
  return {
    ...newest,
    label: choose(({ label }) => label),
    active: choose(({ active }) => active),
    properties: {
      ...newest.properties,
      iconId: choose(({ properties }) => properties?.iconId),
      color: choose(({ properties }) => properties?.color),
    },
    triggers: mergeTasks(edited.triggers, base?.triggers, newest.triggers, allAssignments),
    actions: mergeTasks(edited.actions, base?.actions, newest.actions, allAssignments),
  };
}

/** Where both sides have changed a task, the user's settings count, and the conditions of both. */
function mergeTasks(
  edited: Tasks = [],
  known: Tasks = [],
  newest: Tasks = [],
  assignments: Assignments,
): Tasks {
  const mergeTask = (task: ScenarioTrigger): ScenarioTrigger => {
    const [mine, before, stored] = [edited, known, newest].map((tasks) => findTask(tasks, task));
    if (!stored) return before ? renewTask(task, assignments) : task;
    const isChanged = mine && !saySame(mine, before) && !saySame(mine, stored);
    return {
      ...(isChanged ? takePlace(mine, stored) : stored),
      ...((stored.conditions ?? mine?.conditions) && {
        conditions: mergeTasks(
          mine?.conditions,
          before?.conditions,
          stored.conditions,
          assignments,
        ),
      }),
    };
  };
  const isUntouched = (tasks: Tasks, before: Tasks) => areTaskListsEqual(tasks, before, () => true);
  if (isUntouched(edited, known)) return newest.map(mergeTask);
  // What somebody else has deleted goes, unless it was changed here.
  const kept = edited.filter((task) => {
    const before = findTask(known, task);
    return !before || findTask(newest, task) || !isUntouched([task], [before]);
  });
  // Tasks that somebody else has added meanwhile.
  const others = newest.filter((task) => !findTask(known, task) && !findTask(edited, task));
  return [...kept, ...others].map(mergeTask);
}

/** Nobody can change the order of tasks. Two phones can bring it about. */
function areTaskListsEqual(a: Tasks = [], b: Tasks = [], counts = isSent): boolean {
  const [first, second] = [a.filter(counts), b.filter(counts)];
  return (
    first.length === second.length &&
    first.every((task) => {
      const other = second.find((one) => saySame(task, one));
      return other && areTaskListsEqual(task.conditions, other.conditions, counts);
    })
  );
}
