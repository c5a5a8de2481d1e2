/*
 * Checks which text the time picker shows for proper and odd times, and what it reports when its
 * wheels are opened and turned. Reports are written back to the signal that feeds the input, so
 * each one returns to the component as its new time.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MultiWheelHarness } from '../multi-wheel/multi-wheel.harness';
import { SelectTimeComponent } from './select-time.component';

describe('SelectTimeComponent', () => {
  async function show(time: string, minuteStep = 5) {
    const value = signal(time);
    const fixture = TestBed.createComponent(SelectTimeComponent, {
      bindings: [
        inputBinding('time', value),
        inputBinding('minuteStep', () => minuteStep),
        outputBinding<string>('onTimeChange', (change) => value.set(change)),
      ],
    });
    await fixture.whenStable();
    return { fixture, value, wheel: new MultiWheelHarness(fixture.nativeElement) };
  }

  // The right form does not mean a real time: the 75 minutes of 12:75 carry over to 13:00, and
  // hour 30 becomes 00. A step of 0 falls back to 5. 7:30 lacks a digit, so nothing is shown.
  it.each([
    { time: '23:58', shown: '23:58' },
    { time: '12:75', shown: '13:00' },
    { time: '30:15', shown: '00:15' },
    { time: '08:05', minuteStep: 10, shown: '08:05' },
    { time: '18:45', minuteStep: 0, shown: '18:45' },
    { time: '7:30', shown: '' },
  ])('shows $time as $shown', async ({ time, minuteStep, shown }) => {
    const { wheel } = await show(time, minuteStep);
    expect(wheel.text).toBe(shown);
  });

  it('opens at the present time when there is none', async () => {
    // Only `Date` is faked, so timers keep running. In steps of 5, 58 minutes round to 60, which
    // makes 10:00.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 4, 1, 9, 58) });
    const { value, wheel } = await show('');
    wheel.open();
    vi.useRealTimers();
    expect(value()).toBe('10:00');
  });

  it('takes times from the screen, to the minute, and gives it those of the wheels', async () => {
    const { fixture, value, wheel } = await show('07:32');
    value.set('no time');
    await fixture.whenStable();
    expect(wheel.text).toBe('07:32');
    wheel.open();
    expect(value()).toBe('07:32');
    await fixture.whenStable();
    const wheels = [...fixture.nativeElement.querySelectorAll('[role=listbox]')];
    expect(new Set(wheels.map((list) => list.ariaLabel)).size).toBe(2);
    wheel.turn(0, '08');
    wheel.turn(1, '45');
    await expect.poll(value).toBe('08:45');
    expect(wheel.text).toBe('08:45');
    // No step of 5, but still on offer because the time once had it.
    wheel.turn(1, '32');
    await expect.poll(value).toBe('08:32');
  });
});
