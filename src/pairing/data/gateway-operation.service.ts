import { inject, Injectable } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  concat,
  defer,
  delay,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  map,
  merge,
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
import { GatewayStatusService } from '@hb/core/startup';
import { ENVIRONMENT } from '@hb/core/storage';

/** How a search or removal has ended. */
export enum BindingProcessEnd {
  FINISHED = 'FINISHED',
  CANCELLED = 'CANCELLED',
  FAILED = 'FAILED',
  /** While nobody was listening, or without a word. */
  UNSEEN = 'UNSEEN',
}

/** What the gateway is at for minutes: a search for new things, or the removal of one. */
export interface GatewayOperation {
  start(): Observable<boolean>;
  cancel(): Observable<boolean>;
  /** Null when no answer can be had. */
  isRunning(): Observable<boolean | null>;
  /** Whether an earlier one has to have ended before. */
  readonly isEndAwaited?: boolean;
  /** How long its beginning may take, in ms. */
  readonly timeToStart?: number;
  /** Brings the longest time that it will take, in ms. */
  readonly started$: Observable<number>;
  readonly ended$: Observable<BindingProcessEnd>;
}

/** Either how long it may take in ms, at its beginning, or how it has ended. */
export interface OperationProgress {
  readonly limit?: number;
  readonly end?: BindingProcessEnd;
}

/** Leads the gateway through its searches and removals, so that none is left running. */
@Injectable({ providedIn: 'root' })
export class GatewayOperationService {
  /** How long a report may take that follows an accepted request. */
  private readonly patience = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  /** The app may have missed reports before it, since a phone that is locked loses its connection. */
  readonly reconnected$ = inject(GatewayStatusService)
    .onSocketConnected()
    .pipe(
      skip(1),
      filter((isConnected) => isConnected),
    );
  private stopped$: Observable<unknown> = of(null);
  private readonly nextStarts$ = new Subject<void>();

  /**
   * Stops what the gateway is at, starts the operation, tells that it has begun, and then how it has
   * ended. Fails when it does not begin. Who unsubscribes before the end stops it.
   */
  run(operation: GatewayOperation): Observable<OperationProgress> {
    return defer(() => {
      let mayBeRunning = false;
      let hasBegun = false;
      return this.stopped$.pipe(
        switchMap(() => this.stopEarlier(operation)),
        tap(() => {
          mayBeRunning = true;
          this.nextStarts$.next();
        }),
        switchMap(() => this.start(operation)),
        // Listens to the end from here on: one that came before belongs to an earlier run.
        switchMap((limit) =>
          concat(of<OperationProgress>({ limit }), this.awaitEnd(operation, limit)),
        ),
        tap(({ end }) => {
          mayBeRunning = !end;
          hasBegun = true;
        }),
        finalize(() => mayBeRunning && this.stop(operation, hasBegun)),
      );
    });
  }

  private stopEarlier(operation: GatewayOperation): Observable<unknown> {
    const isCancelled$ = defer(() => operation.cancel()).pipe(
      tap((isAccepted) => {
        if (!isAccepted) throw new Error('The gateway goes on with what it is at');
      }),
    );
    const end$ = operation.isEndAwaited
      ? operation.ended$.pipe(take(1), timeout(this.patience))
      : of(undefined);
    return operation
      .isRunning()
      .pipe(switchMap((isRunning) => (isRunning ? forkJoin([end$, isCancelled$]) : of(null))));
  }

  private start(operation: GatewayOperation): Observable<number> {
    const silence$ = defer(() => operation.start()).pipe(
      switchMap((isAccepted) => timer(isAccepted ? (operation.timeToStart ?? this.patience) : 0)),
      map(() => {
        throw new Error('The gateway does not begin');
      }),
    );
    return merge(operation.started$, silence$).pipe(take(1));
  }

  private awaitEnd(operation: GatewayOperation, limit: number): Observable<OperationProgress> {
    // A clock time, for timers rest while a phone is locked.
    const deadline = new Date(Date.now() + limit);
    const isOver$ = this.reconnected$.pipe(
      startWith(null),
      switchMap(() => timer(deadline)),
      take(1),
      switchMap(() => stopIfRunning(operation)),
      // Its report follows.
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

  private stop(operation: GatewayOperation, hasBegun: boolean): void {
    const stopped = new AsyncSubject<boolean>();
    stopIfRunning(operation).subscribe(stopped);
    this.stopped$ = stopped;
    if (hasBegun) return;
    // A slow gateway may begin only now.
    stopped
      .pipe(
        switchMap((isStopped) => (isStopped ? EMPTY : operation.started$)),
        take(1),
        takeUntil(merge(this.nextStarts$, timer(this.patience))),
        switchMap(() => operation.cancel()),
      )
      .subscribe();
  }
}

/** Emits once, whatever comes of it: whether there was something to stop, and it has stopped. */
function stopIfRunning(operation: GatewayOperation): Observable<boolean> {
  return operation.isRunning().pipe(
    switchMap((isRunning) => (isRunning ? operation.cancel() : of(false))),
    catchError(() => of(false)),
  );
}
