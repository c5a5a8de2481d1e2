import { ItemAccessMode, type ItemState, ItemStateType } from './item';
import {
  endTimeToAnswer,
  isChangeOpen,
  sendChange,
  takeBackChange,
  takeLoaded,
  takeTarget,
  takeValue,
} from './open-changes';

type Step = (state: ItemState) => ItemState;

/** A thermostat at 20 degrees. Its changes are told apart by their values. */
const thermostat: ItemState = {
  type: ItemStateType.DECIMAL,
  accessType: ItemAccessMode.READ_WRITE,
  value: celsius(20),
  targetValue: null,
};

function celsius(decimalNumber: number) {
  return { decimalNumber, unit: 'CELSIUS' };
}
const command = (number: number) => ({ itemUID: '', value: celsius(number), id: number });
const send =
  (number: number): Step =>
  (state) =>
    sendChange(state, command(number));
const refuse =
  (number: number): Step =>
  (state) =>
    takeBackChange(state, command(number));
const wait =
  (number: number): Step =>
  (state) =>
    endTimeToAnswer(state, command(number));
const report =
  (number: number): Step =>
  (state) =>
    takeValue(state, command(number));
const announce =
  (number: number): Step =>
  (state) =>
    takeTarget(state, command(number));
/** A list of the things brings this value and, when the gateway knows of a change, its target. */
const load =
  (number: number, target?: number): Step =>
  (state) =>
    takeLoaded(state, {
      ...thermostat,
      value: celsius(number),
      targetValue: target === undefined ? null : celsius(target),
    });

it.each<[string, Step[], string]>([
  ['a change shows at once', [send(21)], '21 …'],
  ['it is done once the device reports it', [send(21), announce(21), report(21)], '21'],
  ['it stays open as long as nothing is reported', [send(21), wait(21)], '21 …'],
  ['then any report counts', [send(21), wait(21), report(20)], '20'],
  ['a hand at the device counts at once', [send(21), report(25)], '25'],
  ['so does a change by somebody else', [send(21), announce(25)], '25 …'],

  ['an earlier change is reported late', [send(21), send(23), report(21)], '23 …'],
  ['and once more', [send(21), send(23), report(21), report(21)], '23 …'],
  ['and is the last word', [send(21), send(23), report(21), wait(21), wait(23)], '21'],
  ['both are reported', [send(21), send(23), report(21), report(23), wait(23)], '23'],
  ['the newest is reported first', [send(21), send(23), report(23), report(21)], '21'],
  ['a change back to where it was', [send(21), send(20)], '20 …'],
  ['of which nothing is reported', [send(21), send(20), wait(21), wait(20)], '20'],

  [
    'a device that sleeps takes the earlier one first',
    [send(21), announce(21), send(23), announce(23), report(21), wait(21), wait(23)],
    '23 …',
  ],
  [
    'unless somebody else has gone back to it',
    [send(21), send(23), announce(23), announce(21), report(21), wait(21), wait(23)],
    '21',
  ],

  ['a refused change', [send(21), refuse(21)], '20'],
  ['the newest of two is refused', [send(21), send(23), refuse(23)], '21 …'],
  ['the earlier of two is refused', [send(21), send(23), refuse(21)], '23 …'],
  ['after the earlier was reported', [send(21), send(23), report(21), refuse(23)], '21'],
  ['over one that the gateway had', [load(20, 25), send(23), refuse(23)], '25 …'],
  ['a refusal that comes after a report', [send(21), report(25), refuse(21)], '25'],

  ['a list that is older than the change', [send(21), load(20)], '21 …'],
  ['a list that does not know it in time', [send(21), load(20), wait(21)], '20'],
  ['a list that never heard of it', [send(21), wait(21), load(20)], '20'],
  ['a list that knows it', [send(21), wait(21), load(20, 21)], '21 …'],
  ['a list in which it is done', [send(21), wait(21), load(21)], '21'],
  ['a list that knows the earlier of two', [send(21), send(23), load(20, 21), wait(23)], '21 …'],
  ['a list with a change by somebody else', [send(21), wait(21), load(20, 25)], '25 …'],
])('%s', (_name, steps, expected) => {
  const state = steps.reduce((current, step) => step(current), thermostat);
  const shown = (state.targetValue ?? state.value) as ReturnType<typeof celsius>;
  expect(`${shown.decimalNumber}${isChangeOpen(state) ? ' …' : ''}`).toBe(expected);
});

it('leaves nothing behind', () => {
  expect(
    [send(21), send(23), report(21), report(23)].reduce((s, step) => step(s), thermostat),
  ).toEqual({ ...thermostat, value: celsius(23) });
});

it('does not wait for a key that reports nothing', () => {
  const key = { ...thermostat, type: ItemStateType.PUSH_RELEASE, value: null };
  expect(wait(1)(send(1)(key))).toEqual(key);
});
