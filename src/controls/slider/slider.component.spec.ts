/*
 * Drags and presses keys on a rendered slider, then compares its two outputs and the place of its
 * button with values worked out from the layout. Each test sets the shared value signal before
 * show() binds it, and may set it again later to act as the screen. The host is 324px wide and
 * high, which leaves a way of 292px at the default radius of 16.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SliderHarness } from '../range-control/slider.harness';
import { SliderComponent } from './slider.component';

const value = signal(0);
/**
 * Both mocks are shared by the tests, so their calls are cleared before each one.
 */
const changed = vi.fn();
const panned = vi.fn();

async function show(inputs: Record<string, unknown>, size = 'width: 324px; height: 324px') {
  const fixture = TestBed.createComponent(SliderComponent, {
    bindings: [
      ...Object.entries(inputs).map(([name, input]) => inputBinding(name, () => input)),
      inputBinding('value', value),
      outputBinding('onChange', changed),
      outputBinding('onUserPan', panned),
    ],
  });
  const host: HTMLElement = fixture.nativeElement;
  host.style.cssText = size;
  await fixture.whenStable();
  // Measured anew at each call and relative to the host, so that a button at the start of its way
  // stands at its radius.
  const centre = () => {
    const button = host.querySelector('.hbc-slider__button')!.getBoundingClientRect();
    const { left, top } = host.getBoundingClientRect();
    return [button.left + button.width / 2 - left, button.top + button.height / 2 - top];
  };
  return { fixture, slider: new SliderHarness(host), centre, host };
}

beforeEach(() => {
  vi.clearAllMocks();
});

/**
 * The way is 324 - 2 * 12 = 300px for 8 intervals, so the marks are 37.5px apart.
 */
const RADIUS = { minValue: 400, maxValue: 2000, interval: 200, radius: 12, snaps: true };
const LEVEL = { axis: 'y', length: 200, minValue: 0, maxValue: 100, snaps: true };

// A drag of 56.25px adds 300 to 400, and 700 lies halfway between two marks, where the lower one
// wins; 57px gives 704 and so 800. On the vertical slider 1px is worth 0.5, and 7px up gives 53.5,
// rounded to 54. With an interval of 30 the last mark is 3 * 30 = 90, short of the maximum. In
// halves, 16px add 1.6, and 21.6 becomes 21.5.
it.each([
  { what: 'halfway to the lower mark', inputs: RADIUS, from: 400, way: [56.25, 0], to: 600 },
  { what: 'to the nearest mark', inputs: RADIUS, from: 400, way: [57, 9], to: 800 },
  { what: 'down to the lower mark', inputs: LEVEL, from: 50, way: [0, 25], to: 25 },
  { what: 'up', inputs: LEVEL, from: 50, way: [0, -80], to: 100 },
  { what: 'freely', inputs: { ...LEVEL, snaps: false }, from: 50, way: [0, -7], to: 54 },
  {
    what: 'to the last mark below the end',
    inputs: { ...LEVEL, interval: 30 },
    from: 0,
    way: [0, -200],
    to: 90,
  },
  {
    what: 'in halves',
    inputs: { minValue: 4, maxValue: 28, length: 240, roundingPrecision: 0.5 },
    from: 20,
    way: [16, 0],
    to: 21.5,
  },
])('moves $what', async ({ inputs, from, way: [x, y], to }) => {
  value.set(from);
  const { slider } = await show(inputs);
  slider.pointer.drag(x, y);
  expect(panned).toHaveBeenLastCalledWith(to);
});

it('tells what the user chose from what the screen sets, and reports both', async () => {
  value.set(21.4);
  const { fixture, slider } = await show({ minValue: 0, maxValue: 100 });
  expect(changed.mock.calls).toEqual([[21]]);
  value.set(40);
  await fixture.whenStable();
  expect(changed).toHaveBeenLastCalledWith(40);
  expect(panned).not.toHaveBeenCalled();
  slider.press('ArrowUp');
  expect(changed).toHaveBeenLastCalledWith(41);
  expect(panned).toHaveBeenLastCalledWith(41);
});

// After 40px the value under the finger is about 0.41. The screen's 1 must not pull the button
// along, so it stays at 16 + 40 = 56 until the release, and then goes to a third of the way.
it('keeps the button under the finger while the screen answers with rounded values', async () => {
  value.set(0);
  const { fixture, slider, centre } = await show({ minValue: 0, maxValue: 3, length: 292 });
  slider.pointer.down();
  slider.pointer.move(40);
  value.set(1);
  await fixture.whenStable();
  expect(centre()[0]).toBeCloseTo(56);
  slider.pointer.up();
  await fixture.whenStable();
  expect(centre()[0]).toBeCloseTo(16 + 292 / 3);
});

// With an interval of 0 the value stays free: 73 of 292px is a quarter of the default range from
// 10 to 110, hence 35. An empty range can give nothing but 10.
it.each([
  { fault: 'an interval of 0', inputs: { interval: 0, snaps: true }, to: 35 },
  { fault: 'an empty range', inputs: { minValue: 10, maxValue: 10, snaps: true }, to: 10 },
])('has no marks to snap to with $fault', async ({ inputs, to }) => {
  value.set(10);
  const { slider, centre, host } = await show(inputs);
  expect(centre()[0]).toBe(16);
  expect(host.querySelector('.hbc-slider__bar__marker')).toBeNull();
  slider.pointer.drag(73);
  expect(panned).toHaveBeenLastCalledWith(to);
});

it('moves nowhere while disabled', async () => {
  value.set(50);
  const { slider } = await show({ disabled: true });
  slider.pointer.drag(100);
  slider.press('End');
  expect(panned).not.toHaveBeenCalled();
  expect(slider.text).toBe('50');
});
