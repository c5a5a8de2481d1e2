import { ArrayUtils, isUnsafeKey, valuesOf } from '@hb/base-ui/util';
import type { EntryMap } from '@hb/core/store';
import type { Item, ItemState } from './item';
import { takeLoaded } from './open-changes';
import { type Thing, type ThingStatus, ThingStatusDetailInfo } from './thing';

/** A thing as the gateway sends it, with a list of items that may have no value yet. */
export type SentThing = Omit<Thing, 'items'> & { readonly items?: readonly SentItem[] };
type SentItem = Omit<Item, 'state'> & { readonly state?: Partial<ItemState> };

export function transferToThing({ items = [], ...thing }: SentThing): Thing {
  return { ...thing, items: byUid(items.map(completeState)) };
}

export function transferToThings(things: readonly SentThing[]): EntryMap<Thing> {
  return byUid(things.map(transferToThing));
}

/** An update has all things, but of each only what may have changed. It fails for other things. */
export function mergeThings(
  updates: readonly SentThing[],
  known: EntryMap<Thing>,
): EntryMap<Thing> {
  const [uids, knownUids] = [updates.map(({ uid }) => uid), Object.keys(known)];
  const differences = [
    ...ArrayUtils.difference(uids, knownUids),
    ...ArrayUtils.difference(knownUids, uids),
  ];
  if (differences.length > 0) throw new Error(`The update differs in ${differences.join()}`);
  return byUid(updates.map((update) => mergeThing(known[update.uid], update)));
}

/** The update names every change that is still under way, so what it does not name has ended. */
function mergeThing(known: Thing, { items = [], ...update }: SentThing): Thing {
  const settled = valuesOf(known.items).map((item) => ({
    ...item,
    state: { ...item.state, targetValue: null },
  }));
  const status = known.status && withoutPendingValue(known.status);
  const base = { ...known, ...(status && { status }), items: byUid(settled) };
  const states = items.map((item) => (known.items[item.uid] ? item : completeState(item)));
  return merge(base, { ...update, items: byUid(states) }) as Thing;
}

function withoutPendingValue(status: ThingStatus): ThingStatus {
  const isPending = status.detailInfo === ThingStatusDetailInfo.VALUE_PENDING;
  return isPending ? { ...status, detailInfo: ThingStatusDetailInfo.NONE } : status;
}

/**
 * What the update does not have stays, and so does a record in which nothing has changed. Records in
 * lists find each other by their uids.
 */
function merge(known: unknown, update: unknown): unknown {
  if (isListOfRecords(known) && isListOfRecords(update)) {
    return Object.values(merge(byUid(known), byUid(update)) as object);
  }
  if (!isRecord(known) || !isRecord(update)) return update;
  let merged = known;
  for (const name of Object.keys(update)) {
    const value = merge(known[name], update[name]);
    if (value === known[name] || isUnsafeKey(name)) continue;
    if (merged === known) merged = { ...known };
    merged[name] = value;
  }
  return merged;
}

/** Changes of this app outlive the list that does not know them yet. */
export function keepOpenChanges(loaded: EntryMap<Thing>, known: EntryMap<Thing>): EntryMap<Thing> {
  const things = { ...loaded };
  for (const { uid } of valuesOf(loaded)) {
    for (const { uid: itemUID, state } of valuesOf(known[uid]?.items)) {
      const item = things[uid].items[itemUID];
      if (!item || !state.openChanges) continue;
      const items = {
        ...things[uid].items,
        [itemUID]: { ...item, state: takeLoaded(state, item.state) },
      };
      things[uid] = { ...things[uid], items };
    }
  }
  return things;
}

interface Entry {
  readonly uid: string;
}

export function byUid<T extends Entry>(records: readonly T[]): Record<string, T> {
  return Object.fromEntries(records.map((record) => [record.uid, record]));
}

function completeState({ state, ...item }: SentItem): Item {
  const { value = null, targetValue = null } = state ?? {};
  return { ...item, state: { ...(state as ItemState), value, targetValue } };
}

function isListOfRecords(value: unknown): value is Entry[] {
  return Array.isArray(value) && value.every((element) => isRecord(element) && 'uid' in element);
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
