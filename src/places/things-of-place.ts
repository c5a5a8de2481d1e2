import { computed, inject, type Signal, untracked } from '@angular/core';
import { PlaceService } from '@hb/places/data';
import { type Thing, ThingService } from '@hb/things/data';

/**
 * The things in a room. The signal follows which things there are, not what they report, so read
 * only what never changes about them, such as their kind. Call it where `inject()` works.
 */
export function injectThingsOfPlace(placeUID: () => string): Signal<readonly Thing[]> {
  const placeService = inject(PlaceService);
  const thingService = inject(ThingService);
  const uids = computed(() => placeService.place(placeUID())()?.things ?? []);
  return computed(() => {
    thingService.thingUIDs();
    return uids().flatMap((uid) => untracked(() => thingService.getThing(uid)) ?? []);
  });
}
