/*
 * The tests send raw records through transferToThing, transferToAttribute and mergeThings and
 * compare what comes out. They share one stored thing, which is itself made by transferToThing and
 * which no test changes, so they can run in any order.
 */
import type { Thing } from './thing';
import { mergeThings, transferToAttribute, transferToThing } from './thing-transfer';

type Update = Record<string, unknown>;
/**
 * The uid matters: merge() pairs list entries by it and would otherwise replace the whole list.
 */
const parameter = (uid: string, value: unknown) => ({ uid, value });
const stored: Record<string, Thing> = {
  a: transferToThing({
    uid: 'a',
    label: 'Lampe',
    status: { value: 'ONLINE', detailInfo: 'VALUE_PENDING' },
    thingUIDs: ['x', 'y'],
    configuration: { parameters: [parameter('p', 1), parameter('q', 2)] },
    items: [
      { uid: 'a:s', category: 'SWITCH', state: { value: 0, targetValue: 1 } },
      { uid: 'a:b', category: 'BATTERY', state: { value: 90 } },
    ],
  })!,
};
/**
 * The uid is added because mergeThings throws unless the update has exactly the known things.
 */
const merge = (update: Update) => mergeThings([{ uid: 'a', ...update }], stored)['a'];

it('gives items by uid, each with a value and a target', () => {
  expect(Object.keys(stored['a'].items)).toEqual(['a:s', 'a:b']);
  expect(stored['a'].items['a:b'].state).toEqual({ value: 90, targetValue: null });
  // A finished thing has its items in a record, no longer in a list, and must survive a second
  // reading unchanged.
  expect(transferToThing(stored['a'])).toEqual(stored['a']);
});

// An unfit field is dropped without losing the thing.
it.each<[object, object]>([
  [{ items: null, properties: null, thingUIDs: 3 }, { items: {} }],
  [{ status: { value: 'ONLINE', detailInfo: {} } }, { items: {}, status: { value: 'ONLINE' } }],
  [
    { items: [null, { uid: 'a:x', state: null }], properties: { WAKE_UP: true, VENDOR: {} } },
    {
      items: { 'a:x': { uid: 'a:x', state: { value: null, targetValue: null } } },
      properties: { WAKE_UP: 'true' },
    },
  ],
])('makes the best of %o', (fields, expected) => {
  expect(transferToThing({ uid: 'a', ...fields })).toEqual({ uid: 'a', ...expected });
});

// The items rows need the check for a usable value: completeThing always adds items, so without it
// the value would be {} instead of undefined.
it.each([
  [{ thingUID: 'a', attribute: 'label', value: 'Lampe' }, 'Lampe'],
  [{ thingUID: 'a', attribute: 'label', value: {} }, undefined],
  [{ thingUID: 'a', attribute: 'items', value: 5 }, undefined],
  [{ thingUID: 'a', attribute: 'items' }, undefined],
])('reads the change %o', (change, value) => {
  expect(transferToAttribute(change, '')).toEqual({ ...change, value });
});

// The stored switch goes from 0 to 1. An update without its target ends that change, so {} gives
// value 0 and target null. Uids in thingUIDs are plain strings, so that list is replaced whole.
it.each<[string, Update, object]>([
  [
    'a new value, and keeps the others',
    { items: [{ uid: 'a:s', state: { value: 1 } }] },
    {
      label: 'Lampe',
      items: {
        'a:s': { category: 'SWITCH', state: { value: 1, targetValue: null } },
        'a:b': { state: { value: 90 } },
      },
    },
  ],
  [
    'a change under way, and keeps the value',
    { items: [{ uid: 'a:b', state: { targetValue: 80 } }] },
    { items: { 'a:b': { state: { value: 90, targetValue: 80 } } } },
  ],
  [
    'the end of a change that it does not name',
    {},
    {
      status: { value: 'ONLINE', detailInfo: 'NONE' },
      items: { 'a:s': { state: { value: 0, targetValue: null } } },
    },
  ],
  ['a shorter list', { thingUIDs: ['y'] }, { thingUIDs: ['y'] }],
  [
    'one of the parameters',
    { configuration: { parameters: [parameter('q', 3)] } },
    { configuration: { parameters: [parameter('p', 1), parameter('q', 3)] } },
  ],
])('merges %s', (_name, update, expected) => {
  expect(merge(update)).toMatchObject(expected);
});

it('refuses an update about other things', () => {
  // Unknown uids come first, then the missing ones, hence b before a.
  expect(() => mergeThings([{ uid: 'b' }], stored)).toThrow('b,a');
});
