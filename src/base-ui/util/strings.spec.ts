/*
 * Tables of edge cases for the text helpers, mostly at the limits where a result flips: separators
 * that are absent, lengths just inside and outside a range, and texts that JavaScript converts to
 * numbers in surprising ways.
 */
import * as StringUtils from './strings';

describe('StringUtils', () => {
  it.each([
    ['a/b/c', 'a/b', 'c'],
    ['abc', 'abc', 'abc'],
    ['', '', ''],
  ])('cuts %j at the last separator', (text, before, after) => {
    expect(StringUtils.cutAfterLast(text, '/')).toBe(before);
    expect(StringUtils.cutBeforeLast(text, '/')).toBe(after);
  });

  it.each([
    ['anna.b+home@mail.example.org', true],
    ['anna@localhost', false],
    ['anna@example.c', false],
    ['anna@example.c0m', false],
    ['anna@-example.org', false],
    ["o'neill@example.org", false],
    ['anna@example.org ', false],
  ])('judges the address %j', (address, valid) => {
    expect(StringUtils.isValidEMail(address)).toBe(valid);
  });

  // The lengths are 7, 8, 40 and 41, so both limits are inclusive.
  it.each([
    ['abcdef1', false],
    ['abcdefg1', true],
    [`${'a'.repeat(39)}1`, true],
    [`${'a'.repeat(40)}1`, false],
    ['12345678', false],
    ['abcdefgh', false],
  ])('judges the password %s', (password, valid) => {
    expect(StringUtils.matchesPasswordRules(password)).toBe(valid);
  });

  // The result is as long as the template. Too long a value loses its end, or its start when
  // aligned right: "abcdefg" becomes "cdefg".
  it.each([
    ['ab', false, 'ab...'],
    ['abcdefg', false, 'abcde'],
    ['ab', true, '...ab'],
    ['abcdefg', true, 'cdefg'],
    [undefined, true, '.....'],
  ])('pads %s', (value, alignRight, expected) => {
    expect(StringUtils.pad('.....', value, alignRight)).toBe(expected);
  });

  it.each([
    ['', true],
    [' -1.5e3 ', true],
    ['0x1F', true],
    ['1,5', false],
    ['12px', false],
  ])('tells whether %j is a number', (text, expected) => {
    expect(StringUtils.isNumber(text)).toBe(expected);
  });

  it('fills the tokens that have a value', () => {
    // Inserted values are not searched again, so `{{NEXT}}` yields a literal `{{ID}}`. An empty
    // value leaves its token standing, and `{{a-b}}` is no token because of the hyphen.
    const values = { '{{ID}}': 42, '{{NEXT}}': '{{ID}}', '{{NONE}}': '' };
    const filled = StringUtils.replacePlaceholders('/{{ID}}/{{NEXT}}/{{NONE}}/{{a-b}}', values);
    expect(filled).toBe('/42/{{ID}}/{{NONE}}/{{a-b}}');
  });
});
