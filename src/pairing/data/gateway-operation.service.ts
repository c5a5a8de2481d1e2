import { inject, Injectable } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  combineLatest,
  concat,
  defaultIfEmpty,
  defer,
  delay,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  map,
  merge,
  NEVER,
  type Observable,
  of,
  skip,
  startWith,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { NotDoneError } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { GatewayStatusService } from '@hb/core/store';

/** Assumed when the gateway does not tell how long a search or removal may take. */
export const LONGEST_OPERATION_MS = 300_000;

/** How a search or removal has ended. */
export enum BindingProcessEnd {
  FINISHED = 'FINISHED',
  CANCELLED = 'CANCELLED',
  FAILED = 'FAILED',
  /** The report of its end was lost, or never came. */
  UNSEEN = 'UNSEEN',
}

/** What keeps the gateway busy for minutes: a search for new things, or the removal of one. */
export interface GatewayOperation {
  /** `start` and `cancel` bring false when the gateway refuses. What it does not answer, it may do. */
  start(): Observable<boolean>;
  cancel(): Observable<boolean>;
  /** Null when no answer can be had. */
  isRunning(): Observable<boolean | null>;
  /** Whether it starts only after an earlier one has reported its end. */
  readonly isEndAwaited?: boolean;
  /** One of another kind that gives way to it, for the gateway does one thing at a time. */
  readonly rival?: GatewayOperation;
  /** How long the gateway may take to begin, in ms. */
  readonly timeToStart?: number;
  /** Emits when the gateway begins: the longest time that it will take, in ms. */
  readonly started$: Observable<number>;
  readonly ended$: Observable<BindingProcessEnd>;
  /** Whether lost reports make it useless, so that it starts anew when the connection is back. */
  needsReports?(): boolean;
}

/** First `limit`, the time in ms that it may take, and then `end`. */
export interface OperationProgress {
  readonly limit?: number;
  readonly end?: BindingProcessEnd;
}

/**
 * Leads the gateway through its searches and removals, one at a time, so that none is left running.
 * The gateway does not say which of them it begins: an operation starts only when the one before it
 * can no longer begin.
 */
@Injectable({ providedIn: 'root' })
export class GatewayOperationService {
  /** How long a report may take that follows an accepted request. */
  private readonly patience = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly isConnected$ = inject(GatewayStatusService).onSocketConnected();
  /** Emits when a lost connection is back, as after a phone was locked. Reports have been missed. */
  readonly reconnected$ = this.isConnected$.pipe(
    skip(1),
    filter((isConnected) => isConnected),
  );
  /** Emits once the operation that was stopped last has ended, or had the time to. */
  private stopped$: Observable<unknown> = of(null);
  private readonly nextStarts$ = new Subject<void>();

  /**
   * Stops what the gateway is at, starts the operation, tells that it has begun, and then how it has
   * ended. Fails when it does not begin. Who unsubscribes before the end stops it.
   */
  run(operation: GatewayOperation): Observable<OperationProgress> {
    // Listens first, so that the old run is given up before it notices the connection itself.
    return merge(
      this.reconnected$.pipe(filter(() => operation.needsReports?.() ?? false)),
      of(null),
    ).pipe(switchMap(() => this.runOnce(operation)));
  }

  /**
   * Emits once, after this time in ms, but never while the connection is lost: nobody can tell what has
   * come of anything until it is back.
   */
  awaitTime(limit: number): Observable<unknown> {
    // A clock time, for timers rest while a phone is locked.
    const deadline = new Date(Date.now() + limit);
    return this.isConnected$.pipe(
      switchMap((isConnected) => (isConnected ? timer(deadline) : NEVER)),
      take(1),
    );
  }

  /**
   * Stops what gives way to the operation, also from before a reload of the app. Emits once that is done,
   * and fails when the gateway goes on with it.
   */
  stopEarlier(operation: GatewayOperation): Observable<unknown> {
    const { rival } = operation;
    const earlier = rival ? [rival, operation] : [operation];
    return defer(() => this.stopped$).pipe(
      switchMap(() => forkJoin(earlier.map((one) => this.stopRunning(one)))),
    );
  }

