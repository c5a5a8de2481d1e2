/*
 * Checks the merge by its result and by identity, since callers can tell from an unchanged
 * reference that nothing changed.
 */
import { deepPropertyUpdate } from './deep-property-update';

describe('deepPropertyUpdate', () => {
  // The excluded path is shortened to "base64" on the way into `image`, so the id changes while
  // the old picture stays. A shorter list overwrites only the positions it has.
  it.each<[unknown, unknown, string[], unknown]>([
    [undefined, { a: 1 }, [], { a: 1 }],
    [{ a: 1, b: { c: 1 } }, { a: 2, b: { d: 3 }, e: 4 }, [], { a: 2, b: { c: 1, d: 3 }, e: 4 }],
    [
      { image: { id: 1, base64: 'x' } },
      { image: { id: 2, base64: null } },
      ['image.base64'],
      { image: { id: 2, base64: 'x' } },
    ],
    [{ image: null }, { image: { id: 1 } }, [], { image: { id: 1 } }],
    [[1, 2, 3], [5], [], [5, 2, 3]],
    [{ value: 5 }, { value: { warm: 1 } }, [], { value: { warm: 1 } }],
  ])('merges %j with %j', (target, source, excluded, expected) => {
    expect(deepPropertyUpdate(target, source, excluded)).toEqual(expected);
  });

  it('leaves the target alone and shares what did not change', () => {
    const target = Object.freeze({ image: Object.freeze({ id: 1 }), label: 'Lamp' });
    const renamed = deepPropertyUpdate(target, { image: { id: 1 }, label: 'Desk' });
    expect(renamed.image).toBe(target.image);
    // The label is back and the image is shared, so no change is left and the target itself
    // returns.
    expect(deepPropertyUpdate(target, { ...renamed, label: 'Lamp' })).toBe(target);
  });

  it('never reaches into a prototype', () => {
    // Unlike an object literal, JSON.parse makes `__proto__` an own field, which the merge then
    // meets as a key.
    const source = JSON.parse('{"__proto__": {"admin": 1}, "constructor": {"admin": 1}}');
    expect(deepPropertyUpdate({}, source)).toEqual({});
    expect(Object.hasOwn(Object.prototype, 'admin')).toBe(false);
  });
});
