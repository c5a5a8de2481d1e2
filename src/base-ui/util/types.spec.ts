/*
 * Holds the null and undefined rules of the helpers in place with tables: each row gives a value
 * and the answers of two related functions, so that the place where they differ shows.
 */
import * as TypeUtils from './types';

describe('TypeUtils', () => {
  it.each<[unknown, string[], boolean, boolean]>([
    [undefined, [], false, false],
    [null, [], true, false],
    [null, ['a'], false, false],
    [{ a: null }, ['a'], true, false],
    [{ a: null }, ['a', 'b'], false, false],
    [{ a: { b: 0 } }, ['a', 'b'], true, true],
    [{ a: ['x'] }, ['a', 'length'], true, true],
  ])('follows a path: %j %j', (value, path, defined, definedAndNotNull) => {
    // For `{ a: null }` and the path `a` the walk ends on null: defined, yet not usable. One key
    // further, it yields undefined, and both answers are false.
    expect(TypeUtils.isDefinedStructure(value, ...path)).toBe(defined);
    expect(TypeUtils.isDefinedAndNotNullStructure(value, ...path)).toBe(definedAndNotNull);
  });

  it.each([
    [null, false, false],
    [{}, true, false],
    [[], true, false],
    [[0], false, true],
  ])('tells an empty object: %j', (value, empty, filled) => {
    expect(TypeUtils.isEmptyObject(value)).toBe(empty);
    expect(TypeUtils.isObjectWithProperties(value)).toBe(filled);
  });

  it('finds the first value that is there', () => {
    // Zero is a value, so the search stops there and never gets to 5.
    expect(TypeUtils.getFirstDefinedValue(null, undefined, 0, 5)).toBe(0);
    expect(TypeUtils.getFirstDefinedValue(null, undefined)).toBeNull();
  });
});
