import { InjectionToken, type Provider, type Type } from '@angular/core';
import {
  catchError,
  defer,
  filter,
  map,
  mergeMap,
  type Observable,
  type ObservableInput,
  of,
  type OperatorFunction,
  Subject,
  take,
} from 'rxjs';
import type { Action } from './action';

/**
 * An effect: reacts to actions once the reducers are done and answers with further actions. It
 * catches failures inside the run that belongs to one action, or it would miss others meanwhile.
 * Actions that it emits as a list reach the readers of the store as one change.
 */
export type Epic = (action$: Observable<Action>) => Observable<Action | readonly Action[]>;

export interface EpicSource {
  readonly epics: readonly Epic[];
}

export const EPIC_SOURCES = new InjectionToken<readonly EpicSource[]>('epic sources', {
  providedIn: 'root',
  factory: () => [],
});

export function provideEpics(actions: Type<EpicSource>): Provider {
  return { provide: EPIC_SOURCES, multi: true, useExisting: actions };
}

interface Creator<A extends Action> {
  match(action: unknown): action is A;
}

/** Lets through the actions that one of the creators made. */
export function ofType<A extends Action>(...creators: Creator<A>[]): OperatorFunction<Action, A> {
  return filter((action): action is A => creators.some((creator) => creator.match(action)));
}

/** An effect with one run for each trigger, which ends in one action. Runs may overlap. */
export function respondTo<P, T>(
  trigger: Creator<Action<P>>,
  run: (action: Action<P>) => ObservableInput<T>,
  finish: (value: T) => Action,
  fail: (error: unknown, action: Action<P>) => Action,
): Epic {
  return (action$) =>
    action$.pipe(
      ofType(trigger),
      mergeMap((action) =>
        defer(() => run(action)).pipe(
          take(1),
          map(finish),
          catchError((error: unknown) => of(fail(error, action))),
        ),
      ),
    );
}

const PAUSE_AFTER_FAILED_START = 1000;

/**
 * Hands actions to the effects, and theirs to the store, one after the other: what is emitted
 * while something is under way waits its turn.
 */
export class EpicRunner {
  private readonly action$ = new Subject<Action>();
  private readonly waiting: (() => void)[] = [];
  private running = false;

  constructor(
    private readonly dispatch: (...actions: readonly Action[]) => void,
    private readonly reportError: (error: unknown) => void,
  ) {}

  start(epics: readonly Epic[]): void {
    for (const epic of epics) this.run(epic);
  }

  handle(action: Action): void {
    this.enqueue(() => this.action$.next(action));
  }

  /** Starts an effect, and starts it again whenever its stream fails. */
  private run(epic: Epic): void {
    let isListening = false;
    epic(this.action$).subscribe({
      next: (emitted) => this.enqueue(() => this.dispatch(...[emitted].flat())),
      error: (error: unknown) => {
        this.reportError(error);
        if (isListening) this.run(epic);
        // The stream may begin with the value that it failed on: the other effects go on meanwhile.
        else setTimeout(() => this.run(epic), PAUSE_AFTER_FAILED_START);
      },
    });
    isListening = true;
  }

  private enqueue(task: () => void): void {
    this.waiting.push(task);
    if (this.running) return;
    this.running = true;
    for (let next = this.waiting.shift(); next; next = this.waiting.shift()) {
      try {
        next();
      } catch (error) {
        this.reportError(error);
      }
    }
    this.running = false;
  }
}
