import {
  computed,
  ErrorHandler,
  inject,
  Injectable,
  type Signal,
  signal,
  untracked,
} from '@angular/core';
import { configureStore, type Middleware, Tuple } from '@reduxjs/toolkit';
import { distinctUntilChanged, map, merge, type Observable, of, Subject } from 'rxjs';
import { ENVIRONMENT } from '../settings/environment';
import type { Action } from './action';
import { EntryReader } from './entry-reader';
import { type Epic, EpicRunner } from './epics';
import { changeAtOnce } from './root-action-creators';
import { createRootReducer, DOMAIN_SLICES, type RootState, type Selector } from './slices';

/**
 * The state of the app. An action goes through the reducers, then to the signals, then to the
 * selections, then to the effects, all before `dispatch` returns.
 */
@Injectable({ providedIn: 'root' })
export class StoreService {
  private readonly developing = !inject(ENVIRONMENT).production && hasDeveloperTools();
  private readonly reducer = createRootReducer(inject(DOMAIN_SLICES));
  private readonly store = configureStore({
    reducer: this.reducer,
    middleware: () => new Tuple(...(this.developing ? [logAction] : [])),
    devTools: this.developing,
  });
  private readonly state = signal(this.store.getState());
  private readonly readers: EntryReader<unknown>[] = [];
  private readonly change$ = new Subject<void>();
  private readonly errorHandler = inject(ErrorHandler);
  private readonly epicRunner = new EpicRunner(
    (...actions) => this.dispatch(...actions),
    (error) => this.errorHandler.handleError(error),
  );

  constructor() {
    this.store.subscribe(() => {
      const state = this.store.getState();
      this.state.set(state);
      for (const reader of this.readers) reader.update(state);
      this.change$.next();
    });
  }

  /** Several actions together reach the readers as one change. */
  dispatch(...actions: readonly Action[]): void {
    // Whoever reacts may read signals, which are no business of a caller inside an `effect()`.
    untracked(() => {
      this.store.dispatch(actions.length === 1 ? actions[0] : changeAtOnce(actions));
      for (const action of actions) this.epicRunner.handle(action);
    });
  }

  getState(): RootState {
    return this.store.getState();
  }

  /** What the actions would make of the current state, one after the other. */
  preview(...actions: readonly Action[]): RootState {
    // Not at once: what the first one brings may be frozen, and the next ones could not change it.
    return actions.reduce<RootState>(this.reducer, this.getState());
  }

  /** Emits at once, and then whenever the selected value is another one. */
  select<T>(selector: Selector<T>): Observable<T> {
    // The current value comes second, so that a change made by its receiver is not missed.
    return merge(this.change$, of(undefined)).pipe(
      // Always the newest state: a change may have been followed by another before it gets here.
      map(() => selector(this.getState())),
      distinctUntilChanged(),
    );
  }

  /** The selected value for templates. With records that are built anew, name an `equal`. */
  signal<T>(selector: Selector<T>, equal?: (a: T, b: T) => boolean): Signal<T> {
    return computed(() => selector(this.state()), { equal });
  }

  /** For maps whose entries have a card each. Called once for a map, by the service that owns it. */
  entries<T>(selector: Selector<ReadonlyMap<string, T>>): EntryReader<T> {
    const reader = new EntryReader(selector, this.getState());
    this.readers.push(reader as EntryReader<unknown>);
    return reader;
  }

  runEpics(epics: readonly Epic[]): void {
    this.epicRunner.start(epics);
  }
}

function hasDeveloperTools(): boolean {
  return '__REDUX_DEVTOOLS_EXTENSION__' in window;
}

/* eslint-disable no-console */
const logAction: Middleware = () => (next) => (action) => {
  console.groupCollapsed((action as Action).type);
  console.log(action);
  console.groupEnd();
  return next(action);
};
/* eslint-enable no-console */
