import { NumberUtils, TemperatureUnit } from '@hb/base-ui/util';
import { readWholeNumber } from '@hb/things';
import { heatingScales, type Item } from '@hb/things/data';
import type { LevelKind } from './task-editors';

/** The values among which the user chooses one. */
export interface Level {
  readonly min: number;
  readonly max: number;
  readonly step: number;
  /** A translation key. */
  readonly unit: string;
  /** What a wheel offers. */
  readonly options?: readonly string[];
}

const shares: Level = { min: 0, max: 100, step: 5, unit: 'MEASUREMENT_UNIT.PERCENT' };

export const levels: Readonly<Record<LevelKind, Level>> = {
  TEMPERATURE: {
    ...heatingScales[TemperatureUnit.CELSIUS],
    step: 0.5,
    unit: 'MEASUREMENT_UNIT.CELSIUS',
  },
  HUMIDITY: { ...shares, step: 1 },
  DIMMER: shares,
  SHUTTER: shares,
  ENERGY_CURRENT: {
    min: 0,
    max: 1000,
    step: 5,
    unit: 'MEASUREMENT_UNIT.WATT',
    options: [
      ...['0', '5', '10', '15', '20', '25', '30', '35', '40', '45', '50'],
      ...['75', '100', '150', '200', '500', '1000'],
    ],
  },
};

/** For a task that says something else than the wheel offers: then it offers that, too. */
export function addOption(level: Level, value: unknown): Level {
  const { options = [] } = level;
  if (value == null || options.includes(String(value))) return level;
  const sorted = [...options, String(value)].sort((a, b) => Number(a) - Number(b));
  return { ...level, options: sorted };
}

/** Of several shutters, the one that moves in the smallest steps tells what can be set. */
export function getShutterLevel(shutters: readonly Item[]): Level {
  const stepOf = ({ properties }: Item) => readWholeNumber(properties?.VALUE_STEP_SIZE, Infinity);
  const finest = shutters.reduce<Item | undefined>((found, item) => {
    const isFiner = !found || stepOf(found) === Infinity || stepOf(item) < stepOf(found);
    return isFiner ? item : found;
  }, undefined);
  const { VALUE_MINIMUM, VALUE_MAXIMUM, VALUE_STEP_SIZE, VALUE_UNIT } = finest?.properties ?? {};
  return {
    min: readWholeNumber(VALUE_MINIMUM, shares.min),
    max: readWholeNumber(VALUE_MAXIMUM, shares.max),
    step: readWholeNumber(VALUE_STEP_SIZE, shares.step),
    unit: VALUE_UNIT ? `MEASUREMENT_UNIT.${VALUE_UNIT}` : shares.unit,
  };
}

/** The stored value as its control can show it. */
export function fitValue(kind: LevelKind, value: unknown, { min, max }: Level): unknown {
  if (kind === 'ENERGY_CURRENT') return String(value);
  if (value === undefined) return Math.round(max / 2);
  if (typeof value !== 'number') return value;
  const rounded = kind === 'TEMPERATURE' ? NumberUtils.round(value, 0.5) : value;
  return NumberUtils.constrainToRange(rounded, min, max);
}
