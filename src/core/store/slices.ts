import { InjectionToken, type Provider } from '@angular/core';
import { combineReducers, createNextState, type Reducer } from '@reduxjs/toolkit';
import { enableMapSet } from 'immer';
import { Logger, LogLevel } from '@hb/base-ui/util';
import type { Action } from './action';
import { appReducer } from './app.reducer';
import type { AppState } from './app-state';
import { changeAtOnce, resetHome, resetState } from './root-action-creators';
import { tabbarReducer, type TabbarState } from './tabbar.reducer';

// Copying a map takes a tenth of the time that a record of thousands of entries takes.
enableMapSet();

/** Core's own slices, and those that the domains add. */
export interface RootState {
  readonly app: AppState;
  readonly tabbar: TabbarState;
  readonly [domain: string]: unknown;
}

export type Selector<T> = (state: RootState) => T;

interface DomainSlice {
  readonly name: string;
  readonly reducer: Reducer;
}

export const DOMAIN_SLICES = new InjectionToken<readonly DomainSlice[]>('domain slices', {
  providedIn: 'root',
  factory: () => [],
});

export function provideDomainSlice<S>(name: string, reducer: Reducer<S>): Provider {
  return { provide: DOMAIN_SLICES, multi: true, useValue: { name, reducer } };
}

/** Gives a domain's slice its type: `const selectThings = sliceSelector<ThingsState>('things')`. */
export function sliceSelector<S>(name: string): Selector<S> {
  return (state) => state[name] as S;
}

export function createRootReducer(domains: readonly DomainSlice[]): Reducer<RootState> {
  const reduceSlices = combineReducers({
    app: atOnce(tolerant(appReducer)),
    ...Object.fromEntries(domains.map(({ name, reducer }) => [name, atOnce(tolerant(reducer))])),
    tabbar: atOnce(tabbarReducer),
  }) as unknown as Reducer<RootState, Action, Partial<RootState>>;

  return function reduce(state: RootState | undefined, action): RootState {
    if (resetState.match(action)) return reduceSlices(undefined, action);
    // A slice that is left out starts from its initial value.
    if (resetHome.match(action)) {
      return reduceSlices({ app: state!.app, tabbar: state!.tabbar }, action);
    }
    return reduceSlices(state, action as Action);
  };
}

/** Copies a slice only once for several changes, which counts where it holds thousands of things. */
function atOnce<S>(reducer: Reducer<S>): Reducer<S> {
  return (state, action) =>
    changeAtOnce.match(action)
      ? createNextState(
          state!,
          (draft) => action.payload.reduce(reducer, draft as S) as typeof draft,
        )
      : reducer(state, action);
}

/** Reports come from outside. One of the wrong shape changes nothing and stops nobody. */
function tolerant<S>(reducer: Reducer<S>): Reducer<S> {
  return (state, action) => {
    try {
      return reducer(state, action);
    } catch (error) {
      Logger.log(LogLevel.ERROR, action.type, error);
      return state!;
    }
  };
}
