import { DateUtils, TemperatureUnit, TemperatureUtils } from '@hb/base-ui/util';
import type { DecimalValue, Item } from '@hb/things/data';

const FRESH_FOR_HOURS = 6;

/**
 * The last item with the mean of all readings that are still fresh, in degrees Celsius. It has no
 * value when nothing is fresh or its own reading is too old.
 */
export function averageTemperature(items: readonly Item[], now: number): Item | undefined {
  const shown = items.at(-1);
  if (!shown) return undefined;
  const readings = items
    .filter((item) => isOutdated(item, now) === false)
    .map(celsiusOf)
    .filter((reading) => reading !== null);
  const isUsable = readings.length > 0 && celsiusOf(shown) !== null && !isOutdated(shown, now);
  const sum = readings.reduce((total, reading) => total + reading, 0);
  const value = {
    decimalNumber: Math.round((sum / readings.length) * 10) / 10,
    unit: TemperatureUnit.CELSIUS,
  };
  return { ...shown, state: { ...shown.state, value: isUsable ? value : null } };
}

/** Null for a reading without a date. */
function isOutdated({ state }: Item, now: number): boolean | null {
  const { lastUpdatedValueDate } = state;
  return DateUtils.isGivenTimeBeforeAmountOfTime(
    lastUpdatedValueDate,
    FRESH_FOR_HOURS,
    'hours',
    now,
  );
}

function celsiusOf({ state }: Item): number | null {
  const { decimalNumber, unit } = (state.value ?? {}) as Partial<DecimalValue>;
  return typeof decimalNumber === 'number'
    ? TemperatureUtils.getTemperatureValueInUnit(decimalNumber, unit, TemperatureUnit.CELSIUS)
    : null;
}
