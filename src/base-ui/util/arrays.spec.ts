/*
 * Checks the list helpers for their results and for leaving their input alone: the frozen lists
 * would throw if a helper wrote to them.
 */
import * as ArrayUtils from './arrays';

describe('ArrayUtils', () => {
  // No element equals 4, so 20 goes to the end.
  it.each([
    [2, [1, 20, 3]],
    [4, [1, 2, 3, 20]],
  ])('replaces %d or adds the element, in a copy', (wanted, expected) => {
    const list = Object.freeze([1, 2, 3]);
    expect(ArrayUtils.addOrReplaceInArray(list, 20, (n) => n === wanted)).toEqual(expected);
  });

  it('puts an element in and takes it out again', () => {
    const list = ArrayUtils.toggle(Object.freeze(['a', 'b']), 'c');
    expect(list).toEqual(['a', 'b', 'c']);
    expect(ArrayUtils.toggle(list, 'a')).toEqual(['b', 'c']);
  });

  it('compares lists by identity or by key', () => {
    const [a, b] = [{ uid: 'a' }, { uid: 'b' }];
    // The fresh object is identical to neither element, but shares its uid with `a`, which is kept
    // both times.
    expect(ArrayUtils.intersection([a, b, a], [{ uid: 'a' }])).toEqual([]);
    expect(ArrayUtils.intersection([a, b, a], [{ uid: 'a' }], ({ uid }) => uid)).toEqual([a, a]);
    expect(ArrayUtils.difference([a, b], [a])).toEqual([b]);
  });
});
