import { NO_VALUE_PLACEHOLDER, NumberUtils } from '@hb/base-ui/util';
import { getFreshTemperatures, getItemsOfThing, ItemCategory, type Thing } from '@hb/things/data';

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
  const values = getFreshTemperatures(items, now);
  if (values.length === 0) return NO_VALUE_PLACEHOLDER;
  const mean = values.reduce((sum, value) => sum + value) / values.length;
  return NumberUtils.calculateStepsRounded(mean, 1);
}
