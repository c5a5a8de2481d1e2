import { NO_VALUE_PLACEHOLDER, NumberUtils } from '@hb/base-ui/util';

/**
 * The mean of what a room's thermometers have reported lately, in whole degrees Celsius; a dash when
 * none of them has, and null for a room without any. Each one comes with its readings.
 */
export function aggregateTemperatures(
  thermometers: readonly (readonly number[])[],
): number | typeof NO_VALUE_PLACEHOLDER | null {
  if (thermometers.length === 0) return null;
  const values = thermometers.flat();
  if (values.length === 0) return NO_VALUE_PLACEHOLDER;
  const mean = values.reduce((sum, value) => sum + value) / values.length;
  return NumberUtils.calculateStepsRounded(mean, 1);
}
