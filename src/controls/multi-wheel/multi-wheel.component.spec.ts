/*
 * Drives the wheels by scrolling, tapping, touch and keyboard, and compares two things: the
 * field's text, which follows a turning wheel at once, and the reported selections, which wait for
 * it to rest. Each test starts with an open panel at '10' and 'a' and an emptied list of reports.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { PointerHarness } from '@hb/base-ui/testing';
import { userEvent } from 'vitest/browser';
import { MultiWheelColumn } from './multi-wheel-column';
import { MultiWheelComponent } from './multi-wheel.component';
import { MultiWheelHarness } from './multi-wheel.harness';

describe('MultiWheelComponent', () => {
  const confirmed: string[] = [];
  let fixture: ComponentFixture<MultiWheelComponent>;
  let wheel: MultiWheelHarness;

  beforeEach(async () => {
    confirmed.length = 0;
    const watts = new MultiWheelColumn(['0', '5', '10', '15', '20']);
    watts.select('10');
    // Not among the options, so select ignores it and '10' stays chosen.
    watts.select('11');
    const columns = [watts, new MultiWheelColumn(['a', 'b'])];
    fixture = TestBed.createComponent(MultiWheelComponent, {
      bindings: [
        inputBinding('columns', () => columns),
        inputBinding('separator', () => '-'),
        inputBinding('selectionLabel', () => 'W'),
        outputBinding<MultiWheelColumn>('selectionConfirmed', (column) =>
          confirmed.push(column.selection()),
        ),
      ],
    });
    await fixture.whenStable();
    wheel = new MultiWheelHarness(fixture.nativeElement);
    // Opening reports '10' and then 'a', the start option of the column without a choice. The
    // third report, '10', follows 200 ms after the first wheel has scrolled to row 2, at 128 px.
    // The second wheel already stands at 0 and does not scroll.
    wheel.open();
    await fixture.whenStable();
    // The wheels stand at the selection from the start.
    await expect.poll(() => confirmed).toEqual(['10', 'a', '10']);
    confirmed.length = 0;
  });

  afterEach(() => vi.useRealTimers());

  it('shows what a turning wheel passes, and reports where it rests', async () => {
    // The rest timer now runs out by hand alone, while scroll events stay real. Both turns thus
    // count as one movement with one report, '20'.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    for (const option of ['15', '20']) {
      wheel.turn(0, option);
      await expect.poll(() => wheel.text).toBe(`${option}-a W`);
    }
    expect(confirmed).toEqual([]);
    vi.advanceTimersByTime(200);
    expect(confirmed).toEqual(['20']);
  });

  it('turns to a tapped option, and closes with the chosen one', async () => {
    wheel.tap('20');
    await fixture.whenStable();
    expect(wheel.text).toBe('20-a W');
    // A tap emits before it selects, so the listener still reads '10' here. '20' is reported once
    // the wheel rests.
    expect(confirmed).toEqual(['10']);
    await expect.poll(() => confirmed.at(-1)).toBe('20');
    wheel.tap('20');
    await fixture.whenStable();
    expect(wheel.isOpen).toBe(false);
    expect(document.activeElement).toBe(wheel.field);
  });

  it.each([
    {
      way: 'a finger taps elsewhere',
      leave: () => new PointerHarness(document.body, 'touch').drag(0),
    },
    { way: 'its screen goes', leave: () => fixture.destroy() },
  ])('reports a wheel that still turns when $way', async ({ leave }) => {
    wheel.turn(0, '0');
    // The new text proves that the scroll event has arrived and the rest timer runs. Without that,
    // leaving would have nothing pending to report.
    await expect.poll(() => wheel.text).toBe('0-a W');
    leave();
    // Checked without waiting, because the report must come during the leaving itself, not when
    // the timer ends.
    expect(confirmed).toEqual(['0']);
  });

  it('is turned by keyboard', async () => {
    wheel.field.focus();
    await userEvent.keyboard('{Tab}{ArrowDown}');
    await expect.poll(() => confirmed.at(-1)).toBe('15');
    await userEvent.keyboard('{Escape}');
    await fixture.whenStable();
    expect(wheel.isOpen).toBe(false);
  });
});
