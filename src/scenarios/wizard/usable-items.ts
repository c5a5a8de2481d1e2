import {
  deleteTaskInScenario,
  getItemsFromTask,
  getTaskByWebUid,
  includesScenarioActionWithItem,
  isItemIncludedInChildConditions,
  isItemIncludedInParentTrigger,
  type Scenario,
  ScenarioTaskKind,
  type TaskCreationConfig,
} from '@hb/scenarios/data';
import { getItemsOfThing, type Item, ItemCategory, type Thing } from '@hb/things/data';

/** Those that a task of this type can use. */
export function getSuitableItems(thing: Thing | undefined, taskType: string | undefined): Item[] {
  const { CONTACT, KEY, MOTION } = ItemCategory;
  const categories =
    taskType === 'INACTIVITY' ? [CONTACT, MOTION, KEY] : [taskType as ItemCategory];
  return getItemsOfThing(thing, categories);
}

/**
 * Whether the task that is being made may use the item. Each item serves only one action, and what starts
 * a scenario cannot be its own condition.
 */
export function isItemFree(
  item: Item,
  { taskCategory, parentTrigger = '', previousValue }: TaskCreationConfig,
  scenario: Scenario | null,
): boolean {
  if (getItemsFromTask(previousValue).includes(item.uid)) return true;
  const webUid = previousValue?.properties?.webUid ?? '';
  switch (taskCategory) {
    case ScenarioTaskKind.SCENARIO_TRIGGER:
      return !isItemIncludedInChildConditions(getTaskByWebUid(scenario, webUid), item);
    case ScenarioTaskKind.SCENARIO_CONDITION:
      return !isItemIncludedInParentTrigger(getTaskByWebUid(scenario, parentTrigger), item, webUid);
    default:
      return !includesScenarioActionWithItem(
        scenario && deleteTaskInScenario(scenario, 'actions', webUid),
        item,
      );
  }
}
