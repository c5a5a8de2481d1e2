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
  const isIncluded = (uid: string, edited?: ScenarioTask) =>
    find.isItemIncludedInParentTrigger(trigger, { uid }, edited);
  expect(isIncluded('x', trigger.conditions[0])).toBe(false);
  expect(isIncluded('x')).toBe(true);
});

it('finds the items of actions', () => {
  expect(find.findActionItemUIDs(scenario)).toEqual(['a', 'b', 'p', 'a']);
});
