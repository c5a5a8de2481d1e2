import { valuesOf } from '@hb/base-ui/util';
import { findTask } from './same-task';
import type { Scenario, ScenarioTask, ScenarioTrigger } from './scenario';

/*
 * Tells whether and where scenarios use an item, a device or a phone. What is missing uses nothing.
 */

interface Identified {
  readonly uid?: string;
}
type Maybe<T> = T | null | undefined;

/** Whether a trigger, a condition or an action names this item, or this device as a whole. */
export function scenarioContainsItemUID(scenario: Maybe<Scenario>, uid: string): boolean {
  return (
    scenarioTasksContainItemUID(scenario?.actions, uid) ||
    scenarioTasksContainItemUID(scenario?.triggers, uid)
  );
}

function scenarioTasksContainItemUID(
  tasks: Maybe<readonly ScenarioTrigger[]>,
  uid: string,
): boolean {
  return (tasks ?? []).some(
    (task) =>
      getItemsFromTask(task).includes(uid) || scenarioTasksContainItemUID(task.conditions, uid),
  );
}

export function getItemsFromTask(task: Maybe<ScenarioTask>): readonly string[] {
  const items = task?.configuration?.items ?? {};
  return Array.isArray(items) ? items : Object.keys(items);
}

/** Whether one of its messages goes to this phone or mail address. */
export function scenarioContainsRecipientUID(scenario: Maybe<Scenario>, uuid: string): boolean {
  return (scenario?.actions ?? []).some(({ configuration }) =>
    configuration?.recipients?.includes(uuid),
  );
}

/** Each trigger and its conditions, then the actions. */
export function getTasksOfScenario(scenario: Maybe<Scenario>): readonly ScenarioTask[] {
  return [
    ...(scenario?.triggers ?? []).flatMap((trigger) => [trigger, ...(trigger.conditions ?? [])]),
    ...(scenario?.actions ?? []),
  ];
}

/** The assignments that the scenario's tasks of presence name. */
export function getGeofenceAssignmentsUidsFromScenario(scenario: Maybe<Scenario>): string[] {
  return getTasksOfScenario(scenario).flatMap(
    ({ configuration }) => configuration?.geofenceAssignmentUID ?? [],
  );
}

/** Whether the trigger uses the item, or one of its conditions other than the edited one. */
export function isItemIncludedInParentTrigger(
  trigger: Maybe<ScenarioTrigger>,
  item: Maybe<Identified>,
  edited: Maybe<ScenarioTask>,
): boolean {
  const others = (trigger?.conditions ?? []).filter((condition) => !findTask([condition], edited));
  return includesItem(trigger ? [trigger, ...others] : [], item);
}

export function isItemIncludedInChildConditions(
  trigger: Maybe<ScenarioTrigger>,
  item: Maybe<Identified>,
): boolean {
  return includesItem(trigger?.conditions, item);
}

export function includesScenarioTriggerOrConditionWithItem(
  scenario: Maybe<Scenario>,
  item: Maybe<Identified>,
): boolean {
  const triggers = scenario?.triggers ?? [];
  return triggers.some(
    (trigger) => includesItem([trigger], item) || isItemIncludedInChildConditions(trigger, item),
  );
}

export function includesScenarioActionWithItem(
  scenario: Maybe<Scenario>,
  item: Maybe<Identified>,
): boolean {
  return includesItem(scenario?.actions, item);
}

/** The items that the actions use. One that several of them use appears several times. */
export function findActionItemUIDs(scenario: Maybe<Scenario>): string[] {
  return (scenario?.actions ?? []).flatMap(getItemsFromTask);
}

/** The items of devices that the tasks use. A task whose `items` are a list names phones. */
function getThingItemsFromTaskList(tasks: Maybe<readonly ScenarioTask[]>): string[] {
  return (tasks ?? []).flatMap(({ configuration }) =>
    Array.isArray(configuration?.items) ? [] : Object.keys(configuration?.items ?? {}),
  );
}

/** The scenarios that use the device or one of its items. */
export function findScenariosOfThing(
  scenarios: Iterable<Scenario>,
  thing: { readonly uid: string; readonly items: Readonly<Record<string, Identified>> },
): Scenario[] {
  const uids = [thing.uid, ...valuesOf(thing.items).map(({ uid }) => uid!)];
  return [...scenarios].filter((scenario) =>
    uids.some((uid) => scenarioContainsItemUID(scenario, uid)),
  );
}

function includesItem(tasks: Maybe<readonly ScenarioTask[]>, item: Maybe<Identified>): boolean {
  return item?.uid !== undefined && getThingItemsFromTaskList(tasks).includes(item.uid);
}
