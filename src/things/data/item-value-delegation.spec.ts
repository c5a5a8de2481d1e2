import {
  findItemUIDsLinkedByItemValueDelegators,
  linkToEmitters,
  linkToRecipients,
  repeatChanges,
} from './item-value-delegation';
import { DelegatorRequestType } from './media-types';

const { ADD, CHANGE_RECIPIENTS: CHANGE, REMOVE } = DelegatorRequestType;

const delegators = {
  d1: { uid: 'd1', emitter: 'x', recipients: ['a', 'b'] },
  d2: { uid: 'd2', emitter: 'x', recipients: ['a'] },
  d3: { uid: 'd3', emitter: 'y', recipients: ['a'] },
};

it.each([
  [
    'x',
    ['c'],
    [
      [CHANGE, { uid: 'd1', recipients: ['c'] }],
      [REMOVE, { uid: 'd2' }],
    ],
  ],
  [
    'x',
    [],
    [
      [REMOVE, { uid: 'd1' }],
      [REMOVE, { uid: 'd2' }],
    ],
  ],
  ['z', ['a', 'b'], [[ADD, { emitter: 'z', recipients: ['a', 'b'] }]]],
  ['z', [], []],
])('lets %s send to %o', (emitter, recipients, commands) => {
  expect(linkToRecipients(emitter, recipients, delegators)).toEqual(commands);
});

it.each([
  [
    'a',
    ['x', 'z'],
    [
      [REMOVE, { uid: 'd2' }],
      [REMOVE, { uid: 'd3' }],
      [ADD, { emitter: 'z', recipients: ['a'] }],
    ],
  ],
  [
    'b',
    ['y'],
    [
      [CHANGE, { uid: 'd1', recipients: ['a'] }],
      [CHANGE, { uid: 'd3', recipients: ['a', 'b'] }],
    ],
  ],
  ['b', ['x'], []],
])('lets %s receive from %o', (recipient, emitters, commands) => {
  expect(linkToEmitters(recipient, emitters, delegators)).toEqual(commands);
});

it('finds both ends of the links', () => {
  expect(findItemUIDsLinkedByItemValueDelegators('x', delegators, true)).toEqual(['a', 'b']);
  expect(findItemUIDsLinkedByItemValueDelegators('a', delegators, false)).toEqual(['x', 'y']);
});

it('repeats only what somebody has changed', () => {
  const [seen, chosen] = ['abc', 'bcd'];
  expect(repeatChanges([...'bxa'], [...seen], [...chosen])).toEqual([...'bxd']);
});
