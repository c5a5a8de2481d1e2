import { ArrayUtils, isUnsafeKey, Read, valuesOf } from '@hb/base-ui/util';
import type { EntryMap } from '@hb/core/store';
import type { Item, ItemState } from './item';
import { forgetOpenChanges, takeLoaded } from './open-changes';
import { readThing, type SentItem, type SentThing } from './sent-thing';
import { type Thing, type ThingStatus, ThingStatusDetailInfo } from './thing';
import type { AttributeChange } from './thing-action-creators';

/**
 * Makes a thing from the gateway's record, or undefined when that is none. Changes that are on
 * their way to the known thing stay.
 */
export function transferToThing(record: unknown, path = 'thing', known?: Thing): Thing | undefined {
  const sent = readThing(record, path);
  return sent && keepOpenChanges(completeThing(sent), known);
}

/** Makes a change of an attribute. Its value is absent when it does not suit the attribute. */
export function transferToAttribute(record: unknown, path: string): AttributeChange | undefined {
  const { thingUID, attribute, value } = (record ?? {}) as Partial<AttributeChange>;
  if (!attribute || isUnsafeKey(attribute)) return undefined;
  const sent = readThing({ [attribute]: value, uid: thingUID }, path);
  if (!sent) return undefined;
  const isUsable = attribute in sent;
  const name = attribute as keyof Thing;
  return { thingUID: sent.uid, attribute, value: isUsable ? completeThing(sent)[name] : undefined };
}

/**
 * Takes in an update, which has all things, but of each only what may have changed. Fails when the
 * things of the update are not the known ones.
 */
export function mergeThings(records: readonly unknown[], known: EntryMap<Thing>): EntryMap<Thing> {
  const updates = Read.list(readThing)(records, 'things')!;
  const [uids, knownUids] = [updates.map(({ uid }) => uid), Object.keys(known)];
  const differences = [
    ...ArrayUtils.difference(uids, knownUids),
    ...ArrayUtils.difference(knownUids, uids),
  ];
  if (differences.length > 0) throw new Error(`The update differs in ${differences.join()}`);
  return byUid(
    updates.map((update) =>
      keepOpenChanges(mergeThing(known[update.uid], update), known[update.uid]),
    ),
  );
}

/** The update names every change that is still under way, so what it does not name has ended. */
function mergeThing(known: Thing, { items = [], ...update }: SentThing): Thing {
  const settled = valuesOf(known.items).map((item) =>
    item.state.targetValue === null
      ? item
      : { ...item, state: { ...item.state, targetValue: null } },
  );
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
 * Merges an update into a known record. What the update lacks stays. Where nothing has changed, the
 * result is the very same record. In lists, records with the same uid belong together.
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

/** Keeps the changes of this app, for a list of the things may not know them yet. */
function keepOpenChanges(loaded: Thing, known: Thing | undefined): Thing {
  const items = valuesOf(known?.items)
    .filter(({ uid, state }) => state.openChanges && loaded.items[uid])
    .map(({ uid, state }) => ({
      ...loaded.items[uid],
      state: takeLoaded(state, loaded.items[uid].state),
    }));
  return items.length > 0 ? { ...loaded, items: { ...loaded.items, ...byUid(items) } } : loaded;
}

interface Entry {
  readonly uid: string;
}

export function byUid<T extends Entry>(records: readonly T[]): Record<string, T> {
  return Object.fromEntries(records.map((record) => [record.uid, record]));
}

function completeThing({ items = [], ...thing }: SentThing): Thing {
  return { ...thing, items: byUid(items.map(completeState)) };
}

/** Adds what the gateway has left out. Complete items are not copied, so that the start is fast. */
function completeState(sent: SentItem): Item {
  if (isComplete(sent)) return sent;
  const { state, ...item } = sent;
  const { value = null, targetValue = null } = state ?? {};
  const complete = { ...(state as ItemState), value, targetValue };
  return { ...item, state: forgetOpenChanges(complete) };
}

function isComplete(item: SentItem): item is Item {
  const { state } = item;
  return state?.value !== undefined && state.targetValue !== undefined && !state.openChanges;
}

function isListOfRecords(value: unknown): value is Entry[] {
  return Array.isArray(value) && value.every((element) => isRecord(element) && 'uid' in element);
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
