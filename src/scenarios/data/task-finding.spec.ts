import type { Scenario, ScenarioTask } from './scenario';
import * as find from './task-finding';

const task = (webUid: string, items?: Record<string, null> | string[]): ScenarioTask => ({
  configuration: { items },
  properties: { webUid },
});
const trigger = { ...task('time'), conditions: [task('condition', { x: null }), task('twin')] };
const scenario: Scenario = {
  label: '',
  triggers: [{ ...task('first', { y: null }) }, trigger],
  actions: [task('twin', { a: null, b: null }), task('phones', ['p']), task('again', { a: null })],
};

it.each([
  ['x', true, true, false],
  ['y', true, true, false],
  ['b', true, false, true],
  ['p', true, false, false],
  ['z', false, false, false],
])('finds where %s is used', (uid, anywhere, inTrigger, inAction) => {
  expect(find.scenarioContainsItemUID(scenario, uid)).toBe(anywhere);
  expect(find.includesScenarioTriggerOrConditionWithItem(scenario, { uid })).toBe(inTrigger);
  expect(find.includesScenarioActionWithItem(scenario, { uid })).toBe(inAction);
});

it('leaves out the condition that is being edited', () => {
  const isIncluded = (uid: string, condition: string) =>
    find.isItemIncludedInParentTrigger(trigger, { uid }, condition);
  expect(isIncluded('x', 'condition')).toBe(false);
  expect(isIncluded('x', 'new')).toBe(true);
});

it('finds the items of actions', () => {
  expect(find.findActionItemUIDs(scenario)).toEqual(['a', 'b', 'p', 'a']);
});

it.each([
  ['web uid', { properties: { webUid: 'w' } }, true],
  ['uid', { uid: 'a', properties: { webUid: 'edited' } }, true],
  ['uid for one of its devices', { configuration: { items: { lamp: 'b', fan: null } } }, true],
  ['uid that both lack', { configuration: { items: { heater: null } }, properties: {} }, false],
])('knows a task by its %s', (_, task, isFound) => {
  const stored = { uid: 'a', configuration: { items: { fan: 'a', lamp: 'b', heater: null } } };
  const tasks = [{}, { ...stored, properties: { webUid: 'w' } }];
  expect(find.findTask(tasks, task)).toBe(isFound ? tasks[1] : undefined);
});
