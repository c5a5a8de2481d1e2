import { valuesOf } from '@hb/base-ui/util';
import type { EntryMap } from '@hb/core/store';
import type { Place } from './place-action-creators';
import { DEFAULT_PLACE } from './place-constants';

/** The things by the uid of their room, in the order in which the room lists them. */
export function groupThingsByPlace<T>(
  things: EntryMap<T>,
  places: EntryMap<Place>,
): Record<string, T[]> {
  return Object.fromEntries(
    valuesOf(places).map((place) => [
      place.uid,
      (place.things ?? []).map((uid) => things[uid]).filter((thing) => thing !== undefined),
    ]),
  );
}

/** As above, with the things that belong to no room under the default place. */
export function groupAllThingsByPlace<T extends { readonly uid: string }>(
  things: EntryMap<T>,
  places: EntryMap<Place>,
): Record<string, T[]> {
  const placed = new Set(valuesOf(places).flatMap((place) => place.things ?? []));
  return {
    ...groupThingsByPlace(things, places),
    [DEFAULT_PLACE.uid]: valuesOf(things).filter(({ uid }) => !placed.has(uid)),
  };
}
