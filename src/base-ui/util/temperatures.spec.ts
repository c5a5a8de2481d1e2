/*
 * Converts both ways, and expects the value unchanged when the units are equal or one is missing.
 */
import { getTemperatureValueInUnit } from './temperatures';

it.each([
  [68, 'FAHRENHEIT', 'CELSIUS', 20],
  [20, 'CELSIUS', 'FAHRENHEIT', 68],
  [20, 'CELSIUS', 'CELSIUS', 20],
  [20, undefined, 'CELSIUS', 20],
])('turns %d from %s to %s', (value, from, to, expected) => {
  expect(getTemperatureValueInUnit(value, from, to)).toBe(expected);
});
