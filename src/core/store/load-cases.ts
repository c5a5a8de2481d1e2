import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import type { Action } from './action';
import type { EntryMap } from './entry-reader';
import { LoadStatus } from './statuses';

/** What the slices of all domains that load a map of entries have in common. */
export interface LoadableState<T> {
  status: LoadStatus;
  /** Whether the gateway has told the entries since the app started. By now they may be old. */
  hasLoaded?: boolean;
  /** The entries by their uids. */
  map: Map<string, T>;
  /** A translation key while the last load from the gateway has failed. */
  requestError?: string | null;
}

interface Creator<P> {
  (payload: P): Action;
  type: string;
  match(action: unknown): action is Action<P>;
}

export interface LoadActions<T> {
  /** Its payload is the body of the request. */
  load: Creator<unknown>;
  loaded: Creator<EntryMap<T>>;
  /** Its payload is the translation key of the error. */
  failed: Creator<string>;
  /** The connection was lost: from now on, the entries may be old. */
  interrupted: Creator<void>;
  readCache: Creator<void>;
  cacheRead: Creator<EntryMap<T>>;
}

/** The loading of a slice, from this phone's copy and from the gateway. */
export function addLoadCases<T, S extends LoadableState<T>>(
  builder: ActionReducerMapBuilder<S>,
  actions: LoadActions<T>,
): ActionReducerMapBuilder<S> {
  const addCase = <P>(creator: Creator<P>, change: (state: LoadableState<T>, payload: P) => void) =>
    builder.addCase<string, Action<P>>(creator.type, (state, { payload }) =>
      change(state as LoadableState<T>, payload),
    );

  addCase(actions.load, (state) => {
    state.status = LoadStatus.Loading;
  });
  addCase(actions.loaded, (state, map) => {
    state.status = LoadStatus.FromGateway;
    state.hasLoaded = true;
    state.map = new Map(Object.entries(map));
    if (state.requestError) state.requestError = null;
  });
  addCase(actions.failed, (state, error) => {
    state.status = LoadStatus.Error;
    state.requestError = error;
  });
  addCase(actions.interrupted, (state) => {
    state.status = LoadStatus.FromCache;
  });
  addCase(actions.readCache, (state) => {
    state.status = LoadStatus.LoadingFromCache;
    state.hasLoaded = false;
  });
  addCase(actions.cacheRead, (state, map) => {
    // The copy is too late when the gateway has answered, or the home was forgotten meanwhile.
    if (state.hasLoaded || state.status === LoadStatus.Uninitialized) return;
    state.map = new Map(Object.entries(map));
    if (state.status !== LoadStatus.Loading) state.status = LoadStatus.FromCache;
  });
  return builder;
}
