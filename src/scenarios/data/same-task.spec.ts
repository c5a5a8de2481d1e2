/*
 * Checks by which ids findTask recognises a task, and that a uid of an item counts only together
 * with that item.
 */
import { findTask } from './same-task';

it.each([
  ['web uid', { properties: { webUid: 'w' } }, true],
  ['uid', { uid: 'a', properties: { webUid: 'edited' } }, true],
  ['uid for one of its devices', { configuration: { items: { lamp: 'b', fan: null } } }, true],
  ['uid, but not for another device', { uid: 'b', configuration: { items: { tv: 'b' } } }, false],
  ['uid that both lack', { configuration: { items: { heater: null } }, properties: {} }, false],
])('knows a task by its %s', (_, task, isFound) => {
  const stored = { uid: 'a', configuration: { items: { fan: 'a', lamp: 'b', heater: null } } };
  // The empty task comes first, so a match on missing ids would return it.
  const tasks = [{}, { ...stored, properties: { webUid: 'w' } }];
  expect(findTask(tasks, task)).toBe(isFound ? tasks[1] : undefined);
});
