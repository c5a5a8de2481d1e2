/*
 * Each table below feeds rows of arguments and results to one function of the number helpers.
 * `toBe` compares by `Object.is`, so a -0 in place of 0 would fail. The formatting rows rely on
 * the default English formatter, so they hold only while nothing has replaced it through
 * `setPipe`.
 */
import * as NumberUtils from './numbers';

describe('NumberUtils', () => {
  // 1.005 * 100 is slightly below 100.5 in binary, so it rounds to 100 and gives 1. With 0.5 the
  // factor is 2: 7.26 becomes 14.52, then 15, then 7.5.
  it.each([
    [-2.5, 0, -2],
    [1.005, 2, 1],
    [2.24, 0.5, 2],
    [7.26, 0.5, 7.5],
  ])('rounds %d to %d digits', (value, digits, expected) => {
    expect(NumberUtils.round(value, digits)).toBe(expected);
  });

  it.each([
    [1234.5, 2, 1, 0, '1,234.5'],
    [-0.4, 0, 0, 0, '0'],
    [7, undefined, undefined, 2, '07'],
    [null, 1, 1, 1, null],
  ])('formats %d', (value, maxFraction, minFraction, minInteger, expected) => {
    expect(NumberUtils.format(value, maxFraction, minFraction, minInteger)).toBe(expected);
  });

  // The last row has an empty unit, whose separating blank is trimmed away.
  it.each([
    [1400, 'm', '1,400 m'],
    [21.46, '°C', '21.5 °C'],
    [22, '°C', '22 °C'],
    [null, '°C', '— °C'],
    [7, '', '7'],
  ])('writes %d with its unit: %s', (value, unit, expected) => {
    expect(NumberUtils.formatWithUnit(value, unit)).toBe(expected);
  });

  it('makes unique identifiers in the standard form', () => {
    expect(NumberUtils.uuidv4()).toMatch(
      /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
    );
    expect(NumberUtils.uuidXdigits(16)).toMatch(/^[\da-f]{16}$/);
    expect(NumberUtils.uuidv4()).not.toBe(NumberUtils.uuidv4());
  });

  // Index 0 of "-5" is the minus sign, which converts to NaN.
  it.each([
    [404, 0, 4],
    [5, 3, 0],
    [-5, 0, NaN],
  ])('reads a digit of %d', (value, index, expected) => {
    expect(NumberUtils.digitAt(value, index)).toBe(expected);
  });

  // The sign is put back after rounding: `Math.round(-1.5)` alone would give -1.
  it.each([
    [-150, -2],
    [149, 1],
    [0, 0],
  ])('counts the steps of 100 in %d', (value, expected) => {
    expect(NumberUtils.calculateStepsRounded(value, 100)).toBe(expected);
  });

  it('keeps the remainder positive', () => {
    expect(NumberUtils.modulo(-1, 12)).toBe(11);
  });

  // In the first row the only 1 of `b` is used up by the first 1 of `a`.
  it.each([
    [[1, 1], [1, 2], [1], false],
    [[1, 2], [2, 1, 3], [1, 2], true],
  ])('compares %j with %j, counting repeats', (a, b, common, subset) => {
    expect(NumberUtils.intersectionDuplicates(a, b)).toEqual(common);
    expect(NumberUtils.isSubset(a, b)).toBe(subset);
  });

  // Both bounds are positions in the row, not values: 1 to 8 ends with F(8) = 21. Equal bounds
  // give an empty list.
  it.each([
    [1, 8, [1, 1, 2, 3, 5, 8, 13, 21]],
    [0, 1, [0, 1]],
    [3, 3, []],
    [undefined, 3, []],
  ])('lists the Fibonacci numbers %s to %s', (from, to, expected) => {
    expect(NumberUtils.generateFibonacciRowSubset(from, to)).toEqual(expected);
  });
});
