import type { Action } from '@hb/core/store';
import { ItemCategory } from './item';
import { createFakeThing } from './fake-thing';
import type { Thing } from './thing';
import * as actions from './thing-action-creators';
import { thingsReducer } from './things.reducer';

const parameter = { uid: '', value: 1, targetValue: null };
const { items, ...rest } = createFakeThing([[ItemCategory.DIMMER, 10]], { uid: 'a:b' });
const item = items['a:b:0'];
const lamp: Thing = {
  ...rest,
  items: {
    'a:b:0': {
      ...item,
      state: { ...item.state, value: 10, targetValue: 50, lastUpdatedValueDate: 'then' },
      configuration: { parameters: [{ ...parameter, uid: 'item-config:k:a:b:0:p' }] },
    },
  },
  configuration: { parameters: [{ ...parameter, uid: 'thing-config:k:a:b:p' }] },
};
const state = thingsReducer(undefined, actions.addThing(lamp));

it.each([
  [
    'a reached value',
    actions.setItemStateValue({ itemUID: 'a:b:0', value: 0, lastUpdatedValueDate: 'now' }),
    { value: 0, targetValue: null, lastUpdatedValueDate: 'now' },
  ],
  [
    'a new target',
    actions.setItemStateTargetValue({ itemUID: 'a:b:0', value: false }),
    { value: 10, targetValue: false, lastUpdatedValueDate: 'then' },
  ],
  [
    'a sign of life without a value',
    actions.setItemStateValue({ itemUID: 'a:b:0', value: null, lastUpdatedValueDate: 'now' }),
    { value: 10, targetValue: 50, lastUpdatedValueDate: 'now' },
  ],
])('stores %s', (_name, action, expected) => {
  const { state: stored } = thingsReducer(state, action).map.get('a:b')!.items['a:b:0'];
  expect(stored).toMatchObject(expected);
});

it.each(['thing-config:k:a:b:p', 'item-config:k:a:b:0:p'])('finds the parameter %s', (uid) => {
  const change = { configurationParameterUID: uid, value: 2, targetValue: 3 };
  const { map } = thingsReducer(state, actions.setConfigurationParameter(change));
  const configurations = [
    map.get('a:b')!.configuration,
    map.get('a:b')!.items['a:b:0'].configuration,
  ];
  expect(configurations.flatMap((configuration) => configuration?.parameters)).toContainEqual({
    uid,
    value: 2,
    targetValue: 3,
  });
});

it.each([
  actions.setItemStateValue({ itemUID: 'x:y:0', value: 1 }),
  actions.setThingAttribute({ thingUID: 'x:y', attribute: 'label', value: 'Lampe' }),
  actions.setConfigurationParameter({
    configurationParameterUID: 'thing-config:a:b:p',
    value: 1,
    targetValue: 1,
  }),
])('makes no partial thing of $type for an unknown one', (action) => {
  expect(thingsReducer(state, action)).toBe(state);
});

it('keeps a deleted thing for the wizard until it starts afresh', () => {
  const deleted = thingsReducer(state, actions.deleteThing('a:b'));
  expect(deleted).toMatchObject({ map: new Map(), bindingState: { removedThing: lamp } });
  expect(thingsReducer(deleted, actions.resetBindingData()).bindingState.removedThing).toBeNull();
});

it('tells when the gateway turns a new name back into the old one', () => {
  const report = (value: string) =>
    actions.setThingAttribute({ thingUID: 'a:b', attribute: 'label', value });
  const send = (label: string) => actions.updateThingLabelInit({ thingUID: 'a:b', label });
  const reduce = (...steps: Action[]) => steps.reduce(thingsReducer, state).refusedLabel;
  const renaming = [send('Flur'), report('Flur'), report('Flur')];
  expect(reduce(...renaming)).toBeNull();
  expect(reduce(...renaming, send('flur'), report('Flur'))).toMatchObject({ label: 'flur' });
});
