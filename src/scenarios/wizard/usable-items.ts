import {
  deleteTaskInScenario,
  findTask,
  getItemsFromTask,
  includesScenarioActionWithItem,
  isItemIncludedInChildConditions,
  isItemIncludedInParentTrigger,
  type Scenario,
  type ScenarioTask,
  ScenarioTaskKind,
  type TaskCreationConfig,
} from '@hb/scenarios/data';
import { getItemsOfThing, type Item, ItemCategory, type Thing } from '@hb/things/data';

/** The items of the device that a task of this type can use. */
export function getSuitableItems(thing: Thing | undefined, taskType: string | undefined): Item[] {
  const { CONTACT, KEY, MOTION } = ItemCategory;
  const categories =
    taskType === 'INACTIVITY' ? [CONTACT, MOTION, KEY] : [taskType as ItemCategory];
  return getItemsOfThing(thing, categories);
}

/**
 * What the task will use of the device. One that the edited task was about before keeps its items, as far
 * as they suit. Of others the task takes all; and of wall switches, whose keys the user chooses later.
 */
export function chooseItems(
  thing: Thing | undefined,
  taskType: string | undefined,
  previous: ScenarioTask | undefined,
): string[] {
  const items = getSuitableItems(thing, taskType);
  const hasKeys = [taskType, previous?.category].includes(ItemCategory.KEY);
  const used = hasKeys ? [] : getItemsFromTask(previous);
  const kept = items.filter(({ uid }) => used.includes(uid));
  const all = taskType === ItemCategory.IMAGE ? findPicture(items) : items;
  return (kept.length > 0 ? kept : all).map(({ uid }) => uid);
}

/** A camera can have items for several sizes of picture. The small one is enough, and comes quickly. */
function findPicture(items: readonly Item[]): Item[] {
  const item =
    items.findLast(({ properties }) => properties?.IMAGE_RESOLUTION === 'LOW') ??
    items.find(({ properties }) => properties?.IMAGE_RESOLUTION) ??
    items[0];
  return item ? [item] : [];
}

/**
 * Whether the task that is being made may use the item. Each item serves only one action, and what starts
 * a scenario cannot be its own condition.
 */
export function isItemFree(
  item: Item,
  { taskCategory, parentTrigger, previousValue }: TaskCreationConfig,
  scenario: Scenario | null,
): boolean {
  if (getItemsFromTask(previousValue).includes(item.uid)) return true;
  switch (taskCategory) {
    case ScenarioTaskKind.SCENARIO_TRIGGER:
      return !isItemIncludedInChildConditions(findTask(scenario?.triggers, previousValue), item);
    case ScenarioTaskKind.SCENARIO_CONDITION:
      return !isItemIncludedInParentTrigger(
        findTask(scenario?.triggers, parentTrigger),
        item,
        previousValue,
      );
    default:
      return !includesScenarioActionWithItem(
        scenario && deleteTaskInScenario(scenario, 'actions', previousValue),
        item,
      );
  }
}
