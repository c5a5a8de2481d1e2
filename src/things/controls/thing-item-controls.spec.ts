/*
 * Tests the controls from the outside: each is opened for a fake thing, taps and keys go in as DOM
 * events, and the checks read the page and the item states that reached the fake backend. `report`
 * puts a thing into the store, as news from the device would. Timers stand still until a test
 * advances them, which makes the time between a choice and its command visible. After a change
 * from outside, `detectChanges` has to run before the page is read.
 */
import { inputBinding, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { FakeCommunicationService } from '@hb/core/backend';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { addScenario } from '@hb/scenarios/data';
import { provideFakeHome } from '@hb/testing';
import {
  createFakeThing,
  type Item,
  ItemCategory,
  type Thing,
  ThingStatusDetailInfo,
  ThingStatusValue,
} from '@hb/things/data';
import { ThingItemControlDimmerComponent } from './dimmer/thing-item-control-dimmer.component';
import { ThingItemControlKeypadComponent } from './keypad/thing-item-control-keypad.component';
import { ThingItemControlContactComponent } from './sensors/thing-item-control-contact.component';
import { ThingItemControlMotionComponent } from './sensors/thing-item-control-motion.component';
import { ThingItemControlSmokeComponent } from './sensors/thing-item-control-smoke.component';
import { ThingItemControlWaterComponent } from './sensors/thing-item-control-water.component';
import { ThingItemControlShutterComponent } from './shutter/thing-item-control-shutter.component';
import { ThingItemControlSirenComponent } from './siren/thing-item-control-siren.component';
import { ThingItemControlSwitchComponent } from './switch/thing-item-control-switch.component';
import { ThingItemControlTemperatureComponent } from './temperature/thing-item-control-temperature.component';

describe('controls of items', () => {
  let backend: FakeCommunicationService;
  let fixture: ComponentFixture<unknown>;
  let page: HTMLElement;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: provideFakeHome(),
    });
    backend = TestBed.inject(FakeCommunicationService);
    // Installed before a control exists, so that its timers land on the fake clock. `Date` is not
    // in the list and stays real, which the motion test relies on.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    TestBed.inject(StoreService).dispatch({
      type: 'SET_SOCKET_CONNECTION_STATUS',
      payload: WebsocketStatus.CONNECTED,
    });
    // Events seem far apart, or a second tap would count as accidental.
    let time = 0;
    // Each read adds 1000 ms, so the distance depends on the reads and not on the fake clock.
    vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => (time += 1000));
  });

  afterEach(() => {
    // The `timeStamp` getter sits on a prototype that all events share, so it has to be restored
    // or it would reach into other tests.
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Serves for the first state and for later ones alike.
  const report = (thing: Thing) =>
    TestBed.inject(StoreService).dispatch({ type: 'ADD_THING', payload: thing });

  // The thing goes into the store first, because the control is given no more than its uid.
  function open(control: Type<unknown>, thing: Thing): void {
    report(thing);
    const bindings = [inputBinding('thingUID', () => thing.uid)];
    fixture = TestBed.createComponent(control, { bindings });
    page = fixture.nativeElement;
    fixture.detectChanges();
  }

  /** What the gateway was told. */
  const sent = () =>
    backend.calls
      .filter(({ call }) => call.includes('itemstate'))
      .map(({ payload }) => (payload as { value: unknown }).value);

  // Leaves out the unit. A boolean that was sent shows up as undefined here and is not skipped.
  const decimals = () => sent().map((value) => (value as { decimalNumber?: number }).decimalNumber);
  // Makes a choice on the slider without sending it; for that a test has to advance the timers or
  // close the control.
  const press = (key: string) => {
    const slider = page.querySelector('[role=slider]')!;
    for (const type of ['keydown', 'keyup']) slider.dispatchEvent(new KeyboardEvent(type, { key }));
    fixture.detectChanges();
  };
  // Without a slider this is NaN, so a missing one cannot pass for position 0.
  const sliderValue = () => Number(page.querySelector('[role=slider]')?.ariaValueNow);
  // Spread over a thing, this makes one that takes no commands for the moment.
  const busy = {
    status: { value: ThingStatusValue.OFFLINE, detailInfo: ThingStatusDetailInfo.BUSY },
  };

  describe('switch', () => {
    const lamp = createFakeThing([[ItemCategory.SWITCH, false]]);
    const toggle = () => page.querySelector('[role=switch]')!;
    const tap = () => {
      toggle().dispatchEvent(new MouseEvent('click'));
      fixture.detectChanges();
    };
    // Reads as checked, then disabled: "true false" is a switch that is on and can be tapped.
    const state = () => `${toggle().ariaChecked} ${toggle().ariaDisabled}`;

    it('switches at once, and again when the device has answered or time is up', () => {
      open(ThingItemControlSwitchComponent, lamp);
      tap();
      // On before the device has answered, but locked, so the next tap must not add a command.
      expect(state()).toBe('true true');
      tap();
      expect(sent()).toEqual([true]);

      // Time runs out without an answer: the lock opens, and the switch stays where the user put
      // it.
      vi.advanceTimersByTime(10_000);
      fixture.detectChanges();
      expect(state()).toBe('true false');
      tap();
      expect(sent()).toEqual([true, false]);

      // The device reports off while the second command waits. That alone frees the switch, with
      // no time passing.
      report(lamp);
      fixture.detectChanges();
      expect(state()).toBe('false false');
    });

    // The dimmer has to pass too, with its level beside the same two switches.
    it.each([
      [ThingItemControlSwitchComponent, []],
      [ThingItemControlDimmerComponent, [[ItemCategory.DIMMER, 40] as const]],
    ])('reaches every switch of the device, one right after the other: %o', (control, others) => {
      const device = createFakeThing([
        [ItemCategory.SWITCH, true],
        [ItemCategory.SWITCH, false],
        ...others,
      ]);
      open(control, device);
      const [light, fan] = page.querySelectorAll('[role=switch]');
      // The number is part of the label only because there are two switches.
      expect(fan.ariaLabel).toMatch(/ 2$/);
      // The last tap meets the light while its first command is still open and is refused. The fan
      // has a lock of its own, so three taps send two values.
      for (const target of [light, fan, light]) {
        target.dispatchEvent(new MouseEvent('click'));
        fixture.detectChanges();
      }
      expect(sent()).toEqual([false, true]);
    });

    it.each([
      ['has no value', createFakeThing([[ItemCategory.SWITCH]])],
      [
        'is busy',
        {
          ...lamp,
          status: { value: ThingStatusValue.OFFLINE, detailInfo: ThingStatusDetailInfo.BUSY },
        },
      ],
    ])('refuses taps while the device %s', (_, thing) => {
      open(ThingItemControlSwitchComponent, thing);
      tap();
      // Both things end up off and locked, one for want of a value and the other because of its
      // status.
      expect(state()).toBe('false true');
      expect(sent()).toEqual([]);
    });
  });

  describe('siren', () => {
    const siren = (isSounding: boolean) => createFakeThing([[ItemCategory.ALARM, isSounding]]);
    const toggle = () => page.querySelector('[role=switch]')!;
    const tap = (times: number) => {
      // The page is redrawn after each tap, so that the next one meets the switch in its new
      // state.
      for (let count = 0; count < times; count++) {
        toggle().dispatchEvent(new MouseEvent('click'));
        fixture.detectChanges();
      }
    };

    it('can be switched off at once, but not on again', () => {
      open(ThingItemControlSirenComponent, siren(false));
      // The first tap sends "on" and the second "off". The third would start the alarm again while
      // an answer is still due, and is refused.
      tap(3);
      expect(sent()).toEqual([true, false]);
      expect(toggle().ariaDisabled).toBe('true');
    });

    it('is told to stop with every tap while it sounds', () => {
      open(ThingItemControlSirenComponent, siren(true));
      tap(2);
      expect(sent()).toEqual([false, false]);
      // Although "off" was sent twice, the switch shows the alarm until the siren itself reports
      // the end.
      expect(toggle().ariaChecked).toBe('true');
      report(siren(false));
      fixture.detectChanges();
      expect(toggle().ariaChecked).toBe('false');
    });
  });

  describe('temperature', () => {
    // The measured temperature is an item of its own, so a test can change it and leave the
    // setpoint alone.
    const heating = (setpoint: number, temperature = 20) =>
      createFakeThing([
        [ItemCategory.TEMPERATURE_SETPOINT, setpoint],
        [ItemCategory.TEMPERATURE, temperature],
      ]);
    const celsius = (decimalNumber: number) => ({ decimalNumber, unit: 'CELSIUS' });

    // The second row lies above the scale: 30 shows as 28, and as there is nothing warmer, no
    // command is expected.
    it.each([
      [21.3, 21.5, 22],
      [30, 28, undefined],
    ])('sends nothing by itself for a setpoint of %d', (setpoint, expected, warmer) => {
      open(ThingItemControlTemperatureComponent, heating(setpoint));
      expect(sliderValue()).toBe(expected);
      // If fitting the value into the scale caused a command, it would have gone out by now.
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual([]);
      // The step starts from the shown 21.5 and leads to 22, not from the reported 21.3.
      press('ArrowUp');
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual(warmer ? [celsius(warmer)] : []);
    });

    it('goes on from what the scale shows, and counts each of several quick taps', () => {
      open(ThingItemControlTemperatureComponent, heating(30));
      const [colder, warmer] = page.querySelectorAll<HTMLElement>(
        'hb-thing-item-control-temperature-button-bar button',
      );
      // The scale shows 28, its upper end, so this tap changes nothing.
      warmer.click();
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual([]);
      // The taps follow each other without a redraw. Each goes on from the choice before it, 28 to
      // 27, 26 and 25, and one command carries the result.
      for (let tap = 0; tap < 3; tap++) colder.click();
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual([celsius(25)]);
    });

    it('counts in Fahrenheit where the device does', () => {
      const thing = heating(70);
      // Takes the first item, which is the setpoint because `heating` lists it first.
      const [[uid, item]] = Object.entries(thing.items);
      const value = { decimalNumber: 70, unit: 'FAHRENHEIT' };
      // The new map holds the setpoint alone, so the measured temperature is gone from this thing.
      const items = { [uid]: { ...item, state: { ...item.state, value } } };
      open(ThingItemControlTemperatureComponent, { ...thing, items });
      expect(sliderValue()).toBe(70);
      // The first button is the minus. Together with the arrow key it leads from 70 to 68, and
      // both steps go out as one command.
      page
        .querySelector<HTMLElement>('hb-thing-item-control-temperature-button-bar button')!
        .click();
      fixture.detectChanges();
      press('ArrowDown');
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual([{ decimalNumber: 68, unit: 'FAHRENHEIT' }]);
    });

    it('keeps the chosen value while the device reports others, and sends only the last', () => {
      open(ThingItemControlTemperatureComponent, heating(20));
      press('ArrowUp');
      // Too short for sending. The next key starts the wait anew, so 1400 ms pass in all without a
      // command.
      vi.advanceTimersByTime(700);
      press('ArrowUp');
      // The setpoint is still 20 in this report, and it must not pull the slider back from the
      // chosen 21.
      report(heating(20, 20.5));
      fixture.detectChanges();
      expect(sliderValue()).toBe(21);
      vi.advanceTimersByTime(700);
      expect(sent()).toEqual([]);
      // Closing the control sends the waiting choice at once.
      fixture.destroy();
      expect(sent()).toEqual([celsius(21)]);
      // A timer left running would send the same value a second time.
      vi.advanceTimersByTime(1000);
      expect(sent()).toHaveLength(1);
    });
  });

  describe('dimmer', () => {
    const lamp = (isOn: boolean, level: number) =>
      createFakeThing([
        [ItemCategory.SWITCH, isOn],
        [ItemCategory.DIMMER, level],
      ]);
    const tap = () => {
      page.querySelector('[role=switch]')!.dispatchEvent(new MouseEvent('click'));
      fixture.detectChanges();
    };
    // Asks the spinner component itself, so the test does not depend on how the sign is drawn.
    const isWaiting = () =>
      fixture.debugElement.query(By.directive(PendingSpinnerComponent)).componentInstance.isShown();

    it('sends the last level, also when the user leaves', () => {
      open(ThingItemControlDimmerComponent, lamp(true, 40));
      press('ArrowUp');
      press('ArrowUp');
      // Both steps fall into one wait, so 40 goes to 50 in a single command.
      vi.advanceTimersByTime(800);
      expect(decimals()).toEqual([50]);
      // Chooses 0, which is still waiting when the control closes and has to be sent all the same.
      press('Home');
      fixture.destroy();
      expect(decimals()).toEqual([50, 0]);
    });

    it.each([
      ['off: the level is dropped', true, [false]],
      ['on: the level does it', false, [{ decimalNumber: 100, unit: 'CELSIUS' }]],
    ])('a tap right after sliding switches %s', (_name, isOn, expected) => {
      open(ThingItemControlDimmerComponent, lamp(isOn, isOn ? 40 : 0));
      // The level of 100 is chosen but not yet sent when the tap comes. A light that is on gets
      // false and the 100 is dropped; one that is off gets the 100 in place of a plain true.
      press('End');
      tap();
      expect(sent()).toEqual(expected);
      // Gives a forgotten timer the chance to send the level after all.
      vi.advanceTimersByTime(800);
      expect(sent()).toEqual(expected);
    });

    it('waits until switch and level agree, but not for ever', () => {
      open(ThingItemControlDimmerComponent, lamp(false, 0));
      expect(isWaiting()).toBe(false);
      tap();
      // The switch has answered but the level is still 0, so the two do not agree yet and the sign
      // keeps turning.
      report(lamp(true, 0));
      fixture.detectChanges();
      expect(isWaiting()).toBe(true);
      report(lamp(true, 60));
      fixture.detectChanges();
      expect(isWaiting()).toBe(false);
      // Switch and level disagree again, but no further report follows. Time alone has to end the
      // waiting.
      report(lamp(true, 0));
      vi.advanceTimersByTime(10_000);
      fixture.detectChanges();
      expect(isWaiting()).toBe(false);
    });

    it('dims a light that has no switch', () => {
      // With no SWITCH item, the level has to go out without one.
      open(ThingItemControlDimmerComponent, createFakeThing([[ItemCategory.DIMMER, 40]]));
      press('End');
      vi.advanceTimersByTime(800);
      expect(decimals()).toEqual([100]);
    });

    it('goes back to the level of a light that takes no command any more', () => {
      open(ThingItemControlDimmerComponent, lamp(true, 40));
      press('End');
      expect(sliderValue()).toBe(100);
      // The light becomes busy after the choice and before the sending, so the choice is given up
      // and the reported 40 comes back.
      report({ ...lamp(true, 40), ...busy });
      vi.advanceTimersByTime(800);
      fixture.detectChanges();
      expect(sliderValue()).toBe(40);
      expect(sent()).toEqual([]);
    });
  });

  describe('shutter', () => {
    // The fraction shows that the position is cut and not rounded: 40.6 has to appear as 40, not
    // 41.
    const shutter = createFakeThing([[ItemCategory.SHUTTER, 40.6]]);

    it('moves to the last position that was chosen', () => {
      open(ThingItemControlShutterComponent, shutter);
      expect(sliderValue()).toBe(40);
      // Two choices within one wait: the 100 is overtaken by the 0 and never sent.
      press('End');
      press('Home');
      vi.advanceTimersByTime(800);
      expect(decimals()).toEqual([0]);
    });

    it('goes back when the shutter takes no command', () => {
      open(ThingItemControlShutterComponent, { ...shutter, ...busy });
      press('End');
      // The slider follows the user even though the shutter is busy, and goes back only once the
      // wait is over.
      expect(sliderValue()).toBe(100);
      vi.advanceTimersByTime(800);
      fixture.detectChanges();
      expect(sliderValue()).toBe(40);
      expect(sent()).toEqual([]);
    });
  });

  it.each([
    ['Home', 0],
    ['End', 100],
  ])('a shutter that may be anywhere can be moved: %s', (key, position) => {
    // The item has no value, so the text begins with a dash. Both ends count as new positions, 0
    // included, which must not be mistaken for "nothing chosen".
    open(ThingItemControlShutterComponent, createFakeThing([[ItemCategory.SHUTTER]]));
    expect(page.querySelector('[role=slider]')!.getAttribute('aria-valuetext')).toMatch(/^—/);
    press(key);
    vi.advanceTimersByTime(800);
    expect(decimals()).toEqual([position]);
  });

  it.each([
    [ItemCategory.DIMMER, ThingItemControlDimmerComponent],
    [ItemCategory.SHUTTER, ThingItemControlShutterComponent],
  ])('%s: turns round on its way', (category, control) => {
    open(control, createFakeThing([[category, 40]]));
    press('End');
    // The first command is out and has no answer yet. These controls do not lock meanwhile, so the
    // opposite end can be chosen and is sent too.
    vi.advanceTimersByTime(800);
    press('Home');
    vi.advanceTimersByTime(800);
    expect(decimals()).toEqual([100, 0]);
  });

  it('sends what is chosen before the phone goes into the pocket', () => {
    open(ThingItemControlShutterComponent, createFakeThing([[ItemCategory.SHUTTER, 40]]));
    press('End');
    // No timer is advanced after the key, so this event alone has to bring the position out.
    document.dispatchEvent(new Event('visibilitychange'));
    expect(decimals()).toEqual([100]);
  });

  describe('keypad', () => {
    // Two keys, one above the other, which the pattern calls a and b.
    const keypad = (): Thing => {
      const thing = createFakeThing(
        [
          [ItemCategory.KEY, false],
          [ItemCategory.KEY, false],
        ],
        {
          properties: {
            KEY_LAYOUT_NUMBER_ROWS: '2',
            KEY_LAYOUT_NUMBER_COLUMNS: '1',
            KEY_LAYOUT_PATTERN: 'a, b',
          },
        },
      );
      // Gives the first item the id a and the second b, to match the pattern. The string has two
      // letters, so a third item would get undefined.
      const items = Object.entries(thing.items).map(([uid, item], index) => [
        uid,
        { ...item, properties: { KEY_ID: 'ab'[index] } },
      ]);
      return { ...thing, items: Object.fromEntries(items) };
    };
    const keys = () => [...page.querySelectorAll('button')];
    const lit = () => keys().map(({ className }) => className.includes('--active'));
    const pressAtDevice = (itemUID: string, pushType: string) => {
      // Comes in as an event of the gateway and not through `report`, because the control listens
      // for key presses and not for changed values.
      backend.event$.next({
        header: {
          contentType: 'application/vnd.hearthbloom.thing.itemstate-value-changed-event-v1+json',
        },
        body: { itemUID, value: { pushed: true, pushType }, targetValue: false },
      });
      fixture.detectChanges();
    };
    const wait = (time: number) => {
      vi.advanceTimersByTime(time);
      fixture.detectChanges();
    };

    beforeEach(() => {
      // Each scenario is started by the first key, so the second one has none and must stay
      // locked.
      const scenario = (uid: string, label: string) => ({
        uid,
        label,
        triggers: [{ configuration: { items: { 'thing:fake:0': null } } }],
      });
      // Added with "Evening" before "alarm", while the list is expected the other way round:
      // sorted by label, with capitals making no difference.
      TestBed.inject(StoreService).dispatch(
        addScenario(scenario('1', 'Evening')),
        addScenario(scenario('2', 'alarm')),
      );
      open(ThingItemControlKeypadComponent, keypad());
    });

    it('names the scenarios of each key, and lets only those with one be pressed', () => {
      const lines = [...page.querySelectorAll('li')].map(({ innerText }) => innerText);
      // Split at white space, so that line breaks within an entry do not matter.
      expect(lines.map((line) => line.split(/\s+/))).toEqual([
        ['1.', 'alarm', 'Evening'],
        ['2.', 'THING_ITEM_CONTROL.KEYPAD.KEY_NOT_CONFIGURED'],
      ]);
      for (const key of keys()) key.click();
      wait(250);
      // Both values come from the first key: the press, and the reset that follows it. The click
      // on the second key sends nothing.
      expect(sent()).toEqual([
        { pushed: true, pushType: 'SHORT' },
        { pushed: false, pushType: 'UNKNOWN' },
      ]);
      expect(keys().map(({ ariaDisabled }) => ariaDisabled)).toEqual(['false', 'true']);
      // A busy thing locks even the key that has scenarios.
      report({ ...keypad(), ...busy });
      fixture.detectChanges();
      expect(keys().map(({ ariaDisabled }) => ariaDisabled)).toEqual(['true', 'true']);
    });

    it('shows presses at the device, but not the echo of one on screen', () => {
      keys()[0].click();
      wait(250);
      // The gateway's report of the click above. The control has noted its own press and uses the
      // note up here, so no key lights up.
      pressAtDevice('thing:fake:0', 'SHORT');
      expect(lit()).toEqual([false, false]);
      pressAtDevice('thing:fake:1', 'DOUBLE');
      // Arrives while the other key is still flashing, and is dropped rather than shown later.
      pressAtDevice('thing:fake:0', 'LONG');
      expect(lit()).toEqual([false, true]);
      // A double press is 200 ms of light, 200 of dark and 200 of light, and each wait ends one of
      // these parts.
      wait(200);
      expect(lit()).toEqual([false, false]);
      wait(200);
      expect(lit()).toEqual([false, true]);
      wait(200);
      // The flashing is over and the note of the click is used up, so this press at the first key
      // shows. It lasts 600 ms: still lit after 599, dark one later.
      pressAtDevice('thing:fake:0', 'LONG');
      wait(599);
      expect(lit()).toEqual([true, false]);
      wait(1);
      expect(lit()).toEqual([false, false]);
    });
  });

  describe('sensors', () => {
    // The last parameter replaces single fields of the item's state, such as the date of the last
    // update.
    const sensor = (
      category: ItemCategory,
      value: boolean | null,
      state?: Partial<Item['state']>,
    ) => {
      const thing = createFakeThing([[category, value]]);
      const [item] = Object.values(thing.items);
      return { ...thing, items: { [item.uid]: { ...item, state: { ...item.state, ...state } } } };
    };
    // The icon is read from the reference to its drawing, so a "#" stands before the id.
    const shown = () => [
      page.querySelector('use')!.getAttribute('href'),
      page.querySelector('.base-control__thing-label')?.textContent.trim(),
    ];

    it('tell what they notice', () => {
      open(ThingItemControlContactComponent, sensor(ItemCategory.CONTACT, true));
      expect(shown()).toEqual(['#thing_contact-detector-active', 'THING_ITEM_CONTROL.OPEN']);
      // The same control has to follow a later report, with icon and text changing together.
      report(sensor(ItemCategory.CONTACT, false));
      fixture.detectChanges();
      expect(shown()).toEqual(['#thing_contact-detector-inactive', 'THING_ITEM_CONTROL.CLOSED']);
    });

    it.each([
      [ItemCategory.CONTACT, ThingItemControlContactComponent],
      [ItemCategory.MOTION, ThingItemControlMotionComponent],
      [ItemCategory.SMOKE, ThingItemControlSmokeComponent],
      [ItemCategory.WATER, ThingItemControlWaterComponent],
    ])('do not say that all is well before they have told anything: %s', (category, control) => {
      open(control, sensor(category, null));
      // Null must lead to the neutral icon and a dash. CLOSED or INACTIVE would claim something
      // that the sensor has not reported.
      expect(shown()).toEqual(['#no-support', '—']);
    });

    it('tell when something moved last', () => {
      // Taken from the real clock, so that the text begins with "Today".
      const lastUpdatedValueDate = new Date().toISOString();
      const quiet = sensor(ItemCategory.MOTION, false, { lastUpdatedValueDate });
      open(ThingItemControlMotionComponent, quiet);
      // The value is false and the time still shows. It depends on when the test runs, so just its
      // first digit is checked.
      expect(shown()[1]).toMatch(/^THING_ITEM_CONTROL.LAST_ACTIVE_AT:\nToday at \d/);
    });
  });
});
