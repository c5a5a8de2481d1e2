import { createTaskRecord, type Scenario, type ScenarioTrigger } from '@hb/scenarios/data';
import { createFakeThing, getItemOfThing, ItemCategory } from '@hb/things/data';
import { isItemFree } from './usable-items';

const item = getItemOfThing(createFakeThing([[ItemCategory.SWITCH]], { uid: 'lamp' }))!;
const use = (uid?: string) => createTaskRecord('SWITCH', { items: uid ? { [uid]: null } : {} });
const [condition, action, free] = [use(item.uid), use(item.uid), use()];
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
  const parentTrigger = trigger.properties!.webUid;
  const config = { taskCategory, entryPoint: null, allowedTaskTypes: null, parentTrigger };
  expect(isItemFree(item, { ...config, previousValue }, scenario)).toBe(isFree);
});
