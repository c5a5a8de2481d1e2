import { ArrayUtils } from '@hb/base-ui/util';
import type { EntryMap } from '@hb/core/store';
import type { Item, ItemState } from './item';
import type { Thing } from './thing';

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

function mergeThing(known: Thing, update: SentThing): Thing {
  // The update names every change that is still under way.
  const items = Object.values(known.items).map((item) => ({
    ...item,
    state: { ...item.state, targetValue: null },
  }));
  return transferToThing(merge({ ...known, items }, update) as SentThing);
}

/** What the update does not have stays. Records in lists find each other by their uids. */
function merge(known: unknown, update: unknown): unknown {
  if (update === undefined) return known;
  if (isListOfRecords(known) && isListOfRecords(update)) {
    const merged = new Map(known.map((record) => [record.uid, record]));
    for (const record of update) {
      merged.set(record.uid, merge(merged.get(record.uid), record) as Entry);
    }
    return [...merged.values()];
  }
  if (!isRecord(known) || !isRecord(update)) return update;
  const fields = Object.entries(update).map(([name, value]) => [name, merge(known[name], value)]);
  return { ...known, ...Object.fromEntries(fields) };
}

interface Entry {
  readonly uid: string;
}

function byUid<T extends Entry>(records: readonly T[]): Record<string, T> {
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
