import {
  DateUtils,
  TemperatureUnit,
  TemperatureUtils,
  TIME_UNIT_HOURS,
  TypeUtils,
} from '@hb/base-ui/util';
import type { DecimalValue, Item } from './item';

/** Readings older than this say nothing about the temperature now. */
const HOURS = 6;

/** What the thermometers among the items reported lately, in degrees Celsius. */
export function getFreshTemperatures(items: readonly Item[], now: number): number[] {
  return items.flatMap(({ state }) => {
    const { decimalNumber, unit } = (state.value ?? {}) as Partial<DecimalValue>;
    const isOld = DateUtils.isGivenTimeBeforeAmountOfTime(
      state.lastUpdatedValueDate,
      HOURS,
      TIME_UNIT_HOURS,
      now,
    );
    // `isOld` is null for a reading without a date.
    if (isOld !== false || !TypeUtils.isNumber(decimalNumber)) return [];
    return TemperatureUtils.getTemperatureValueInUnit(decimalNumber, unit, TemperatureUnit.CELSIUS);
  });
}
