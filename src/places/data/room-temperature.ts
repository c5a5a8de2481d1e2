import { NO_VALUE_PLACEHOLDER, NumberUtils } from '@hb/base-ui/util';

/**
 * The mean of the recent readings of a room, in whole degrees Celsius. A dash when there are none,
 * and null for a room without a thermometer. Takes a list of readings for each thermometer.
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
