/*
 * Checks which lines the summary has for the subject of a request. Each case adds its answers to
 * the same basic data, fills a fake home with a lamp, a room and a geofence, and compares the
 * contact lines in order. Titles appear as their translation keys.
 */
import { TestBed } from '@angular/core/testing';
import { StoreService } from '@hb/core/store';
import type { SupportData } from '@hb/menu/data';
import { addPlace } from '@hb/places/data';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, ItemCategory, ThingCategory } from '@hb/things/data';
import { SupportSummaryService } from './support-summary.service';

/**
 * The empty and unknown values are there on purpose: none of them may give a line. Of the
 * background, just the user's uuid and customer number remain.
 */
const data: SupportData = {
  subject: '',
  backgroundInformation: {
    customerId: 'HB-1',
    serialNumber: '',
    userUuid: 'u1',
    gatewayUuid: '',
    osVersion: 'unknown',
    mobileDeviceModel: 'unknown',
  },
  contactInformation: { name: 'Anna', email: '' },
};

/**
 * Has a radius, which must not turn up in the line that names the place.
 */
const home = { uid: 'home', label: 'Home', lat: 51, lng: 10, radius: 400 };
/**
 * Holds the lamp by its uid, which is where "(Hall)" comes from.
 */
const hall = { uid: 'hall', label: 'Hall', things: ['thing:fake'] };

// A case has its name, its answers and the lines expected after name and category. The answers
// must begin with category and then subCategory, because the test reads them by position. The
// first case also carries a scenarioUid, which has to be ignored.
it.each<[string, Partial<SupportData>, string[]]>([
  [
    'the device',
    { category: 'APP', subCategory: 'THING', thingUid: 'thing:fake', scenarioUid: 's1' },
    ['THING_UID: thing:fake', 'THING_TITLE: Lamp (Hall)', 'THING_CATEGORY'],
  ],
  [
    'a place by its name alone',
    { category: 'APP', subCategory: 'GEOFENCE', geofenceUid: 'home' },
    ['GEOFENCE_UID: home', 'GEOFENCE_TITLE: Home'],
  ],
  [
    'a device that the app does not know',
    { category: 'APP', subCategory: 'THING', thingUid: '' },
    ['THING_TITLE: SUPPORT.SELECT_THING.OTHER_THING'],
  ],
  [
    'no device that has gone meanwhile',
    { category: 'APP', subCategory: 'THING', thingUid: 'thing:gone' },
    [],
  ],
  [
    'no device that was chosen before the user turned to something else',
    { category: 'CONTRACT', subCategory: 'BILL', thingUid: 'thing:fake' },
    [],
  ],
])('names %s', (_, answers, expected) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const lamp = createFakeThing([[ItemCategory.SWITCH, true]], {
    label: 'Lamp',
    bridge: false,
    category: ThingCategory.POWER_OUTLET,
  });
  TestBed.inject(StoreService).dispatch(addThing(lamp), addPlace(hall), {
    type: 'UPDATE_GEOFENCE',
    payload: home,
  });
  const summary = TestBed.inject(SupportSummaryService).summarize({ ...data, ...answers });
  const lines = summary.contact.map(({ text, title }) => `${title}: ${text}`);
  // Takes the first two answers in the order in which the case lists them.
  const categories = Object.values(answers).slice(0, 2);
  expect(lines.slice(0, 2)).toEqual([
    'SUPPORT.OVERVIEW.NAME_TITLE: Anna',
    `SUPPORT.OVERVIEW.CATEGORY_TITLE: SUPPORT.CATEGORY.${categories[0]} - SUPPORT.SUBCATEGORY.${categories[1]}`,
  ]);
  // The number of lines has to match too, so an empty list means that no subject is named. A line
  // need only contain the expected text, which is why THING_CATEGORY can do without its value.
  expect(lines.slice(2)).toEqual(
    expected.map((line) => expect.stringContaining(`SUPPORT.OVERVIEW.${line}`)),
  );
  // Nobody needs a line that says "unknown".
  expect(summary.background.map(({ text }) => text)).toEqual(['u1', 'HB-1']);
});
