import {
  DateUtils,
  NO_VALUE_PLACEHOLDER,
  NumberUtils,
  TemperatureUnit,
  TemperatureUtils,
  TIME_UNIT_HOURS,
  TypeUtils,
} from '@hb/base-ui/util';
import { type DecimalValue, getItemsOfThing, ItemCategory, type Thing } from '@hb/things/data';

/** Older readings say nothing about now. */
const HOURS = 6;

/**
 * The mean of what a room's thermometers report, in whole degrees Celsius; a dash when none has
 * reported lately, and null for a room without any. A `computed` passes its clock signal as `now`.
 */
export function aggregateTemperatures(
  things: readonly Thing[],
  now = Date.now(),
): number | typeof NO_VALUE_PLACEHOLDER | null {
  const items = things.flatMap((thing) => getItemsOfThing(thing, [ItemCategory.TEMPERATURE]));
  if (items.length === 0) return null;
  const values = items
    .filter(({ state }) => {
      const isOld = DateUtils.isGivenTimeBeforeAmountOfTime(
        state.lastUpdatedValueDate,
        HOURS,
        TIME_UNIT_HOURS,
        now,
      );
      return isOld === false;
    })
    .map(({ state }) => toCelsius(state.value as DecimalValue | null))
    .filter(TypeUtils.isNumber);
  if (values.length === 0) return NO_VALUE_PLACEHOLDER;
  const mean = values.reduce((sum, value) => sum + value) / values.length;
  return NumberUtils.calculateStepsRounded(mean, 1);
}

function toCelsius(value: DecimalValue | null): number | undefined {
  const { decimalNumber, unit } = value ?? {};
  return decimalNumber == null
    ? undefined
    : TemperatureUtils.getTemperatureValueInUnit(decimalNumber, unit, TemperatureUnit.CELSIUS);
}
