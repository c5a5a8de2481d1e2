import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { createFakeThing } from './fake-thing';
import { type Item, ItemCategory, ItemStateType } from './item';
import type { DisplayParams } from './item-look';
import { provideThingsData } from './provide-things-data';
import { ThingService } from './thing.service';

const { ILLUMINANCE, SWITCH, TEMPERATURE, TEMPERATURE_SETPOINT, UNKNOWN } = ItemCategory;

function itemOf(category: ItemCategory, state: Partial<Item['state']>): Item {
  const { items } = createFakeThing([[category]]);
  const [item] = Object.values(items);
  return { ...item, state: { ...item.state, ...state } };
}
const celsius = (decimalNumber: unknown) => ({ decimalNumber, unit: 'CELSIUS' });
const lux = (decimalNumber: number) => ({ decimalNumber, unit: 'LUX' });

describe('ThingService', () => {
  let service: ThingService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideThingsData(), provideTranslateService()] });
    TestBed.inject(TranslateService).setTranslation('de', {
      MEASUREMENT_UNIT: { CELSIUS: '°C', LUX: 'lx' },
      'THING-ITEM': { ON: 'An', OFF: 'Aus', RELEASE: 'Losgelassen' },
      NIGHT: 'Nacht',
      MEASUREMENT_SPECTRUM: {
        ILLUMINANCE: { CLOUDY: 'Bewölkt', DAY_LIGHT: 'Tageslicht ({{VALUE}} {{UNIT}})' },
      },
    });
    TestBed.inject(TranslateService).use('de');
    service = TestBed.inject(ThingService);
  });

  it.each<[ItemCategory, Partial<Item['state']>, string, DisplayParams?]>([
    [TEMPERATURE, { value: celsius(21.26) }, '21.3 °C'],
    [TEMPERATURE, { value: celsius(21.26) }, '21 °C', { round: 0 }],
    [TEMPERATURE, { value: celsius(20), targetValue: celsius(21.5) }, '21.5 °C'],
    [TEMPERATURE, { value: celsius('warm') }, '— °C'],
    [TEMPERATURE, { value: null }, '—'],
    [UNKNOWN, { value: { decimalNumber: 7, unit: 'FATHOM' } }, '7'],
    [UNKNOWN, { value: { decimalNumber: 7, unit: { toString: 1 } } }, '7'],
    [SWITCH, { value: true, targetValue: false }, 'Aus'],
    [SWITCH, { value: 'true' }, '—'],
    [ILLUMINANCE, { value: lux(100) }, 'Bewölkt'],
    [ILLUMINANCE, { value: lux(20000) }, 'Tageslicht (20,000 lx)'],
    [ILLUMINANCE, { value: celsius(20) }, '—'],
    [UNKNOWN, { type: ItemStateType.TEXT, value: 'night' }, 'Nacht'],
    [UNKNOWN, { type: ItemStateType.PUSH_RELEASE, value: { pushed: false } }, 'Losgelassen'],
    ['NEW' as ItemCategory, { type: 'NEW' as ItemStateType, value: 1 }, '—'],
  ])('shows %s %o as "%s"', (category, state, text, params) => {
    expect(service.getDisplayValue(itemOf(category, state), params)).toBe(text);
  });

  it.each<[ItemCategory, Partial<Item['state']>, unknown, unknown]>([
    [TEMPERATURE_SETPOINT, { value: celsius(20) }, 21.5, celsius(21.5)],
    [TEMPERATURE_SETPOINT, { value: null }, 21.5, { decimalNumber: 21.5 }],
    [TEMPERATURE_SETPOINT, { value: celsius(20) }, null, undefined],
    [ItemCategory.KEY, {}, true, { pushed: true, pushType: 'UNKNOWN' }],
    [SWITCH, { value: null }, undefined, undefined],
  ])('writes the value of %s %o for the gateway', (category, state, value, expected) => {
    expect(service.createItemValue(itemOf(category, state), value)).toEqual(expected);
  });
});
