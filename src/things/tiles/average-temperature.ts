import { TemperatureUnit } from '@hb/base-ui/util';
import { getFreshTemperatures, type Item } from '@hb/things/data';

/**
 * A copy of the last item. Its value is the mean of all recent readings, in degrees Celsius, or
 * none when the item's own reading is too old.
 */
export function averageTemperature(items: readonly Item[], now: number): Item {
  const shown = items[items.length - 1];
  const readings = getFreshTemperatures(items, now);
  const sum = readings.reduce((total, reading) => total + reading, 0);
  const value = {
    decimalNumber: Math.round((sum / readings.length) * 10) / 10,
    unit: TemperatureUnit.CELSIUS,
  };
  const isFresh = getFreshTemperatures([shown], now).length > 0;
  return { ...shown, state: { ...shown.state, value: isFresh ? value : null } };
}
