import { inject, Injectable } from '@angular/core';
import {
  catchError,
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  exhaustMap,
  filter,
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
  timeout,
  timer,
} from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService, type HttpResult } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/storage';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { type ImageValue, ItemCategory } from './item';
import { getItemOfThing } from './items-of-thing';
import type { Thing } from './thing';
import { ThingActions } from './thing.actions';
import { ThingService } from './thing.service';
import { resolveWebAddress } from './web-address';

const TAG = 'RefreshImageStreamService';
const COMMAND = 'REFRESH_BASE_URL';
const WAIT_BEFORE_COMMAND = 1000;
const RETRY = { count: 2, delay: 2000 };
/** Until the addresses are tested again, after a renewal and after a vain attempt. */
const WAIT_BEFORE_TEST = 65_000;

interface RefreshStream {
  readonly test$: Subject<void>;
  readonly subscription: Subscription;
  users: number;
}

/**
 * Some cameras are reached at addresses that lapse. This asks the gateway for new ones when they are
 * missing or no longer answer, for each camera by itself and only while somebody looks at it.
 */
@Injectable({ providedIn: 'root' })
export class RefreshImageStreamService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly store = inject(StoreService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingService = inject(ThingService);
  private readonly streams = new Map<string, RefreshStream>();

  /** Every call needs its `destroyRefreshStream`. */
  initRefreshStream(thingUID: string): void {
    const stream = this.streams.get(thingUID) ?? this.createStream(thingUID);
    stream.users++;
    this.streams.set(thingUID, stream);
  }

  destroyRefreshStream(thingUID: string): void {
    const stream = this.streams.get(thingUID);
    if (!stream || --stream.users > 0) return;
    stream.subscription.unsubscribe();
    this.streams.delete(thingUID);
  }

  checkIfRefreshIsNeeded(thingUID: string): void {
    this.streams.get(thingUID)?.test$.next();
  }

  /** Where the camera shows its picture or its video now. Absent while nobody knows. */
  getLiveAddress(thing: Thing | undefined, category: ItemCategory): string | undefined {
    const item = getItemOfThing(thing, [category]);
    const value = item && (this.thingService.getItemValue(item) as Partial<ImageValue> | null);
    if (!value?.URL) return undefined;
    return resolveWebAddress(this.communicationService.getBackendUrl(value.URL));
  }

  private createStream(thingUID: string): RefreshStream {
    const test$ = new Subject<void>();
    const subscription = test$
      .pipe(
        exhaustMap(() => this.renewIfNeeded(thingUID)),
        switchMap(() => timer(WAIT_BEFORE_TEST)),
      )
      .subscribe(() => test$.next());
    return { test$, subscription, users: 0 };
  }

  /** Emits after a renewal. */
  private renewIfNeeded(thingUID: string): Observable<unknown> {
    return defer(() => {
      const thing = this.thingService.getThing(thingUID);
      const command = thing?.configuration?.commands?.find(({ name }) => name === COMMAND);
      if (!thing || !command) return EMPTY;
      return this.areAddressesValid(thing).pipe(
        filter((areValid) => !areValid),
        switchMap(() => timer(WAIT_BEFORE_COMMAND)),
        switchMap(() => this.fireRefreshCommand(command.uid)),
      );
    }).pipe(retry({ delay: () => timer(WAIT_BEFORE_TEST) }));
  }

  private areAddressesValid(thing: Thing): Observable<boolean> {
    const addresses = [ItemCategory.IMAGE, ItemCategory.VIDEO]
      .filter((category) => getItemOfThing(thing, [category]))
      .map((category) => this.getLiveAddress(thing, category));
    const requests = addresses.map((address) => defer(() => this.request(address)));
    return concat(...requests).pipe(
      ignoreElements(),
      defaultIfEmpty(true),
      catchError(() => of(false)),
    );
  }

  private request(address: string | undefined): Observable<HttpResult> {
    if (!address) throw new Error('The camera has no address');
    return this.communicationService
      .getFromSecretAddress(address, { Accept: 'text/plain' })
      .pipe(
        timeout(this.longestWait),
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
