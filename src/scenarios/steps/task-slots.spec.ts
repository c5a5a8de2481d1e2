/*
 * Checks how tasks are spread over the slots of a step, when a step counts as complete, and which
 * triggers a condition step is about. The tables feed small hand-made tasks into the pure
 * functions of task-slots, so no Angular setup is needed.
 */
import { createTaskRecord, type ScenarioTask, type TaskCreationProcess } from '@hb/scenarios/data';
import { fillSlots, findParentTriggers, isStepComplete } from './task-slots';

const prepare = (entryPoint: string, isRequired = false): TaskCreationProcess => ({
  entryPoint,
  isRequired,
  allowedTaskTypes: [entryPoint],
});
const [morning, evening, further, lamp] = ['TIME', 'TIME', 'TIME', 'SWITCH'].map((type) =>
  createTaskRecord(type, {}),
);
/**
 * An empty device list makes a task incomplete, whereas the tasks above have no list and count as
 * filled.
 */
const empty = createTaskRecord('SWITCH', { items: [] });

describe('the slots of a step', () => {
  const processes = [prepare('TIME'), prepare('SWITCH'), prepare('TIME')];

  // The columns are name, tasks, previous slots, opened slot (-1 for none) and result. In the
  // third case morning keeps slot 0, lamp takes the SWITCH slot 1, and evening the TIME slot 2
  // that is left. In the fifth, further finds no free TIME slot and comes fourth, behind the empty
  // SWITCH slot.
  it.each<[string, ScenarioTask[], ScenarioTask[], number, (ScenarioTask | undefined)[]]>([
    ['take tasks of their type', [evening, lamp, morning], [], -1, [evening, lamp, morning]],
    ['take what was made in them', [morning], [], 2, [undefined, undefined, morning]],
    ['keep what they hold', [lamp, evening, morning], [morning], -1, [morning, lamp, evening]],
    [
      'give a changed task its place',
      [morning, lamp],
      [evening, lamp],
      0,
      [morning, lamp, undefined],
    ],
    [
      'come before the tasks for which there is none',
      [morning, evening, further],
      [],
      -1,
      [morning, undefined, evening, further],
    ],
    ['are free again', [evening], [morning, lamp, evening], -1, [undefined, undefined, evening]],
  ])('%s', (_, tasks, previous, opened, expected) => {
    expect(fillSlots(processes, tasks, previous, opened)).toEqual(expected);
  });
});

it.each<[string, boolean, ScenarioTask[], boolean]>([
  ['nothing', false, [], false],
  ['one of several', false, [lamp], true],
  ['one of a type that was not prepared', false, [createTaskRecord('DIMMER', {})], true],
  ['one without devices', false, [morning, empty], false],
  ['only one of what is needed', true, [lamp], false],
  ['all that is needed', true, [lamp, morning], true],
])('a step with %s is complete or not', (_, isRequired, tasks, isComplete) => {
  // Either both slots are required or neither. If they are, lamp alone leaves the TIME slot empty.
  const processes = [prepare('TIME', isRequired), prepare('SWITCH', isRequired)];
  expect(isStepComplete(processes, tasks, fillSlots(processes, tasks))).toBe(isComplete);
});

it('conditions belong to the triggers of the last step that has made some', () => {
  const triggers = [0, 2, 2, 4].map((step) => createTaskRecord('TIME', {}, step));
  const find = (stepId: number) => findParentTriggers({ label: '', triggers }, stepId);
  // Step 1 sees only the trigger of step 0. Steps 2 and 3 both see the two of step 2, and the one
  // of step 4 is still too late for them.
  expect([1, 2, 3].map(find)).toEqual([[triggers[0]], triggers.slice(1, 3), triggers.slice(1, 3)]);
  expect(findParentTriggers({ label: '' }, 1)).toEqual([]);
});
