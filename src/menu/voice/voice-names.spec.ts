/*
 * Runs the format check over a table of names: one blank at the end passes, two in a row fail.
 */
import { isVoiceNameFormatCorrect } from './voice-names';

it.each([
  ['Küche', true],
  ['Büro Licht', true],
  ['12 34', true],
  ['Lampe ', true],
  ['Straße', false],
  ['Lampe-1', false],
  ['Lampe2', false],
  ['Lampe  2', false],
  [' Lampe', false],
  ['', false],
])('takes "%s" as the name of a thing: %s', (name, isCorrect) => {
  expect(isVoiceNameFormatCorrect(name)).toBe(isCorrect);
});
