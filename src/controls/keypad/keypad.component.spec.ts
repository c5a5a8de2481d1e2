/*
 * Presses the keys of a keypad of two rows and three columns by touch and checks which pushes it
 * reports and which states the keys end in. The events pass through show(), which turns each into
 * a text such as "5 SHORT" and adds it to the shared list of pushes. That list and the mocks
 * outlive a test, so they are cleared before the next one. Time is faked, so the length of a press
 * is exactly what a test asks for.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PointerHarness } from '@hb/base-ui/testing';
import { KeypadItemState, KeypadPushEvent } from './keypad-item';
import { KeypadComponent } from './keypad.component';

const { ACTIVE, DISABLED, INACTIVE } = KeypadItemState;
const pushes: string[] = [];
const isReleased = vi.fn();

/** Two rows of three keys, numbered from 1. */
function show(autoRelease: boolean) {
  // A key's number comes from its place: row 1, column 1 gives 1 * 3 + 1 + 1 = 5. The factor must
  // match the three columns bound here.
  const fixture = TestBed.createComponent(KeypadComponent, {
    bindings: [
      inputBinding('rows', () => 2),
      inputBinding('columns', () => 3),
      inputBinding('autoRelease', () => autoRelease),
      outputBinding('onItemChange', ({ item, pushType }: KeypadPushEvent) =>
        pushes.push(`${item.row * 3 + item.column + 1} ${pushType}`),
      ),
      outputBinding('touchEndedEmitter', isReleased),
    ],
  });
  fixture.detectChanges();
  // The buttons stand in the order of their numbers, so key 5 is at index 4.
  const buttons: HTMLButtonElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  const finger = (key: number) => new PointerHarness(buttons[key - 1], 'touch');
  const hold = (key: number, time: number) => {
    const pointer = finger(key);
    pointer.down();
    vi.advanceTimersByTime(time);
    pointer.up();
  };
  return { keypad: fixture.componentInstance, buttons, finger, hold };
}

beforeEach(() => {
  // Must come before show(), so that timers started by the keypad are already the faked ones.
  vi.useFakeTimers();
  vi.clearAllMocks();
  pushes.length = 0;
});
afterEach(() => vi.useRealTimers());

it.each([
  { taps: [[1, 50]], reported: ['1 SHORT'] },
  { taps: [[1, 500]], reported: ['1 LONG'] },
  // prettier-ignore
  { taps: [[1, 50], [1, 50]], reported: ['1 DOUBLE'] },
  // prettier-ignore
  { taps: [[1, 50], [2, 50]], reported: ['1 SHORT', '2 SHORT'] },
])('reports $reported for presses of $taps', ({ taps, reported }) => {
  const { keypad, hold } = show(true);
  // No time passes between two presses, so two on key 1 join into a double push, while one on key
  // 2 leaves the first a short push.
  for (const [key, time] of taps) hold(key, time);
  expect(keypad.getItemState(0, 0)).toBe(INACTIVE);
  // A short push may be held back until no second one can follow, so the reports are compared only
  // after this wait.
  vi.advanceTimersByTime(250);
  expect(pushes).toEqual(reported);
});

it('turns keys on and off and reports at once when they do not release themselves', () => {
  const { keypad, buttons, hold } = show(false);
  hold(5, 50);
  buttons[4].click(); // Clicks as a keyboard does.
  hold(5, 50);
  expect(pushes).toEqual(['5 SHORT', '5 SHORT', '5 SHORT']);
  // Three pushes take the key from INACTIVE to ACTIVE, back and to ACTIVE again.
  expect(keypad.getItemState(1, 1)).toBe(ACTIVE);
});

it.each([false, true])('forgets a press that is broken off (momentary: %s)', (autoRelease) => {
  const { keypad, finger } = show(autoRelease);
  keypad.setItemState(0, 0, ACTIVE);
  const pointer = finger(1);
  pointer.down();
  // The state changes as soon as the finger is down, so a cancelled press has to bring the old one
  // back.
  expect(keypad.getItemState(0, 0)).toBe(INACTIVE);
  pointer.cancel();
  vi.advanceTimersByTime(250);
  expect(keypad.getItemState(0, 0)).toBe(ACTIVE);
  expect(pushes).toEqual([]);
  expect(isReleased).toHaveBeenCalledTimes(autoRelease ? 1 : 0);
});

it('does nothing on a disabled key', () => {
  const { keypad, hold } = show(false);
  // Row 1, column 2 is key 6, the one pressed next.
  keypad.setItemStateDeactivateOthers(1, 2, DISABLED);
  hold(6, 50);
  expect(keypad.getItemState(1, 2)).toBe(DISABLED);
  expect(pushes).toEqual([]);
});
