/*
 * Drives the half-ring slider with drags and keys and compares its text with what it emits.
 * `show()` builds a slider of fixed radius and returns a harness for it; two mocks shared by the
 * tests record `onChange` and `onUserPan`. They are kept apart because a value set by the screen
 * has to reach the first and not the second.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SliderHarness } from '../range-control/slider.harness';
import { CurvedSliderComponent } from './curved-slider.component';

const changed = vi.fn();
const panned = vi.fn();

/**
 * Without an argument `value` stays unbound, so the slider starts from `initialValue`. Binding
 * null is a different case and gives the minimum.
 */
async function show(value?: () => number | null) {
  const fixture = TestBed.createComponent(CurvedSliderComponent, {
    bindings: [
      inputBinding('sliderRadius', () => 125),
      inputBinding('initialValue', () => 16),
      ...(value ? [inputBinding('value', value)] : []),
      outputBinding('onChange', changed),
      outputBinding('onUserPan', panned),
    ],
  });
  await fixture.whenStable();
  const host: HTMLElement = fixture.nativeElement;
  return { fixture, host, slider: new SliderHarness(host) };
}

beforeEach(() => {
  // Makes `lastCall` undefined again, which is what a drag that changes nothing is expected to
  // leave.
  vi.clearAllMocks();
});

it.each([
  { from: 16, way: [0, 10], to: undefined },
  { from: 16, way: [121, 121], to: 28 },
  { from: 16, way: [60, 0], to: 19.5 },
  { from: 4, way: [121, -121], to: 16 },
  { from: 28, way: [-10, 60], to: undefined },
  { from: 28, way: [-242, 60], to: 4 },
])('follows the arc from $from by $way to $to', async ({ from, way: [x, y], to }) => {
  const { slider } = await show(() => from);
  slider.pointer.drag(x, y);
  expect(panned.mock.lastCall?.[0]).toBe(to);
});

it.each([
  [21.3, '21.5'],
  [30, '28'],
  [null, '4'],
])('fits %s into its range and reports it', async (value, text) => {
  const { slider } = await show(() => value);
  expect(slider.text).toBe(text);
  expect(changed.mock.calls).toEqual([[parseFloat(text)]]);
  expect(panned).not.toHaveBeenCalled();
});

it('begins with the initial value, and a new size does not bring it back', async () => {
  const { fixture, host, slider } = await show();
  expect(slider.text).toBe('16');
  slider.press('ArrowUp');
  host.style.width = '100px';
  await fixture.whenStable();
  expect(slider.text).toBe('16.5');
  // At 16.5 the button is 93.75 degrees along, just right of the top. Pulled far below the arc, it
  // therefore lands on the right end, 28.
  slider.pointer.drag(0, 200);
  expect(panned).toHaveBeenLastCalledWith(28);
});

it('shows a value that the screen corrects', async () => {
  const value = signal(27);
  const { fixture, slider } = await show(value);
  // Set after the first rendering, so the report of 27 is not fed back. Then 29 is reported as 28,
  // and writing that into the signal settles, as a second report of 28 changes nothing.
  changed.mockImplementation((reported) => value.set(reported));
  value.set(29);
  await fixture.whenStable();
  expect(value()).toBe(28);
  expect(slider.text).toBe('28');
});
