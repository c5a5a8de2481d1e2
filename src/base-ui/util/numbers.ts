import { DecimalPipe } from '@angular/common';
import { NO_VALUE_PLACEHOLDER } from './values';

/** Writes a number in the way of a locale; `digits` reads "least integer.least fraction-most fraction". */
export interface NumberFormatter {
  transform(value: number, digits: string): string | null;
}

let formatter: NumberFormatter = new DecimalPipe('en');

/** Replaces the formatter of the whole app, when its language is known. */
export function setPipe(pipe: NumberFormatter): void {
  formatter = pipe;
}

/** Rounds to decimal places, halves upwards. `digits` 0.5 rounds to the nearest half. */
export function round(value: number, digits: number): number {
  const factor = digits === 0.5 ? 2 : 10 ** digits;
  return Math.round(value * factor) / factor;
}

export function format(
  value: number | null | undefined,
  maxFractionDigits?: number | null,
  minFractionDigits?: number | null,
  minIntegerDigits?: number | null,
): string | null {
  if (value == null) return null;
  const digits = `${minIntegerDigits ?? 0}.${minFractionDigits ?? 0}-${maxFractionDigits ?? 0}`;
  return formatter.transform(value, digits);
}

/** How the app writes every value, such as "21,5 °C", "1.400 m" or "— °C" for one that is missing. */
export function formatWithUnit(
  value: number | null | undefined,
  unit: string,
  maxFractionDigits = 1,
): string {
  return `${format(value, maxFractionDigits) ?? NO_VALUE_PLACEHOLDER} ${unit}`.trimEnd();
}

export function uuidXdigits(count: number): string {
  const random = crypto.getRandomValues(new Uint8Array(count));
  return Array.from(random, (byte) => (byte % 16).toString(16)).join('');
}

/** `crypto.randomUUID` is missing on pages that are served without encryption in the home's network. */
export function uuidv4(): string {
  const digits = uuidXdigits(32);
  const variant = '89ab'[parseInt(digits[16], 16) % 4];
  return [
    digits.slice(0, 8),
    digits.slice(8, 12),
    `4${digits.slice(13, 16)}`,
    variant + digits.slice(17, 20),
    digits.slice(20),
  ].join('-');
}

/** How many steps the value is away from 0, halves away from 0. */
export function calculateStepsRounded(value: number, stepSize: number): number {
  return Math.sign(value) * Math.round(Math.abs(value) / stepSize);
}

/** The remainder in the range from 0 to n, also for a negative number. */
export function modulo(a: number, n: number): number {
  return ((a % n) + n) % n;
}

export function constrainToRange(value: number, min: number, max: number): number {
  return Math.min(Math.max(value, min), max);
}

export function checkIfValueIsInRange(
  value: number | null | undefined,
  min: number | null | undefined,
  max: number | null | undefined,
): boolean {
  return value != null && min != null && max != null && min <= value && value <= max;
}

export function degreesToRadians(degrees: number): number {
  return (degrees * Math.PI) / 180;
}

export function radiansToDegrees(radians: number): number {
  return (radians * 180) / Math.PI;
}

/** The digit at a position of the decimal text: 2 for the first one of 204. Past the end it is 0. */
export function digitAt(value: number, index: number): number {
  return Number(String(value)[index] ?? 0);
}

/** The elements of `a` that find a partner in `b`, each element of `b` serving once. */
export function intersectionDuplicates<T>(a: readonly T[], b: readonly T[]): T[] {
  const partners = [...b];
  return a.filter((element) => {
    const index = partners.indexOf(element);
    if (index >= 0) partners.splice(index, 1);
    return index >= 0;
  });
}

/** Whether each element of `a`, counting repeats, has a partner of its own in `b`. */
export function isSubset<T>(a: readonly T[], b: readonly T[]): boolean {
  return intersectionDuplicates(a, b).length === a.length;
}

/** The Fibonacci numbers F(from) to F(to). */
export function generateFibonacciRowSubset(from?: number, to?: number): number[] {
  if (from == null || to == null || from >= to) return [];
  const row = [0, 1];
  while (row.length <= to) row.push(row.at(-1)! + row.at(-2)!);
  return row.slice(from, to + 1);
}
