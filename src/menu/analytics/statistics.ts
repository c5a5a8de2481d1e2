/*
 * Sums up a list of values in four figures and leaves gaps out, so 2, null and 4 average 3.
 */
import type { AnalyticsAggregation } from '@hb/menu/data';

/** Undefined when there is no value. */
export function summarize(
  values: readonly (number | null)[],
): Record<AnalyticsAggregation, number> | undefined {
  const known = values.filter((value) => value !== null);
  // Without values, the minimum would be Infinity and the average NaN.
  if (!known.length) return undefined;
  const total = known.reduce((sum, value) => sum + value, 0);
  return {
    MINIMUM: Math.min(...known),
    MAXIMUM: Math.max(...known),
    AVERAGE: total / known.length,
    TOTAL: total,
  };
}
