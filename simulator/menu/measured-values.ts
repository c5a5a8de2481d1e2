import type { DecimalValue, Item, ItemCategory } from '../home/records';
import { DAY } from '../home/time';

/*
 * Calculates what meters and sensors have measured, in place of stored values. Times are local
 * times treated as UTC, so that every day has 24 hours.
 */

export interface Span {
  readonly from: number;
  readonly to: number;
}

export interface Device {
  readonly item: Item;
  /** The time from the day on which the device was added to its last report. */
  readonly measured: Span;
  readonly isOutdoors: boolean;
}

/** By how much a sensor's value moves with the seasons, from day to day, and in the course of a day. */
const swings: Partial<Record<ItemCategory, Record<'season' | 'weather' | 'hour', number>>> = {
  TEMPERATURE: { season: 1, weather: 0.8, hour: 0.7 },
  HUMIDITY: { season: 4, weather: 5, hour: 3 },
};
const OUTDOORS = 5;

/** What a meter has counted in that time. All of it together is what the meter shows. */
export function count({ item, measured }: Device, span: Span): number {
  return (numberOf(item) * weigh(item, overlap(measured, span))) / weigh(item, measured);
}

/** What a sensor has measured on average in that time. */
export function average({ item, measured, isOutdoors }: Device, span: Span): number {
  const { season, weather, hour } = swings[item.category]!;
  const { from, to } = overlap(measured, span);
  const days: number[] = [];
  for (let day = startOfDay(from); day < to; day += DAY) {
    days.push(season * summer(day) + weather * (chance(item, day) - 0.5));
  }
  // Over a whole day, its hours even each other out.
  const hours = to - from < DAY ? hour * Math.sin(2 * Math.PI * ((from % DAY) / DAY - 0.4)) : 0;
  const change = days.reduce((sum, value) => sum + value, 0) / days.length + hours;
  return numberOf(item) + change * (isOutdoors ? OUTDOORS : 1);
}

export function overlap(a: Span, b: Span): Span {
  return { from: Math.max(a.from, b.from), to: Math.min(a.to, b.to) };
}

/** How much of its work a device does in that time: more in winter, and hardly any at night. */
function weigh(item: Item, { from, to }: Span): number {
  let work = 0;
  for (let day = startOfDay(from); day < to; day += DAY) {
    const share = shareOfDay((to - day) / DAY) - shareOfDay((from - day) / DAY);
    work += share * (0.3 + chance(item, day)) * (1 - 0.3 * summer(day));
  }
  return work;
}

/** How much of a day's work is done at a time from 0 to 1, where it goes on fastest at 4 pm. */
function shareOfDay(time: number): number {
  const passed = Math.min(Math.max(time, 0), 1);
  const wave = (moment: number) => Math.sin(2 * Math.PI * (moment - 1 / 6));
  return passed - (0.95 / (2 * Math.PI)) * (wave(passed) - wave(0));
}

/** 1 in the middle of July, -1 in the middle of January. */
function summer(day: number): number {
  return -Math.cos(2 * Math.PI * (day / DAY / 365.25 - 0.04));
}

/** From 0 to 1, always the same for a device and a day. */
function chance({ uid }: Item, day: number): number {
  const seed = [...uid].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7);
  const number = Math.sin(seed + (day / DAY) * 12.9898) * 43758.5453;
  return number - Math.floor(number);
}

const startOfDay = (time: number) => Math.floor(time / DAY) * DAY;
const numberOf = ({ state }: Item) => (state.value as DecimalValue).decimalNumber;
