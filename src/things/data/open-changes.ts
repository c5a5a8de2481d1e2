import { isEqual } from '@hb/base-ui/util';
import { type DecimalValue, type ItemState, ItemStateType, type OpenChange } from './item';
import type { ItemChange, ItemCommand } from './thing-action-creators';

/*
 * Changes that are on their way to a device. An item shows the newest one as its target. These
 * functions tell what becomes of such changes when the gateway has news, or has none for too long.
 */

export function isChangeOpen(state: ItemState): boolean {
  const { targetValue, value } = state;
  return isChangeNew(state) || (targetValue != null && !isSameValue(targetValue, value));
}

/**
 * Whether this app has sent a change so lately that the device may still be taking it. A change
 * back to the reported value counts as well, for the device may have followed the one before.
 */
export function isChangeNew({ openChanges = [], value }: ItemState): boolean {
  const newest = openChanges.at(-1);
  if (!newest || newest.isLate) return false;
  return openChanges.some((change) => !isSameValue(change.value, value));
}

export function sendChange(state: ItemState, { id, value, isHidden }: ItemCommand): ItemState {
  if (isHidden) return state;
  return withChanges(state, [...(state.openChanges ?? changesOf(state)), { id, value }]);
}

/** Removes a change. An earlier one that is still open shows again. */
export function takeBackChange(state: ItemState, { id }: ItemCommand): ItemState {
  const { openChanges = [] } = state;
  const others = openChanges.filter((change) => change.id !== id);
  return others.length < openChanges.length ? withChanges(state, others) : state;
}

/** Ends the time to answer. An uncontradicted change stays open, for sleeping devices take long. */
export function endTimeToAnswer(state: ItemState, command: ItemCommand): ItemState {
  const { openChanges = [], type } = state;
  const index = openChanges.findIndex(({ id }) => id === command.id);
  if (index < 0) return state;
  // The press of a key is over in any case. Some keys never report it.
  const { isDoubtful, isKnown } = openChanges[index];
  const isOver = (isDoubtful && !isKnown) || type === ItemStateType.PUSH_RELEASE;
  if (isOver) return takeBackChange(state, command);
  return withChanges(state, openChanges.with(index, { ...openChanges[index], isLate: true }));
}

/** Takes in the gateway's report of a target, which may be that of somebody else's change. */
export function takeTarget(state: ItemState, { value, ...news }: ItemChange): ItemState {
  const current = withDate(state, news);
  const { openChanges = [] } = state;
  const index = openChanges.findLastIndex((change) => isSameValue(change.value, value));
  if (value == null) return current;
  if (index < 0) return { ...withChanges(current, []), targetValue: value };
  const changes = openChanges.map((change, place) => ({ ...change, isKnown: place === index }));
  return withChanges(current, changes);
}

/**
 * Takes in a value that the device reports. It reports each of several changes in a row, but
 * screens do not go back to an earlier one while the newest is on its way.
 */
export function takeValue(state: ItemState, { value, ...news }: ItemChange): ItemState {
  const current = withDate(state, news);
  if (value == null) return current;
  const { openChanges = [] } = state;
  const newest = openChanges.at(-1);
  const index = openChanges.findLastIndex((change) => isSameValue(change.value, value));
  const isRepeated = newest?.isDoubtful && isSameValue(state.value, value);
  const isOld = index < 0 ? isRepeated : index < openChanges.length - 1;
  const stillOpen = isOld && !newest?.isLate ? doubt(openChanges.slice(index + 1)) : [];
  return withChanges({ ...current, value }, stillOpen);
}

/**
 * Takes in a list of the things. It may be older than a change, so changes that it does not know
 * stay until their time is over.
 */
export function takeLoaded(known: ItemState, loaded: ItemState): ItemState {
  const { openChanges = [] } = known;
  const { targetValue, value } = loaded;
  const isReached = targetValue == null && isSameValue(openChanges.at(-1)?.value, value);
  if (isReached) return withChanges(loaded, []);
  const index = openChanges.findLastIndex((change) => isSameValue(change.value, targetValue));
  return withChanges(loaded, [
    ...(index < 0 ? changesOf(loaded) : [{ ...openChanges[index], isDoubtful: false }]),
    ...doubt(openChanges.slice(index + 1).filter(({ isLate }) => !isLate)),
  ]);
}

/** Drops the changes of a former run of the app. Only the target stays, as if others had set it. */
export function forgetOpenChanges(state: ItemState): ItemState {
  return state.openChanges ? withChanges(state, changesOf(state)) : state;
}

/** The change that a state tells of while this app has sent none: the one to its target. */
function changesOf({ targetValue }: ItemState): OpenChange[] {
  return targetValue == null ? [] : [{ value: targetValue, isLate: true }];
}

function doubt(changes: readonly OpenChange[]): OpenChange[] {
  return changes.map((change) => ({ ...change, isDoubtful: true }));
}

function withDate(state: ItemState, { lastUpdatedValueDate }: Partial<ItemChange>): ItemState {
  return lastUpdatedValueDate ? { ...state, lastUpdatedValueDate } : state;
}

function withChanges(state: ItemState, openChanges: OpenChange[]): ItemState {
  const changed: { -readonly [Field in keyof ItemState]: ItemState[Field] } = {
    ...state,
    openChanges,
    targetValue: openChanges.at(-1)?.value ?? null,
  };
  // Without changes of this app, the target alone says all.
  if (openChanges.every(({ id }) => id === undefined)) delete changed.openChanges;
  return changed;
}

/** Compares only the numbers, for some gateways add fields that the app did not send. */
export function isSameValue(a: unknown, b: unknown): boolean {
  return isEqual(plain(a), plain(b));
}

function plain(value: unknown): unknown {
  return (value as DecimalValue | null | undefined)?.decimalNumber ?? value;
}