  private runOnce(operation: GatewayOperation): Observable<OperationProgress> {
    return defer(() => {
      let mayBeRunning = false;
      /** Until when the gateway may still begin. Null once it has begun. */
      let latestStart: Date | null = null;
      return this.stopEarlier(operation).pipe(
        tap(() => {
          mayBeRunning = true;
          latestStart = new Date(Date.now() + this.patience);
          this.nextStarts$.next();
        }),
        switchMap(() => this.start(operation)),
        // Listens to the end from here on: one that came before belongs to an earlier run.
        switchMap((limit) =>
          concat(of<OperationProgress>({ limit }), this.awaitEnd(operation, limit)),
        ),
        tap({
          next: ({ end }) => {
            mayBeRunning = !end;
            latestStart = null;
          },
          // The gateway has refused or had its time, so the next operation need not wait.
          error: () => (latestStart = new Date()),
        }),
        finalize(() => mayBeRunning && this.stop(operation, latestStart)),
      );
    });
  }

  private stopRunning(operation: GatewayOperation): Observable<unknown> {
    return operation
      .isRunning()
      .pipe(
        switchMap((isRunning) =>
          isRunning ? this.cancel(operation, operation.isEndAwaited) : of(null),
        ),
      );
  }

  private cancel(operation: GatewayOperation, isEndAwaited = false): Observable<unknown> {
    const isCancelled$ = defer(() => operation.cancel()).pipe(
      tap((isAccepted) => {
        if (!isAccepted) throw new NotDoneError('The gateway goes on with what it is at');
      }),
    );
    const end$ = isEndAwaited
      ? operation.ended$.pipe(take(1), timeout(this.patience))
      : of(undefined);
    return forkJoin([end$, isCancelled$]);
  }

  private start(operation: GatewayOperation): Observable<number> {
    const isAccepted$ = defer(() => operation.start()).pipe(startWith(null));
    // The time begins anew once a slow gateway has accepted, and with the next connection, for the
    // report may have been lost with the former one.
    const isOver$ = combineLatest([this.isConnected$, isAccepted$]).pipe(
      switchMap(([isConnected, isAccepted]) => {
        if (isAccepted === false) return of(null);
        return isConnected ? timer(operation.timeToStart ?? this.patience) : NEVER;
      }),
    );
    const isUnderWay$ = this.reconnected$.pipe(
      switchMap(() => operation.isRunning()),
      filter((isRunning) => isRunning === true),
    );
    return merge(
      operation.started$,
      isUnderWay$.pipe(map(() => LONGEST_OPERATION_MS)),
      isOver$.pipe(
        map(() => {
          throw new Error('The gateway does not begin');
        }),
      ),
    ).pipe(take(1));
  }

  private awaitEnd(operation: GatewayOperation, limit: number): Observable<OperationProgress> {
    const isOver$ = this.awaitTime(limit).pipe(
      switchMap(() => stopIfRunning(operation)),
      // The report of the end should come before that.
      delay(this.patience),
    );
    const isMissed$ = this.reconnected$.pipe(
      switchMap(() => operation.isRunning()),
      filter((isRunning) => isRunning === false),
    );
    return merge(
      operation.ended$,
      merge(isOver$, isMissed$).pipe(map(() => BindingProcessEnd.UNSEEN)),
    ).pipe(
      take(1),
      map((end) => ({ end })),
    );
  }

  /** A slow gateway may begin only after the user has left: then it is stopped, too. */
  private stop(operation: GatewayOperation, latestStart: Date | null): void {
    const stopped = new AsyncSubject<unknown>();
    merge(
      operation.isRunning().pipe(filter((isRunning) => isRunning === true)),
      latestStart ? operation.started$ : EMPTY,
    )
      .pipe(
        take(1),
        takeUntil(merge(this.nextStarts$, timer(this.patience))),
        switchMap(() => this.cancel(operation, true)),
        catchError(() => EMPTY),
        defaultIfEmpty(null),
      )
      .subscribe(stopped);
    const patienceEnds = latestStart ?? new Date(Date.now() + this.patience);
    this.stopped$ = merge(stopped, timer(patienceEnds)).pipe(take(1));
  }
}

/** Emits once, also when the gateway refuses or does not answer. */
function stopIfRunning(operation: GatewayOperation): Observable<unknown> {
  return operation.isRunning().pipe(
    switchMap((isRunning) => (isRunning ? operation.cancel() : of(null))),
    catchError(() => of(null)),
  );
}
