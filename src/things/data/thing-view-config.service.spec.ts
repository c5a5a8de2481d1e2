import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { provideComponents, ThingCoinRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { createFakeThing } from './fake-thing';
import { ItemCategory } from './item';
import { provideThingsData } from './provide-things-data';
import {
  type Thing,
  ThingCategory,
  ThingStatusDetailInfo as Detail,
  ThingStatusValue as Value,
} from './thing';
import * as actions from './thing-action-creators';
import { ThingUIStatus } from './thing-ui-status';
import { ThingViewConfigService } from './thing-view-config.service';

class ThingCoinChangeComponent {}
class ThingCoinOfflineComponent {}

describe('ThingViewConfigService', () => {
  let config: ThingViewConfigService;
  const lamp = (fields?: Partial<Thing>) =>
    createFakeThing([[ItemCategory.SWITCH, true]], {
      category: ThingCategory.POWER_OUTLET,
      ...fields,
    });
  const offline = { value: Value.OFFLINE, detailInfo: Detail.COMMUNICATION_ERROR };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideThingsData(),
        provideTranslateService(),
        provideComponents(ThingCoinRegistryService, {
          ThingCoinChangeComponent,
          ThingCoinOfflineComponent,
        }),
      ],
    });
    config = TestBed.inject(ThingViewConfigService);
  });

  it.each([
    [Value.ONLINE, Detail.CONFIGURATION_PENDING, ThingUIStatus.NORMAL, true],
    [Value.ONLINE, Detail.VALUE_PENDING, ThingUIStatus.VALUE_PENDING, true],
    [Value.OFFLINE, Detail.DUTY_CYCLE, ThingUIStatus.BUSY, false],
    [Value.OFFLINE, Detail.NONE, ThingUIStatus.OFFLINE, true],
    [Value.ONLINE, Detail.BRIDGE_MISSING, ThingUIStatus.NOT_AVAILABLE, false],
  ])('%s, %s: %s', (value, detailInfo, status, commandsAllowed) => {
    const thing = lamp({ status: { value, detailInfo } });
    expect(config.getThingUIStatus(thing)).toBe(status);
    expect(config.areThingCommandsAllowed(thing)).toBe(commandsAllowed);
  });

  it('takes things for pending while they load, but not those out of reach', () => {
    const statusOf = (thing: Thing) => [config.getThingUIStatus(thing), config.isPending(thing)];
    const store = TestBed.inject(StoreService);
    store.dispatch(actions.getThingsInit({}));
    expect(statusOf(lamp())).toEqual([ThingUIStatus.VALUE_PENDING, true]);
    expect(statusOf(lamp({ status: offline }))).toEqual([ThingUIStatus.COMMUNICATION_ERROR, false]);
    store.dispatch(actions.getThingsError(''));
    expect(config.isPending(lamp())).toBe(false);
  });

  it('takes a thing for pending while a change of an item is open, also out of reach', () => {
    const isPendingAt = (value: boolean, status = lamp().status) => {
      const thing = lamp({ status });
      const [item] = Object.values(thing.items);
      const state = { ...item.state, value: false, targetValue: value };
      return config.isPending({ ...thing, items: { [item.uid]: { ...item, state } } });
    };
    expect([isPendingAt(true), isPendingAt(true, offline), isPendingAt(false)]).toEqual([
      true,
      true,
      false,
    ]);
  });

  it.each<[string, Partial<Thing>, unknown]>([
    ['one in use', {}, ThingCoinChangeComponent],
    ['one out of reach', { status: offline }, ThingCoinOfflineComponent],
    ['one asleep', { status: offline, properties: { WAKE_UP: 'true' } }, ThingCoinChangeComponent],
    ['one whose coin is missing', { category: ThingCategory.SIREN }, undefined],
  ])('chooses the coin of %s', (_name, fields, component) => {
    expect(config.createThingCoin(lamp(fields)).componentType).toBe(component);
  });
});
