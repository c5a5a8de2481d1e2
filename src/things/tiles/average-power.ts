import { NumberUtils, TypeUtils } from '@hb/base-ui/util';
import type { DecimalValue, Item } from '@hb/things/data';

/** A copy of the first item, with the mean of what all items consume as its value. */
export function averagePower(items: readonly Item[]): Item {
  const [shown] = items;
  const readings = items
    .map(({ state }) => (state.value as DecimalValue | null)?.decimalNumber)
    .filter(TypeUtils.isNumber);
  if (items.length === 1 || readings.length === 0) return shown;
  const sum = readings.reduce((total, reading) => total + reading, 0);
  const value = { unit: 'WATT', decimalNumber: NumberUtils.round(sum / readings.length, 1) };
  return { ...shown, state: { ...shown.state, value } };
}
