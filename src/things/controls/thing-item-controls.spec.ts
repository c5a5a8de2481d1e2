import { inputBinding, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import {
  createFakeThing,
  type Item,
  ItemCategory,
  type Thing,
  ThingStatusDetailInfo,
  ThingStatusValue,
} from '@hb/things/data';
import { ThingItemControlContactComponent } from './sensors/thing-item-control-contact.component';
import { ThingItemControlMotionComponent } from './sensors/thing-item-control-motion.component';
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
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  });

  afterEach(() => vi.useRealTimers());

  const report = (thing: Thing) =>
    TestBed.inject(StoreService).dispatch({ type: 'ADD_THING', payload: thing });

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

  describe('switch', () => {
    const lamp = createFakeThing([[ItemCategory.SWITCH, false]]);
    const toggle = () => page.querySelector('[role=switch]')!;
    const tap = () => {
      toggle().dispatchEvent(new MouseEvent('click'));
      fixture.detectChanges();
    };
    const state = () => `${toggle().ariaChecked} ${toggle().ariaDisabled}`;

    it('switches at once, and again when the device has answered or time is up', () => {
      open(ThingItemControlSwitchComponent, lamp);
      tap();
      expect(state()).toBe('true true');
      tap();
      expect(sent()).toEqual([true]);

      vi.advanceTimersByTime(10_000);
      fixture.detectChanges();
      expect(state()).toBe('true false');
      tap();
      expect(sent()).toEqual([true, false]);

      report(lamp);
      fixture.detectChanges();
      expect(state()).toBe('false false');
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
      expect(state()).toBe('false true');
      expect(sent()).toEqual([]);
    });
  });

  describe('temperature', () => {
    const heating = (setpoint: number, temperature = 20) =>
      createFakeThing([
        [ItemCategory.TEMPERATURE_SETPOINT, setpoint],
        [ItemCategory.TEMPERATURE, temperature],
      ]);
    const celsius = (decimalNumber: number) => ({ decimalNumber, unit: 'CELSIUS' });
    const shown = () => Number(page.querySelector('[role=slider]')?.ariaValueNow);
    const press = (key: string) => {
      page.querySelector('[role=slider]')!.dispatchEvent(new KeyboardEvent('keydown', { key }));
      fixture.detectChanges();
    };

    it.each([
      [21.3, 21.5, 22],
      [30, 28, undefined],
    ])('sends nothing by itself for a setpoint of %d', (setpoint, expected, warmer) => {
      open(ThingItemControlTemperatureComponent, heating(setpoint));
      expect(shown()).toBe(expected);
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual([]);
      press('ArrowUp');
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual(warmer ? [celsius(warmer)] : []);
    });

    it('goes on from what the scale shows', () => {
      open(ThingItemControlTemperatureComponent, heating(30));
      const [colder, warmer] = page.querySelectorAll<HTMLElement>('hbc-button button');
      warmer.click();
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual([]);
      colder.click();
      vi.advanceTimersByTime(1000);
      expect(sent()).toEqual([celsius(27)]);
    });

    it('keeps the chosen value while the device reports others, and sends only the last', () => {
      open(ThingItemControlTemperatureComponent, heating(20));
      press('ArrowUp');
      vi.advanceTimersByTime(700);
      press('ArrowUp');
      report(heating(20, 20.5));
      fixture.detectChanges();
      expect(shown()).toBe(21);
      vi.advanceTimersByTime(700);
      expect(sent()).toEqual([]);
      fixture.destroy();
      expect(sent()).toEqual([celsius(21)]);
      vi.advanceTimersByTime(1000);
      expect(sent()).toHaveLength(1);
    });
  });

  describe('sensors', () => {
    const sensor = (category: ItemCategory, value: boolean, state?: Partial<Item['state']>) => {
      const thing = createFakeThing([[category, value]]);
      const [item] = Object.values(thing.items);
      return { ...thing, items: { [item.uid]: { ...item, state: { ...item.state, ...state } } } };
    };
    const shown = () => [
      page.querySelector('use')!.getAttribute('href'),
      page.querySelector('.base-control__thing-label')?.textContent.trim(),
    ];

    it('tell what they notice', () => {
      open(ThingItemControlContactComponent, sensor(ItemCategory.CONTACT, true));
      expect(shown()).toEqual(['#thing_contact-detector-active', 'THING_ITEM_CONTROL.OPEN']);
      report(sensor(ItemCategory.CONTACT, false));
      fixture.detectChanges();
      expect(shown()).toEqual(['#thing_contact-detector-inactive', 'THING_ITEM_CONTROL.CLOSED']);
    });

    it('tell when something moved last', () => {
      const lastUpdatedValueDate = new Date().toISOString();
      const quiet = sensor(ItemCategory.MOTION, false, { lastUpdatedValueDate });
      open(ThingItemControlMotionComponent, quiet);
      expect(shown()[1]).toMatch(/^THING_ITEM_CONTROL.LAST_ACTIVE_AT:\nToday at \d/);
    });
  });
});
