/*
 * Checks with two tables which items a task may use and which of them it takes from a device. The
 * first table asks `isItemFree` about one lamp that a scenario already uses in a condition and in
 * an action. The second gives `chooseItems` a device, a task type and an earlier task, and
 * compares the uids that come out.
 */
import { createTaskRecord, type Scenario, type ScenarioTrigger } from '@hb/scenarios/data';
import { createFakeThing, getItemOfThing, ItemCategory } from '@hb/things/data';
import { chooseItems, isItemFree } from './usable-items';

const item = getItemOfThing(createFakeThing([[ItemCategory.SWITCH]], { uid: 'lamp' }))!;
const use = (uid?: string) => createTaskRecord('SWITCH', { items: uid ? { [uid]: null } : {} });
/**
 * Only the first two tasks use the lamp. `free` has no items and stands for another action of the
 * same scenario.
 */
const [condition, action, free] = [use(item.uid), use(item.uid), use()];
/**
 * The trigger itself uses no item. What blocks the lamp for it is its condition.
 */
const trigger: ScenarioTrigger = { ...use(), conditions: [condition] };
const scenario: Scenario = { label: 'A', triggers: [trigger], actions: [action, free] };

it.each([
  ['a new trigger', 'SCENARIO_TRIGGER', undefined, true],
  ['the trigger of a condition that uses it', 'SCENARIO_TRIGGER', trigger, false],
  ['another condition of the trigger', 'SCENARIO_CONDITION', undefined, false],
  ['the condition that uses it', 'SCENARIO_CONDITION', condition, true],
  ['a new action', 'SCENARIO_ACTION', undefined, false],
  ['another action', 'SCENARIO_ACTION', free, false],
  ['the action that uses it', 'SCENARIO_ACTION', action, true],
])('for %s, the item is free or not', (_, taskCategory, previousValue, isFree) => {
  // `parentTrigger` is the same in all rows, though it matters only for conditions.
  const config = { taskCategory, entryPoint: null, allowedTaskTypes: null, parentTrigger: trigger };
  expect(isItemFree(item, { ...config, previousValue }, scenario)).toBe(isFree);
});

const { CONTACT, IMAGE, KEY, MOTION, SWITCH } = ItemCategory;

// The columns are name, categories of the items, new type, earlier category, used items and
// expected items. Items are numbered by position: in the row with another type, a:0 is a switch
// and does not suit CONTACT, so nothing is kept and both contacts, a:1 and a:2, are taken.
it.each<[string, ItemCategory[], string, string, string[], string[]]>([
  ['a new device', [SWITCH, SWITCH, CONTACT], 'SWITCH', 'SWITCH', ['lamp:0'], ['a:0', 'a:1']],
  ['the same', [SWITCH, SWITCH, CONTACT], 'SWITCH', 'SWITCH', ['a:1'], ['a:1']],
  ['another type', [SWITCH, CONTACT, CONTACT], 'CONTACT', 'SWITCH', ['a:0'], ['a:1', 'a:2']],
  ['a type that suits, too', [CONTACT, CONTACT], 'INACTIVITY', 'CONTACT', ['a:1'], ['a:1']],
  ['keys, which are chosen later', [KEY, KEY], 'KEY', 'KEY', ['a:1'], ['a:0', 'a:1']],
  ['a device with keys', [KEY, KEY, MOTION], 'INACTIVITY', 'KEY', ['a:1'], ['a:0', 'a:1', 'a:2']],
  ['a camera', [IMAGE, IMAGE], 'IMAGE', 'SWITCH', [], ['a:0']],
])('of %s, a task uses these items', (_, categories, type, before, used, expected) => {
  const thing = createFakeThing(
    categories.map((category) => [category]),
    { uid: 'a' },
  );
  const items = Object.fromEntries(used.map((uid) => [uid, null]));
  expect(chooseItems(thing, type, createTaskRecord(before, { items }))).toEqual(expected);
});
