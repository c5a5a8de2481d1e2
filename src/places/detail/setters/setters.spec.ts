/*
 * Checks the setters for switches and heatings in a room against a fake backend and a real store.
 * A test writes device reports into the store, opens a setter on the room, taps or presses keys,
 * and moves faked time forward. Then it compares what the page shows with the values that went out
 * as commands. The tests share the backend, the fixture and the page, so a setter has to be open
 * before anything reads the page or waits.
 */
import { inputBinding, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { SliderHarness } from '@hb/controls/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { addPlace } from '@hb/places/data';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, ItemAccessMode, ItemCategory } from '@hb/things/data';
import { PlaceDetailSwitchSetterComponent } from './place-detail-switch-setter.component';
import { PlaceDetailTemperatureSetterComponent } from './place-detail-temperature-setter.component';

const COMMAND = 'application/vnd.hearthbloom.place.place-itemstate-value-change-request-v1+json';

describe('setters of a room', () => {
  let backend: FakeCommunicationService;
  let fixture: ComponentFixture<unknown>;
  let page: HTMLElement;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideFakeHome() });
    backend = TestBed.inject(FakeCommunicationService);
    backend.results[COMMAND] = null;
    // Only these two are faked. Promises and the clock stay real, and the delays of the setters
    // pass in wait().
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  });

  afterEach(() => vi.useRealTimers());

  /** The devices of the room report these values. */
  function report(category: ItemCategory, ...values: (boolean | number | null)[]): void {
    // The position gives the uid, so a later report speaks for the same devices: (true, false)
    // sets thing:0 to true and thing:1 to false.
    const things = values.map((value, index) =>
      createFakeThing([[category, value]], { uid: `thing:${index}` }),
    );
    TestBed.inject(StoreService).dispatch(...things.map(addThing));
    // Tests read the page right after a report, so this has to bring the new values there.
    TestBed.tick();
  }

  function open(setter: Type<unknown>): void {
    // The room names both things even if a test reports one. The row with a single false shows
    // that the absent one does not count.
    const things = ['thing:0', 'thing:1'];
    TestBed.inject(StoreService).dispatch(addPlace({ uid: 'hall', label: 'Flur', things }));
    const bindings = [inputBinding('placeUID', () => 'hall')];
    fixture = TestBed.createComponent(setter, { bindings });
    page = fixture.nativeElement;
    fixture.detectChanges();
  }

  // Timers that fall due within this time run first, then the page is drawn with their effects.
  function wait(time: number): void {
    vi.advanceTimersByTime(time);
    fixture.detectChanges();
  }

  const sent = () =>
    backend.calls
      .filter(({ call }) => call === COMMAND)
      .map(({ payload }) => (payload as { value: unknown }).value);

  describe('switches', () => {
    // A button is found by the end of its text, and state() reads what follows the last dot:
    // 'A.B.ON' would give 'ON' in both.
    const tap = (label: string) => {
      const buttons = [...page.querySelectorAll('button')];
      const button = buttons.find(({ textContent }) => textContent.trim().endsWith(label));
      button!.dispatchEvent(new MouseEvent('click'));
      fixture.detectChanges();
    };
    /** Which of the buttons is filled. */
    const state = () =>
      page.querySelector('.hbc-button--filled-primary')?.textContent.trim().split('.').at(-1) ??
      null;
    // The report comes first, so the setter finds values when it is first drawn.
    const openWith = (...values: boolean[]) => {
      report(ItemCategory.SWITCH, ...values);
      open(PlaceDetailSwitchSetterComponent);
    };

    // The values sit in an array of their own, to arrive as one argument. Devices that differ
    // leave no button filled, hence null.
    it.each([
      [[true, true], 'ON'],
      [[false], 'OFF'],
      [[true, false], null],
    ])('show what is common to %s', (values, expected) => {
      openWith(...values);
      expect(state()).toBe(expected);
    });

    it('send only the last of several taps, and keep it until the devices follow', () => {
      openWith(true, false);
      tap('ON');
      expect(state()).toBe('ON');
      wait(400);
      // The first tap is 400 ms old and still unsent. This one replaces it and starts the delay
      // anew, so a single false goes out within the next 500 ms.
      tap('OFF');
      wait(500);
      expect(sent()).toEqual([false]);
      // One device is still on. Without the pending choice, the mixed values would fill no button.
      report(ItemCategory.SWITCH, true, false);
      expect(state()).toBe('OFF');
      // Now both agree with the choice, which ends it. The next report therefore shows as it is.
      report(ItemCategory.SWITCH, false, false);
      report(ItemCategory.SWITCH, true, true);
      expect(state()).toBe('ON');
    });

    it('return to what is so after a refusal, and when nothing happens', () => {
      openWith(true);
      tap('OFF');
      wait(500);
      expect(state()).toBe('OFF');
      // The command went out, but no device reported a change. After this time the choice is
      // dropped and the last report, true, shows again.
      wait(3000);
      expect(state()).toBe('ON');

      // From here on the command fails, and the old state is back within the same 500 ms, without
      // the long wait.
      backend.refused.add(COMMAND);
      tap('OFF');
      wait(500);
      expect(state()).toBe('ON');
    });

    it('include one that never tells its state', () => {
      const store = TestBed.inject(StoreService);
      const thing = createFakeThing([[ItemCategory.SWITCH]], { uid: 'thing:0' });
      const [item] = Object.values(thing.items);
      // A copy of the item that can be written but not read, so its state stays unknown.
      const silent = { ...item, state: { ...item.state, accessType: ItemAccessMode.WRITE } };
      store.dispatch(addThing({ ...thing, items: { [item.uid]: silent } }));
      open(PlaceDetailSwitchSetterComponent);
      expect(state()).toBeNull();
      tap('ON');
      wait(500);
      // A readable device would have fallen back by now, as in the test before. Here no report can
      // contradict the choice, so ON stays.
      wait(3000);
      expect([state(), sent()]).toEqual(['ON', [true]]);
      // Beside another one, that one's state counts.
      store.dispatch(addThing(createFakeThing([[ItemCategory.SWITCH, false]], { uid: 'thing:1' })));
      // The store was written without report(), so the page has to be drawn by hand.
      fixture.detectChanges();
      expect(state()).toBe('OFF');
    });

    it('send what was chosen just before the page closes', () => {
      openWith(true);
      tap('OFF');
      // No time has passed since the tap, so closing itself has to send the waiting value.
      fixture.destroy();
      expect(sent()).toEqual([false]);
    });
  });

  describe('heatings', () => {
    // Takes the part before the first space, which leaves the number without its unit.
    const text = () => page.querySelector('.setter__value')!.textContent.trim().split(' ')[0];
    const warning = () => page.querySelector('.setter__warning') !== null;
    const openWith = (...values: (number | null)[]) => {
      report(ItemCategory.TEMPERATURE_SETPOINT, ...values);
      open(PlaceDetailTemperatureSetterComponent);
    };

    // The mean of 20 and 21 is 20.5. An unknown value is left out rather than counted as 0, and a
    // dash stands for no value at all.
    it.each([
      [[20, 21], '20.5'],
      [[20, null], '20'],
      [[null], '—'],
    ])('show the mean of what is known of %s', (values, expected) => {
      openWith(...values);
      expect(text()).toBe(expected);
    });

    it('count in degrees Celsius, and take what is nearest to it', () => {
      const [item] = Object.values(createFakeThing([[ItemCategory.TEMPERATURE_SETPOINT]]).items);
      // Builds the report by hand, because the value needs a unit of its own. The rest of the
      // state is kept.
      const reportFahrenheit = (decimalNumber: number) => {
        const state = { ...item.state, value: { decimalNumber, unit: 'FAHRENHEIT' } };
        const thing = createFakeThing([], { uid: 'thing:0' });
        const items = { 'thing:0:0': { ...item, uid: 'thing:0:0', state } };
        TestBed.inject(StoreService).dispatch(addThing({ ...thing, items }));
        fixture?.detectChanges();
      };
      open(PlaceDetailTemperatureSetterComponent);
      reportFahrenheit(70);
      expect(text()).toBe('21.1');
      // 70 °F are 21.11 °C. One key press leads to 21.5, a multiple of the 0.5 step, and not to
      // 21.6.
      new SliderHarness(page.querySelector('[role=slider]')!).press('ArrowRight');
      wait(1000);
      expect(sent()).toEqual([{ decimalNumber: 21.5, unit: 'CELSIUS' }]);
      // 21.5 °C would be 70.7 °F, and 71 is the nearest whole degree. The device's 21.67 °C thus
      // counts as taken: its own value shows, without a warning.
      reportFahrenheit(71);
      wait(3000);
      expect([text(), warning()]).toEqual(['21.7', false]);
    });

    it('give way to what somebody else sets', () => {
      openWith(20, 20);
      const slider = new SliderHarness(page.querySelector('[role=slider]')!);
      slider.press('ArrowRight');
      wait(1000);
      report(ItemCategory.TEMPERATURE_SETPOINT, 20.5, 20);
      wait(3000);
      // The reports have a mean of 20.25, so 20.5 is still the choice, with a warning for the
      // second device.
      expect([text(), warning()]).toEqual(['20.5', true]);
      // The first device had taken 20.5 and now leaves it again. That ends the choice, and the
      // reports count.
      report(ItemCategory.TEMPERATURE_SETPOINT, 20, 20);
      expect([text(), warning()]).toEqual(['20', false]);
    });

    it('warn as long as one of them has not taken the temperature', () => {
      openWith(20, 20);
      const slider = new SliderHarness(page.querySelector('[role=slider]')!);
      slider.press('ArrowRight');
      // Two presses without a pause make one command with the final value, 21.
      slider.press('ArrowRight');
      fixture.detectChanges();
      expect(text()).toBe('21');
      wait(1000);
      expect(sent()).toEqual([{ decimalNumber: 21, unit: 'CELSIUS' }]);
      report(ItemCategory.TEMPERATURE_SETPOINT, 21, 20);
      // The second device still has time to follow, so there is no warning until the next wait is
      // over.
      expect([text(), warning()]).toEqual(['21', false]);
      wait(3000);
      expect([text(), warning()]).toEqual(['21', true]);
      report(ItemCategory.TEMPERATURE_SETPOINT, 21, 21);
      // Both had reached 21, so the choice is done and this change shows without a warning.
      report(ItemCategory.TEMPERATURE_SETPOINT, 18, 18);
      expect([text(), warning()]).toEqual(['18', false]);
    });
  });
});
