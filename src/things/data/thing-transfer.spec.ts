import { mergeThings, type SentThing, transferToThings } from './thing-transfer';

type Update = Record<string, unknown>;
const parameter = (uid: string, value: unknown) => ({ uid, value });
const stored = transferToThings([
  {
    uid: 'a',
    label: 'Lampe',
    status: { value: 'ONLINE', detailInfo: 'VALUE_PENDING' },
    thingUIDs: ['x', 'y'],
    configuration: { parameters: [parameter('p', 1), parameter('q', 2)] },
    items: [
      { uid: 'a:s', category: 'SWITCH', state: { value: 0, targetValue: 1 } },
      { uid: 'a:b', category: 'BATTERY', state: { value: 90 } },
    ],
  },
] as unknown as SentThing[]);
const merge = (update: Update) => mergeThings([{ uid: 'a', ...update } as SentThing], stored)['a'];

it('gives items by uid, each with a value and a target', () => {
  expect(Object.keys(stored['a'].items)).toEqual(['a:s', 'a:b']);
  expect(stored['a'].items['a:b'].state).toEqual({ value: 90, targetValue: null });
  expect(transferToThings([{ uid: 'b' }])).toEqual({ b: { uid: 'b', items: {} } });
});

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
  expect(() => mergeThings([{ uid: 'b' }], stored)).toThrow('b,a');
});
