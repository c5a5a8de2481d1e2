import { inject, Injectable } from '@angular/core';
import {
  catchError,
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  from,
  ignoreElements,
  map,
  type Observable,
  of,
  retry,
  Subject,
  type Subscription,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { Logger, LogLevel, NumberUtils } from '@hb/base-ui/util';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { ItemCategory } from './item';
import { getItemOfThing } from './items-of-thing';
import { LiveCameraService } from './live-camera.service';
import type { Thing } from './thing';
import { ThingActions } from './thing.actions';
import { ThingService } from './thing.service';

const TAG = 'RefreshImageStreamService';
const COMMAND = 'REFRESH_BASE_URL';
/** Pauses in seconds: before the first renewal, then between those that do not help. */
const waits = NumberUtils.generateFibonacciRowSubset(1, 8);
const RETRY = { count: 2, delay: 2000 };
/** The pause before the next test of the addresses, in ms, after a renewal or a failed attempt. */
const WAIT_BEFORE_TEST = 65_000;

interface RefreshStream {
  readonly test$: Subject<void>;
  readonly subscription: Subscription;
  users: number;
  /** What a view wants to show and does not get: the picture, the video, or both. */
  readonly missing: Set<ItemCategory>;
  /** The number of renewals since nothing was missing. */
  renewals: number;
  latestRenewal: number;
}

/**
 * Some cameras are reached at addresses that lapse. This asks the gateway for new ones when they are
 * missing or no longer answer, for each camera by itself and only while somebody looks at it.
 */
@Injectable({ providedIn: 'root' })
export class RefreshImageStreamService {
  private readonly liveCameraService = inject(LiveCameraService);
  private readonly store = inject(StoreService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingService = inject(ThingService);
  private readonly streams = new Map<string, RefreshStream>();

  /** A view of the picture or the video opens. It has to call `destroyRefreshStream` at its end. */
  initRefreshStream(thingUID: string): void {
    const stream = this.streams.get(thingUID) ?? this.createStream(thingUID);
    stream.users++;
    this.streams.set(thingUID, stream);
  }

  destroyRefreshStream(thingUID: string, category: ItemCategory): void {
    this.confirmLive(thingUID, category);
    const stream = this.streams.get(thingUID);
    if (!stream || --stream.users > 0) return;
    stream.subscription.unsubscribe();
    this.streams.delete(thingUID);
  }

  /** A view gets nothing to show. */
  checkIfRefreshIsNeeded(thingUID: string, category: ItemCategory): void {
    const stream = this.streams.get(thingUID);
    stream?.missing.add(category);
    stream?.test$.next();
  }

  /** A view shows something again, or is no longer looked at. */
  confirmLive(thingUID: string, category: ItemCategory): void {
    const stream = this.streams.get(thingUID);
    stream?.missing.delete(category);
    if (stream?.missing.size === 0) stream.renewals = 0;
  }

  private createStream(thingUID: string): RefreshStream {
    const test$ = new Subject<void>();
    const subscription = test$
      .pipe(
        exhaustMap(() => this.renewIfNeeded(thingUID, stream)),
        switchMap(() => timer(WAIT_BEFORE_TEST)),
      )
      .subscribe(() => test$.next());
    const stream: RefreshStream = {
      test$,
      subscription,
      users: 0,
      missing: new Set(),
      renewals: 0,
      latestRenewal: 0,
    };
    return stream;
  }

  /** Tests the addresses, and emits after it has renewed them. */
  private renewIfNeeded(thingUID: string, stream: RefreshStream): Observable<unknown> {
    return defer(() => {
      const thing = this.thingService.getThing(thingUID);
      const command = thing?.configuration?.commands?.find(({ name }) => name === COMMAND);
      if (!thing || !command) return EMPTY;
      return this.areAddressesValid(thing).pipe(
        filter((areValid) => !areValid),
        switchMap(() => this.waitForTurn(stream)),
        switchMap(() => this.fireRefreshCommand(command.uid)),
      );
    }).pipe(retry({ delay: () => timer(WAIT_BEFORE_TEST) }));
  }

  /** Waits longer after each renewal that did not help, or there would be one every second. */
  private waitForTurn(stream: RefreshStream): Observable<unknown> {
    const wait = 1000 * waits[Math.min(stream.renewals, waits.length - 1)];
    const now = performance.now();
    const turn = (stream.renewals ? stream.latestRenewal : now) + wait;
    return timer(Math.max(0, turn - now)).pipe(
      tap(() => {
        stream.renewals++;
        stream.latestRenewal = performance.now();
      }),
    );
  }

  private areAddressesValid(thing: Thing): Observable<boolean> {
    const addresses = [ItemCategory.IMAGE, ItemCategory.VIDEO]
      .filter((category) => getItemOfThing(thing, [category]))
      .map((category) => this.liveCameraService.getAddress(thing, category));
    const requests = addresses.map((address) => defer(() => this.request(address)));
    return concat(...requests).pipe(
      ignoreElements(),
      defaultIfEmpty(true),
      catchError(() => of(false)),
    );
  }

  private request(address: string | undefined): Observable<unknown> {
    if (!address) throw new Error('The camera has no address');
    return from(this.liveCameraService.loadText(address)).pipe(
      tap({ error: () => Logger.log(LogLevel.WARNING, TAG, 'Cannot access url') }),
    );
  }

  private fireRefreshCommand(uid: string): Observable<unknown> {
    const isConnected$ = this.store
      .select(({ app }) => app.websocketStatus === WebsocketStatus.CONNECTED)
      .pipe(filter(Boolean), take(1));
    return isConnected$.pipe(
      switchMap(() => this.thingActions.performConfigurationCommand(uid)),
      retry(RETRY),
      map(() => Logger.log(LogLevel.INFO, TAG, `Fired command was successful ${COMMAND}`)),
      tap({
        error: (error: unknown) =>
          Logger.log(LogLevel.WARNING, TAG, `Fired command ${COMMAND} was not successful:`, error),
      }),
    );
  }
}
