import {
  findItemUIDsLinkedByItemValueDelegators,
  linkToEmitters,
  linkToRecipients,
} from './item-value-delegation';
import {
  itemValueDelegatorAdd as add,
  itemValueDelegatorChangeRecipients as change,
  itemValueDelegatorRemove as remove,
} from './thing-action-creators';

const delegators = {
  d1: { uid: 'd1', emitter: 'x', recipients: ['a', 'b'] },
  d2: { uid: 'd2', emitter: 'x', recipients: ['a'] },
  d3: { uid: 'd3', emitter: 'y', recipients: ['a'] },
};

it.each([
  ['x', ['c'], [change({ uid: 'd1', recipients: ['c'] }), remove({ uid: 'd2' })]],
  ['x', [], [remove({ uid: 'd1' }), remove({ uid: 'd2' })]],
  ['z', ['a', 'b'], [add({ emitter: 'z', recipients: ['a', 'b'] })]],
  ['z', [], []],
])('lets %s send to %o', (emitter, recipients, commands) => {
  expect(linkToRecipients(emitter, recipients, delegators)).toEqual(commands);
});

it.each([
  [
    'a',
    ['x', 'z'],
    [remove({ uid: 'd2' }), remove({ uid: 'd3' }), add({ emitter: 'z', recipients: ['a'] })],
  ],
  [
    'b',
    ['y'],
    [change({ uid: 'd1', recipients: ['a'] }), change({ uid: 'd3', recipients: ['a', 'b'] })],
  ],
  ['b', ['x'], []],
])('lets %s receive from %o', (recipient, emitters, commands) => {
  expect(linkToEmitters(recipient, emitters, delegators)).toEqual(commands);
});

it('finds both ends of the links', () => {
  expect(findItemUIDsLinkedByItemValueDelegators('x', delegators, true)).toEqual(['a', 'b']);
  expect(findItemUIDsLinkedByItemValueDelegators('a', delegators, false)).toEqual(['x', 'y']);
});
