import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SliderHarness } from '@hb/controls/testing';
import { ColorSliderComponent } from './color-slider.component';

const panned = vi.fn();

async function show(value: number, maxValue = 99) {
  const inputs = { value, maxValue, minValue: 0, interval: 5, snaps: true, length: 250 };
  const fixture = TestBed.createComponent(ColorSliderComponent, {
    bindings: [
      ...Object.entries(inputs).map(([name, input]) => inputBinding(name, () => input)),
      outputBinding('onUserPan', panned),
    ],
  });
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  return new SliderHarness(fixture.nativeElement);
}

beforeEach(() => {
  panned.mockClear();
});

it.each([
  { way: 250, to: 99 },
  { way: 243, to: 95 },
  { way: 100, to: 40 },
])('moves $way pixels to $to, and to the very end of its range', async ({ way, to }) => {
  const slider = await show(0);
  slider.pointer.drag(way);
  expect(panned).toHaveBeenLastCalledWith(to);
});

it('leaves the steps near the end to the keys, too', async () => {
  const slider = await show(95);
  slider.press('ArrowUp');
  slider.press('ArrowDown');
  expect(panned.mock.calls).toEqual([[99], [95]]);
});

it('does not take a way across for one along', async () => {
  const slider = await show(50);
  slider.pointer.drag(20, 40);
  expect(panned).not.toHaveBeenCalled();
});
