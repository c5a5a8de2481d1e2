/*
 * Checks the face, text and reports of the humidity slider, first with bound values, then with an
 * input event and last with touches sent through the browser's debugging protocol. The signals and
 * the mock at the top are shared by all tests, so each test sets the value it needs before
 * `show()`.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { cdp } from 'vitest/browser';
import { EmoteSliderComponent } from './emote-slider.component';

const value = signal<number | null>(0);
const isDisabled = signal(false);
const changed = vi.fn();

async function show() {
  const fixture = TestBed.createComponent(EmoteSliderComponent, {
    bindings: [
      inputBinding('labels', () => ['dry', 'fine', 'wet']),
      inputBinding('unit', () => '%'),
      inputBinding('isDisabled', isDisabled),
      inputBinding('value', value),
      outputBinding('onValueChange', changed),
    ],
  });
  await fixture.whenStable();
  const host: HTMLElement = fixture.nativeElement;
  return { fixture, host, text: () => host.textContent.trim() };
}

it.each([
  [39, 'dry39 %'],
  [60.4, 'fine60 %'],
  [60.5, 'wet61 %'],
  [null, ''],
  [150, ''],
])('describes %s', async (humidity, text) => {
  value.set(humidity);
  const { host, text: shown } = await show();
  expect(shown()).toBe(text);
  expect(!!host.querySelector('.emote-slider__thumb')).toBe(text !== '');
});

it('reports what the user chooses once it is no longer disabled', async () => {
  value.set(50);
  isDisabled.set(true);
  const { fixture, host, text } = await show();
  isDisabled.set(false);
  await fixture.whenStable();
  const slider = host.querySelector('input')!;
  slider.value = '20';
  slider.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  expect(changed).toHaveBeenCalledExactlyOnceWith(20);
  // The bound signal still holds 50, as nothing writes the report back. The text shows 20 because
  // the component keeps the user's value until the input changes.
  expect(text()).toBe('dry20 %');
});

it('follows a real finger on the face', async () => {
  value.set(20);
  const { fixture, host, text } = await show();
  const face = host.querySelector('.emote-slider__thumb')!.getBoundingClientRect();
  // The browser counts from the window's corner, and the test runs in a scaled frame.
  const frame = window.frameElement!.getBoundingClientRect();
  // The ratio of the frame's drawn width to its inner width. Drawn 400 wide with 800 inside, it is
  // 0.5, and a way of 96 pixels becomes 48 in the window.
  const scale = frame.width / window.innerWidth;
  // Each way is the distance from the first touch, not from the previous one. Called without ways
  // it sends an empty list of points, as the protocol demands for `touchEnd`.
  const touch = (type: string, ...ways: number[]) =>
    (cdp() as unknown as { send(method: string, params: object): Promise<void> }).send(
      'Input.dispatchTouchEvent',
      {
        type,
        touchPoints: ways.map((way) => ({
          x: frame.x + (face.x + 20 + way) * scale,
          y: frame.y + (face.y + 20) * scale,
        })),
      },
    );
  await touch('touchStart', 0);
  await touch('touchMove', 24);
  await touch('touchMove', 96);
  await touch('touchEnd');
  await fixture.whenStable();
  expect(text()).toBe('fine60 %');
});
