import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideComponents, ThingCoinRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import {
  addThing,
  createFakeThing,
  ItemCategory,
  ThingCategory,
  ThingMetaInfoService,
} from '@hb/things/data';
import { thingCoins } from '../coins/thing-coins';
import { ThingListCardComponent } from './thing-list-card.component';

it('follows what is stored for the coin of its thing', async () => {
  TestBed.configureTestingModule({
    providers: [provideFakeHome(), provideComponents(ThingCoinRegistryService, thingCoins)],
  });
  const door = createFakeThing([[ItemCategory.CONTACT, true]], {
    uid: 'thing:door',
    category: ThingCategory.CONTACT_DETECTOR,
  });
  const heating = createFakeThing([[ItemCategory.TEMPERATURE_SETPOINT, 20.5]], {
    uid: 'thing:heating',
    category: ThingCategory.RADIATOR_CONTROL,
  });
  TestBed.inject(StoreService).dispatch(addThing(door), addThing(heating));
  const [doorCard, heatingCard] = [door, heating].map(({ uid }) =>
    TestBed.createComponent(ThingListCardComponent, {
      bindings: [inputBinding('thingUID', () => uid)],
    }),
  );
  const read = async () => {
    await Promise.all([doorCard.whenStable(), heatingCard.whenStable()]);
    return [
      doorCard.nativeElement.querySelector('[class*="-warning"]') !== null,
      heatingCard.nativeElement.querySelector('button').innerText,
    ];
  };
  expect(await read()).toEqual([false, '20.5']);

  const metaInfo = TestBed.inject(ThingMetaInfoService);
  const transformation = { round: 0 };
  void metaInfo.changeMetaInfo(door.uid, { coinConfiguration: { warningOnActive: true } });
  void metaInfo.changeMetaInfo(heating.uid, {
    coinConfiguration: { valueBinding: { primaryValue: { transformation } } },
  });
  expect(await read()).toEqual([true, '21']);
});
