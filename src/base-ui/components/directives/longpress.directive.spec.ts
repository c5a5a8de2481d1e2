/*
 * Puts both press directives on one button and logs their outputs into a single list, so that the
 * tests check the order between them as well as the values. A simulated finger makes the presses
 * and fake timers make the time pass, which is why no test waits for the 500 ms that make a press
 * long.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LongpressDirective } from './longpress.directive';
import { PointerHarness } from './pointer.harness';
import { PressDirective } from './press.directive';

@Component({
  imports: [PressDirective, LongpressDirective],
  template: `
    <button
      [fireOnRelease]="fireOnRelease()"
      (onPressing)="calls.push('pressing')"
      (onLongPress)="calls.push($event)"
      hbbLongpress
      (onPressEnd)="calls.push('end')"
      (onPressCancel)="calls.push('cancel')"
      hbbPress
    >
      Press
    </button>
    <p>Elsewhere</p>
  `,
})
class KeyComponent {
  readonly fireOnRelease = signal(false);
  readonly calls: unknown[] = [];
}

describe('LongpressDirective and PressDirective', () => {
  async function render(fireOnRelease = false) {
    const fixture = TestBed.createComponent(KeyComponent);
    fixture.componentInstance.fireOnRelease.set(fireOnRelease);
    await fixture.whenStable();
    const key: HTMLElement = fixture.nativeElement.querySelector('button');
    // Comes after whenStable, so that the first rendering still runs on real timers. The directive
    // looks up setTimeout only when a press starts, so it gets the fake one.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    return {
      key,
      finger: new PointerHarness(key, 'touch'),
      calls: fixture.componentInstance.calls,
    };
  }

  afterEach(() => vi.useRealTimers());

  // At 600 ms the limit of 500 has passed: true comes while the key is held, or with fireOnRelease
  // only when it is let go. In each case it comes once, and before the end.
  it.each([
    [false, 300, ['pressing'], ['pressing', false, 'end']],
    [false, 600, ['pressing', true], ['pressing', true, 'end']],
    [true, 300, ['pressing'], ['pressing', false, 'end']],
    [true, 600, ['pressing'], ['pressing', true, 'end']],
  ])('reports on release (%s) after %d ms', async (fireOnRelease, time, held, released) => {
    const { finger, calls } = await render(fireOnRelease);
    finger.down();
    vi.advanceTimersByTime(time);
    expect(calls).toEqual(held);
    finger.up();
    expect(calls).toEqual(released);
  });

  it.each([
    ['is taken over for scrolling', (finger: PointerHarness) => finger.cancel()],
    ['is let go elsewhere', (finger: PointerHarness) => (finger.move(0, 100), finger.up())],
  ])('says nothing of a press that %s', async (_, end) => {
    const { finger, calls } = await render();
    finger.down();
    end(finger);
    // Goes past the 500 ms after the press has ended: a timer left running would add true to the
    // list.
    vi.advanceTimersByTime(600);
    expect(calls).toEqual(['pressing', 'cancel']);
  });

  it('counts from the newest press', async () => {
    const { finger, calls } = await render();
    finger.down();
    vi.advanceTimersByTime(400);
    finger.down();
    vi.advanceTimersByTime(400);
    finger.up();
    // The second press comes without an end of the first, which is therefore cancelled. 800 ms
    // have passed in all, but only 400 since the second press, so it is short. The cancel stands
    // after the second pressing because the long press directive handles the new press first.
    expect(calls).toEqual(['pressing', 'pressing', 'cancel', false, 'end']);
  });
});
