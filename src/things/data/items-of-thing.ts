import { valuesOf } from '@hb/base-ui/util';
import type { Item, ItemAccessMode } from './item';
import { ItemCategory } from './item';
import type { Thing } from './thing';

/** The thing's items in their order. Without categories or access mode, any will do. */
export function getItemsOfThing(
  thing: Thing | null | undefined,
  categories?: readonly ItemCategory[] | null,
  accessMode?: ItemAccessMode,
): Item[] {
  return valuesOf(thing?.items).filter(
    ({ category, state }) =>
      (!categories || categories.includes(category)) &&
      (!accessMode || state.accessType === accessMode),
  );
}

export function getItemOfThing(...search: Parameters<typeof getItemsOfThing>): Item | undefined {
  return getItemsOfThing(...search)[0];
}

export function thingHasItem(...search: Parameters<typeof getItemsOfThing>): boolean {
  return getItemsOfThing(...search).length > 0;
}

export function containsThingBatteryItem(thing: Thing): boolean {
  return thingHasItem(thing, [ItemCategory.BATTERY]);
}

export function getThingByItemUID(things: readonly Thing[], itemUID: string): Thing | undefined {
  return things.findLast(({ items }) => Object.hasOwn(items, itemUID));
}

/** The things of these items. One with several of the items appears several times. */
export function getThingsByItemUIDs(
  things: readonly Thing[],
  itemUIDs: readonly string[],
): Thing[] {
  return things.flatMap((thing) =>
    valuesOf(thing.items)
      .filter(({ uid }) => itemUIDs.includes(uid))
      .map(() => thing),
  );
}

export function getItemLastUpdatedDate({ state }: Item): Date | null {
  const date = new Date(state.lastUpdatedValueDate ?? NaN);
  return Number.isNaN(date.getTime()) ? null : date;
}
