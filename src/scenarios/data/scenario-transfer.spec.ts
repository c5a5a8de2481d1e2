/*
 * Pins down the way of a scenario from the gateway into the app and back. Reading joins tasks with
 * the same `webUid` into one, whose `items` map each item to the uid of its former task; sending
 * takes them apart again by that map. The tests also hold that reading twice changes nothing, and
 * that uids survive the round trip.
 */
import type { TaskConfiguration } from './scenario';
import { transferToScenarioDTO } from './scenario-sending';
import { transferToScenarioWebModel } from './scenario-transfer';

const read = (scenario: object) => transferToScenarioWebModel({ uid: 's', ...scenario }, '')!;
/**
 * A task as the gateway keeps it: one `item`, and the step as a string. The `webUid` decides which
 * tasks belong together, so tasks made with the default become one.
 */
const action = (uid: string, configuration: object, webUid = 'w') => ({
  uid,
  category: 'SWITCH',
  configuration,
  properties: { webUid, templateStep: '1' },
});

it('makes one task of those that the gateway keeps for each item', () => {
  const [first, second] = ['a1', 'a2'].map((uid, index) =>
    action(uid, { item: `i${index + 1}`, value: true }),
  );
  // The third task differs in its `webUid` alone, not in its category, and must stay apart for
  // that.
  const scenario = read({ actions: [first, second, action('a3', { item: 'i3' }, 'other')] });
  expect(scenario.actions).toEqual([
    {
      uid: 'a1',
      category: 'SWITCH',
      configuration: { value: true, items: { i1: 'a1', i2: 'a2' } },
      properties: { webUid: 'w', templateStep: 1 },
    },
    expect.objectContaining({ configuration: { items: { i3: 'a3' } } }),
  ]);
  // This phone's copy is in the app's form already.
  expect(transferToScenarioWebModel(scenario, '')).toEqual(scenario);
});

it('remembers the conditions of every trigger that became part of one', () => {
  const trigger = (uid: string, item: string, condition: string) => ({
    ...action(uid, { item }),
    conditions: [action(condition, { item: 'c' }, 'condition')],
  });
  // Only the conditions of the first trigger remain visible. `c2` would be lost if `childMapping`
  // did not note it under `t2`, and sending could not give the second trigger its own condition
  // back.
  const scenario = read({ triggers: [trigger('t1', 'i1', 'c1'), trigger('t2', 'i2', 'c2')] });
  expect(scenario.triggers).toHaveLength(1);
  expect(scenario.triggers![0]).toMatchObject({
    configuration: { items: { i1: 't1', i2: 't2' } },
    conditions: [{ uid: 'c1', configuration: { items: { c: 'c1' } } }],
    properties: {
      childMapping: {
        t1: [{ uid: 'c1' }],
        t2: [{ uid: 'c2' }],
      },
    },
  });
  expect(transferToScenarioWebModel(scenario, '')).toEqual(scenario);
});

// A list belongs to a single task, so both items get the same uid `a`. `hasItemsList` remembers
// this, and sending then makes one list again, not a task for each item.
it.each([
  ['a list of items', { items: ['i1', 'i2'] }, { hasItemsList: true, items: { i1: 'a', i2: 'a' } }],
  ['no items', { at: '08:00' }, { at: '08:00' }],
  ['items that are null', { at: '08:00', items: null }, { at: '08:00' }],
  ['no settings', undefined, {}],
  ['settings of the wrong shape', { days: {}, recipients: [null, 'r'] }, { recipients: ['r'] }],
])('takes a task with %s', (_, configuration, expected) => {
  const { actions } = read({ actions: [{ uid: 'a', configuration }] });
  expect(actions).toEqual([
    { uid: 'a', configuration: expected, properties: { webUid: expect.any(String) } },
  ]);
});

it('knows the tasks of other apps again each time, and so keeps what users change beside them', () => {
  const condition = { uid: 'c', category: 'SWITCH', configuration: { item: 'i' } };
  const triggers = [{ uid: 't', category: 'TIME', configuration: {}, conditions: [condition] }];
  // Two separate readings must agree, ids included. This would fail if a task without a `webUid`
  // got a random one.
  expect(read({ triggers })).toEqual(read({ triggers }));
  const [sent] = transferToScenarioDTO(read({ triggers })).triggers;
  expect(sent).toMatchObject({ uid: 't', conditions: [{ uid: 'c' }] });
});

it('knows a scenario without a template as one of the users own', () => {
  // The gateway has the template among the `properties`, where sending puts it; reading lifts it
  // to the scenario itself.
  expect(read({})).toMatchObject({ label: '', scenarioTemplate: 'CUSTOM', triggers: [] });
  const properties = { scenarioTemplate: 'PANIC' };
  expect(read({ properties }).scenarioTemplate).toBe('PANIC');
});

describe('on its way back', () => {
  // A task in the app's form, with the step as a number. A null uid, of the task or of an item,
  // stands for something that the gateway does not keep yet.
  const task = (uid: string | null, items: object) => ({
    uid,
    category: 'SWITCH',
    configuration: { items, value: true } as TaskConfiguration,
    properties: { webUid: 'w', templateStep: 1 },
  });

  // As long as there is an item, one of them carries the task's own uid `a1`, even if that item is
  // new or had `a2` before.
  it.each([
    ['each item has its task', { i1: 'a1', i2: 'a2' }, { i1: 'a1', i2: 'a2' }],
    ['a new item gets a new one', { i1: 'a1', i3: null }, { i1: 'a1', i3: null }],
    ['of new items, the first takes the first', { i3: null, i4: null }, { i3: 'a1', i4: null }],
    ['the only item takes the first', { i2: 'a2' }, { i2: 'a1' }],
    ['without an item there is none', {}, {}],
  ])('%s', (_, items, expected) => {
    const { actions } = transferToScenarioDTO({ label: '', actions: [task('a1', items)] });
    const uids = actions.map(({ configuration, uid }) => [configuration['item'], uid]);
    expect(Object.fromEntries(uids)).toEqual(expected);
    // Also true for the row without items, where no action is sent at all.
    expect(actions.every(({ properties }) => properties['templateStep'] === '1')).toBe(true);
  });

  it('every trigger has its own conditions, also when they were changed', () => {
    const trigger = {
      ...task('t1', { i1: 't1', i2: 't2', i3: null }),
      conditions: [task('c1', { c: 'c1' }), task(null, { d: null })],
    };
    // Says that `c1` under `t1` and `c2` under `t2` are the same condition. The trigger itself
    // lists only `c1`, so the second one sent finds `c2` here.
    const childMapping = { t1: [{ uid: 'c1' }], t2: [{ uid: 'c2' }] };
    const { triggers } = transferToScenarioDTO({
      label: '',
      triggers: [{ ...trigger, properties: { ...trigger.properties, childMapping } }],
    });
    const conditions = triggers.map((one) => one.conditions!.map(({ uid }) => uid));
    // The added condition on `d` is new under each trigger, hence null throughout. `i3` makes a
    // new trigger, so even the old condition has no uid there.
    expect(conditions).toEqual([
      ['c1', null],
      ['c2', null],
      [null, null],
    ]);
  });
});
