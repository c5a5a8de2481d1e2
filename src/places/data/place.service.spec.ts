import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { createFakeThing } from '@hb/things/data';
import * as actions from './place-action-creators';
import { PlaceMetaInfoService } from './place-meta-info.service';
import { PlaceService } from './place.service';
import { aggregateTemperatures } from './room-temperature';
import { groupAllThingsByPlace } from './things-by-place';

const kitchen = { uid: 'p1', label: 'Küche', things: ['c', 'a'] };
const hall = { uid: 'p2', label: 'Flur', things: ['c'] };

it('follows the room of a thing and its colour', () => {
  TestBed.configureTestingModule({
    providers: [provideFakeHome()],
  });
  const service = TestBed.inject(PlaceService);
  const store = TestBed.inject(StoreService);
  const room = computed(() => {
    const place = service.findPlaceForThing('c');
    return [place.label, service.getColorOfPlace(place.uid)];
  });
  // Before the first answer of the gateway, a phone has an empty copy.
  store.dispatch(actions.getCachedPlaces(), actions.getCachedPlacesFinished({}));
  expect(room()).toEqual(['', 'room-lightgray']);
  store.dispatch(actions.getPlacesAfter({}));
  expect(room()).toEqual(['PLACE.DEFAULT_PLACE', 'room-lightgray']);
  TestBed.inject(TranslateService).setTranslation('de', { PLACE: { DEFAULT_PLACE: 'Ohne Raum' } });
  TestBed.inject(TranslateService).use('de');
  expect(room()).toEqual(['Ohne Raum', 'room-lightgray']);

  store.dispatch(actions.addPlace(kitchen), actions.addPlace(hall));
  void TestBed.inject(PlaceMetaInfoService).changeMetaInfo('p1', { color: 'room-red' });
  expect(room()).toEqual(['Küche', 'room-red']);
});

it('forgets the look of a removed room', () => {
  TestBed.configureTestingModule({ providers: provideFakeHome() });
  const metaInfoService = TestBed.inject(PlaceMetaInfoService);
  void metaInfoService.changeMetaInfo('p1', { color: 'room-red' });
  TestBed.inject(StoreService).dispatch(actions.addPlace(kitchen), actions.deletePlace('p1'));
  expect(metaInfoService.metaInfoMap()).toEqual({});
});

it('groups things by their rooms, in the order of the room', () => {
  const [a, b, c] = ['a', 'b', 'c'].map((uid) => createFakeThing([], { uid }));
  expect(groupAllThingsByPlace({ a, b, c }, { p1: kitchen })).toEqual({
    p1: [c, a],
    'default-place': [b],
  });
});

it.each([
  [[[20], [21]], 21],
  [[[20, 20], [21]], 20],
  [[[-0.5]], -1],
  [[[20], []], 20],
  [[[], []], '—'],
  [[], null],
])('takes the mean temperature of a room (%#)', (thermometers, expected) => {
  expect(aggregateTemperatures(thermometers)).toBe(expected);
});
