/*
 * Drives the blind by pointer and by key and checks what it shows and when it reports. The
 * position comes from a subject, so a test can move the real blind in the middle of a press. The
 * value tells how far the blind is raised, so pulling the handle down makes it smaller.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PointerHarness } from '@hb/base-ui/testing';
import { BehaviorSubject } from 'rxjs';
import { SliderHarness } from '../range-control/slider.harness';
import { ShutterSliderComponent } from './shutter-slider.component';

const changed = vi.fn();

async function show(value: number | null, inputs: Record<string, unknown> = {}) {
  const position = new BehaviorSubject<number | null>(value);
  const all = { length: 282, breadth: 220, radius: 24, interval: 5, ...inputs };
  const fixture = TestBed.createComponent(ShutterSliderComponent, {
    bindings: [
      ...Object.entries(all).map(([name, input]) => inputBinding(name, () => input)),
      inputBinding('newValueSubject', () => position),
      outputBinding('onChange', changed),
    ],
  });
  await fixture.whenStable();
  return { fixture, position, slider: new SliderHarness(fixture.nativeElement) };
}

beforeEach(() => {
  vi.clearAllMocks();
});

// Rounding happens on the lowered side: 62.5 turns into 37.5, rounds to 38 and reads as 62.
it.each([
  [0, '0'],
  [33.4, '33'],
  [62.5, '62'],
  [150, '100'],
  [-20, '0'],
])('shows a blind at %d', async (value, text) => {
  const { slider } = await show(value);
  expect(slider.text).toBe(text);
  expect(changed).not.toHaveBeenCalled();
});

// At 70 the blind is lowered by 30. A move of 20 px along 282 adds about 7, and 37 snaps to 35,
// which is 65 raised. Moves count from where the drag began, so -200 and 220 also make 20. With
// steps of 30 the closed end, 100, is nearer than 90.
it.each([
  { by: 'one move', moves: [20], to: 65 },
  { by: 'a slow drag', moves: Array(10).fill(5), to: 50 },
  { by: 'no move', moves: [], to: 70 },
  { by: 'a move back from beyond the end', moves: [-200, 220], to: 65 },
  { by: 'a move to the end that is no step', moves: [250], to: 0, inputs: { interval: 30 } },
  { by: 'a move to the side', moves: [-20], to: 75, inputs: { axis: 'x' } },
])('reports once what $by makes of it', async ({ moves, to, inputs }) => {
  const { slider } = await show(70, inputs);
  slider.pointer.down();
  for (const way of moves) slider.pointer.move(inputs?.axis ? way : 0, inputs?.axis ? 0 : way);
  expect(changed).not.toHaveBeenCalled();
  slider.pointer.up();
  expect(changed).toHaveBeenCalledExactlyOnceWith(to);
});

// An unknown blind starts from the middle, and a release without a move reports nothing.
it('shows no value of a blind that may be anywhere, and moves it only when the handle moves', async () => {
  const { slider } = await show(null);
  expect(slider.text).toBe('—');
  slider.pointer.down();
  slider.pointer.up();
  expect(changed).not.toHaveBeenCalled();
  slider.pointer.down();
  slider.pointer.move(0, 300);
  slider.pointer.up();
  expect(changed).toHaveBeenCalledExactlyOnceWith(0);
});

it('is let go only by the finger that holds it', async () => {
  const { fixture, slider } = await show(70);
  const secondFinger = new PointerHarness(
    fixture.nativeElement.querySelector('[class*="__button"]'),
    'touch',
    2,
  );
  slider.pointer.down();
  // The handle is already held, so this press starts no drag, and its release has the wrong
  // pointer id to end the first.
  secondFinger.down();
  secondFinger.up();
  expect(changed).not.toHaveBeenCalled();
  slider.pointer.move(0, 20);
  slider.pointer.up();
  expect(changed).toHaveBeenCalledExactlyOnceWith(65);
});

it('goes back to where the blind really is when the press is broken off', async () => {
  const { fixture, position, slider } = await show(70);
  slider.pointer.down();
  slider.pointer.move(0, 50);
  // During a press a new position is only kept for later, so the text stays at 50 until the cancel
  // brings up 75.
  position.next(75);
  await fixture.whenStable();
  expect(slider.text).toBe('50');
  slider.pointer.cancel();
  await fixture.whenStable();
  expect(slider.text).toBe('75');
  expect(changed).not.toHaveBeenCalled();
});

it('reports a key when it is let go', async () => {
  const { slider } = await show(70);
  // Sends keydown and keyup: the first raises the value by one interval, the second reports it.
  slider.press('ArrowUp');
  expect(changed).toHaveBeenCalledExactlyOnceWith(75);
});
