import { computed, inject, type Signal, untracked } from '@angular/core';
import { type AnalyticsMeasurement, getItemLook, ThingService } from '@hb/things/data';

/** An item whose values can be charted. */
export interface MeasuredItem {
  readonly uid: string;
  readonly thingUID: string;
  readonly measurement: AnalyticsMeasurement;
}

/**
 * All items that can be charted, in the order of the things. It follows which devices there are, not
 * what they report. Call it where `inject()` works.
 */
export function injectMeasuredItems(): Signal<readonly MeasuredItem[]> {
  const thingService = inject(ThingService);
  return computed(() =>
    thingService.thingUIDs().flatMap((thingUID) => {
      const thing = untracked(() => thingService.getThing(thingUID));
      return Object.values(thing?.items ?? {}).flatMap(({ category, uid }) => {
        const measurement = getItemLook(category).analyticsMeasurement;
        return measurement ? [{ uid, thingUID, measurement }] : [];
      });
    }),
  );
}
