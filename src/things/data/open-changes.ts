import { isEqual } from '@hb/base-ui/util';
import { type DecimalValue, type ItemState, ItemStateType, type OpenChange } from './item';
import type { ItemChange, ItemCommand } from './thing-action-creators';

/*
 * Changes on their way. An item shows the newest one as its target. These functions tell what becomes
 * of them when the gateway has news, or when it has none for too long.
 */

export function isChangeOpen(state: ItemState): boolean {
  const { targetValue, value } = state;
  return isChangeNew(state) || (targetValue != null && !isSameValue(targetValue, value));
}

/**
 * Whether this app has sent a change so lately that the device may still be taking it. One back to
 * what was reported last counts as well: the device may have set out.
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

/** An earlier change that is still open shows again. */
export function takeBackChange(state: ItemState, { id }: ItemCommand): ItemState {
  const { openChanges = [] } = state;
  const others = openChanges.filter((change) => change.id !== id);
  return others.length < openChanges.length ? withChanges(state, others) : state;
}

/** A change that nobody contradicts stays open, for sleeping devices take long. */
export function endTimeToAnswer(state: ItemState, command: ItemCommand): ItemState {
  const { openChanges = [], type } = state;
  const index = openChanges.findIndex(({ id }) => id === command.id);
  if (index < 0) return state;
  // A key falls back by itself, and some never report it.
  const { isDoubtful, isKnown } = openChanges[index];
  const isOver = (isDoubtful && !isKnown) || type === ItemStateType.PUSH_RELEASE;
  if (isOver) return takeBackChange(state, command);
  return withChanges(state, openChanges.with(index, { ...openChanges[index], isLate: true }));
}

/** The gateway names the target of every change, also of those that others make. */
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
 * A device reports each of several changes in a row. Screens do not go back to an earlier one while
 * the newest is on its way.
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

/** A list may be older than a change. So one that it does not know stays until its time is over. */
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

/** What another run of the app has sent is now only a target among others. */
export function forgetOpenChanges(state: ItemState): ItemState {
  return state.openChanges ? withChanges(state, changesOf(state)) : state;
}

/** What the gateway is told to know of an item without changes of this app. */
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
  // The target alone tells what the gateway knows.
  if (openChanges.every(({ id }) => id === undefined)) delete changed.openChanges;
  return changed;
}

/** Some gateways add to a number what the app did not send. */
export function isSameValue(a: unknown, b: unknown): boolean {
  return isEqual(plain(a), plain(b));
}

function plain(value: unknown): unknown {
  return (value as DecimalValue | null | undefined)?.decimalNumber ?? value;
}
