/*
 * Sends touch, mouse and keyboard events to a rendered button and counts the presses it reports.
 * The events pass through the press directive, which filters out scrolls and repeats, and then
 * through the button's own check for being disabled. The signal and the mock are shared by the
 * tests and reset before each one.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ButtonComponent } from './button.component';

describe('ButtonComponent', () => {
  const isDisabled = signal(false);
  const pressed = vi.fn();
  let button: HTMLButtonElement;

  beforeEach(async () => {
    // Only `performance` is faked, the clock by which repeated presses are told apart. Real timers
    // must keep running, or `vi.waitFor` would get stuck.
    vi.useFakeTimers({ toFake: ['performance'] });
    isDisabled.set(false);
    pressed.mockClear();
    const fixture = TestBed.createComponent(ButtonComponent, {
      bindings: [
        inputBinding('isDisabled', isDisabled),
        inputBinding('theme', () => 'hbc-button--filled-primary'),
        outputBinding('buttonClicked', pressed),
      ],
    });
    await fixture.whenStable();
    button = fixture.nativeElement.querySelector('button');
  });

  afterEach(() => vi.useRealTimers());

  // The finger goes into `changedTouches`, the list that the directive reads even when the touch
  // has ended. Only a cancelable event can show whether its default was prevented.
  function touch(type: string, screenY: number, clientX = 0): TouchEvent {
    const finger = new Touch({ identifier: 0, target: button, screenY, clientX });
    const event = new TouchEvent(type, { changedTouches: [finger], cancelable: true });
    button.dispatchEvent(event);
    return event;
  }

  it.each([
    { way: 19, reports: 1 },
    { way: -19, reports: 1 },
    { way: 20, reports: 0 },
  ])('reports a touch that moved $way px $reports times', ({ way, reports }) => {
    // The limit itself counts as a scroll: from 100 to 119 is 19 px and a press, to 120 is 20 px
    // and none. The direction makes no difference.
    touch('touchstart', 100);
    const end = touch('touchend', 100 + way);
    expect(pressed).toHaveBeenCalledTimes(reports);
    // A touch that was reported must not come again as a click. A scroll is left to the browser.
    expect(end.defaultPrevented).toBe(reports === 1);
  });

  it('reports a touch that drifts sideways, but none that is let go beside the button', () => {
    const { left, right } = button.getBoundingClientRect();
    touch('touchstart', 100, left + 5);
    // Sideways, 20 px past the edge is already beside the button. Inside it the finger may drift
    // across the whole width.
    touch('touchend', 100, right + 20);
    expect(pressed).not.toHaveBeenCalled();
    // The touch before was not reported and so started no waiting time, which lets this one count
    // at once.
    touch('touchstart', 100, left + 5);
    touch('touchend', 100, right - 5);
    expect(pressed).toHaveBeenCalledOnce();
  });

  it.each([
    { by: 'mouse', press: () => button.dispatchEvent(new MouseEvent('mouseup')) },
    { by: 'keyboard', press: () => button.click() },
  ])('reports presses by $by once in half a second', ({ press }) => {
    press();
    // At 499 ms the second press is dropped and does not restart the wait, so the third counts at
    // 500 ms after the first.
    vi.advanceTimersByTime(499);
    press();
    expect(pressed).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(1);
    press();
    expect(pressed).toHaveBeenCalledTimes(2);
  });

  it('looks pressed only while it is held, and reports no touch that is broken off', async () => {
    const look = () => button.classList.contains('hbc-button--filled-primary-active');
    touch('touchstart', 0);
    await vi.waitFor(() => expect(look()).toBe(true));
    touch('touchcancel', 0);
    await vi.waitFor(() => expect(look()).toBe(false));
    // The cancel has cleared the starting point, and an end without a start is ignored.
    touch('touchend', 0);
    expect(pressed).not.toHaveBeenCalled();
  });

  it('takes no press while it is disabled', async () => {
    isDisabled.set(true);
    await vi.waitFor(() => expect(button.disabled).toBe(true));
    // A touch may still reach the directive, but the button drops its report while disabled.
    // `click()` does nothing on a disabled button.
    touch('touchstart', 0);
    touch('touchend', 0);
    button.click();
    expect(pressed).not.toHaveBeenCalled();
  });
});
