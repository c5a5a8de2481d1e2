import { DOCUMENT, inject } from '@angular/core';
import {
  catchError,
  defer,
  filter,
  firstValueFrom,
  map,
  merge,
  type Observable,
  of,
  race,
  retry,
  Subject,
  switchMap,
  take,
  throttle,
  timeout,
  timer,
  using,
} from 'rxjs';
import { Logger, LogLevel, Read, reuseEqualEntries, valuesOf } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { createMessage, type Reply } from '../backend/message';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { ENVIRONMENT } from '../settings/environment';
import { ErrorToastService } from '../toasts/error-toast.service';
import type { Action } from './action';
import type { EntryMap } from './entry-reader';
import { type Epic, ofType } from './epics';
import type { LoadableState, LoadActions } from './load-cases';
import type { SliceLoader } from './slice-loaders';
import type { RootState, Selector } from './slices';
import { LoadStatus, WebsocketStatus } from './statuses';
import { StoreService } from './store.service';

const SUBSCRIPTION = 'application/vnd.hearthbloom.event-subscription-v2+json';
/** Copying a large home takes a while, and the screen comes first. */
const COPY_DELAY = 1000;
const RETRIES = { count: 2, delay: 2000 };
const loadEnds = [LoadStatus.FromGateway, LoadStatus.Error];

/** One of the lists that a gateway keeps, and the slice that shows it. */
export interface Topic<T extends Entry> {
  /** As the gateway calls it, such as "places-v1". */
  readonly name: string;
  /** The media types of the whole list, and of what is new since a model date. */
  readonly completeType: string;
  readonly updateType: string;
  /** Names this phone's copy. Its gateway and the model date stand beside it. */
  readonly storageKey: string;
  readonly select: Selector<LoadableState<T>>;
  readonly actions: LoadActions<T>;
  /** The translation key of what the user gets to read when the gateway fails. */
  readonly errorText: string;
  /** With the key of a title, it also shows as a toast. */
  readonly errorTitle?: string;
  /**
   * Checks a record of the gateway or of this phone's copy, and gives it what it lacks. Undefined
   * leaves it out. `known` is the entry that it replaces.
   */
  readonly readEntry: (record: unknown, path: string, known?: T) => T | undefined;
  /** For topics whose updates bring the changed entries. All others only say that nothing is new. */
  readonly merge?: (list: readonly unknown[], known: EntryMap<T>) => EntryMap<T>;
}

interface Entry {
  readonly uid?: string;
}

export interface TopicLoader<T = unknown> extends SliceLoader {
  readonly epics: readonly Epic[];
  /**
   * The entries as the gateway has them, for who sends, stores, deletes or tells something because
   * of them. Loads them unless they are known over this connection. Fails when they don't come.
   */
  getCurrent(): Promise<ReadonlyMap<string, T>>;
  /**
   * Asks for everything at once, whatever this phone knows. Answers whether that has come, if need be
   * over the next connection.
   */
  reload(): Promise<boolean>;
}

interface Answer {
  readonly contentType: string;
  readonly modelDate: string;
  readonly content: unknown;
}

/**
 * Loads a slice: at first from this phone's copy, so that something shows at once, then from the
 * gateway, which sends little when it has little news. The copy is renewed after each load and
 * when the user leaves the app. Call it where `inject()` works.
 */
export function createTopicLoader<T extends Entry>(topic: Topic<T>): TopicLoader<T> {
  const communicationService = inject(CommunicationService);
  const document = inject(DOCUMENT);
  const errorToastService = inject(ErrorToastService);
  const { globals } = inject(ENVIRONMENT);
  const localConfigurationService = inject(LocalConfigurationService);
  const store = inject(StoreService);

  const { actions, select, storageKey } = topic;
  const dateKey = `${storageKey}-model-date`;
  const gatewayKey = `${storageKey}-gateway`;
  const everything = { topic: topic.name, modelDate: null };
  const call$ = new Subject<void>();
  const isConnected = ({ app }: RootState) => app.websocketStatus === WebsocketStatus.CONNECTED;
  /** Emits at once when there is no connection. */
  const connectionLost$ = store.select(isConnected).pipe(filter((connected) => !connected));
  const getGateway = () => store.getState().app.selectedGateway?.uuid;
  /** What this phone keeps. Unknown until the first load of this run. */
  let copy: ReadonlyMap<string, T> | undefined;
  /** The gateway that the entries of the slice came from. */
  let owner: string | null | undefined;
  /** How new the slice is. Null asks for everything; while undefined, the date of the copy counts. */
  let modelDate: string | null | undefined;

  const state = () => select(store.getState());
  const log = (text: string) => (error: unknown) =>
    Logger.log(LogLevel.ERROR, 'TopicLoader', text, error);

  async function readCopy(): Promise<EntryMap<T>> {
    const [entries, gateway] = await Promise.all([
      localConfigurationService.readContent<EntryMap<T>>(storageKey),
      localConfigurationService.readContent<string>(gatewayKey),
    ]);
    owner ??= gateway;
    return isForeign(getGateway()) ? {} : readEntries(valuesOf(entries));
  }

  function readEntries(records: readonly unknown[], known: EntryMap<T> = {}): EntryMap<T> {
    const read = Read.list((record, path) => {
      const uid = (record as Entry | null)?.uid;
      return topic.readEntry(record, path, uid === undefined ? undefined : known[uid]);
    });
    return Object.fromEntries(read(records, storageKey)!.map((entry) => [entry.uid, entry]));
  }

  /** Whether the copy is another gateway's. Until one is selected, it may be the right one's. */
  function isForeign(gateway: string | null | undefined): boolean {
    return owner != null && gateway != null && owner !== gateway;
  }

  async function createSubscription(): Promise<{ topic: string; modelDate: string | null }> {
    if (modelDate === undefined) {
      const reading = localConfigurationService.readContent<string>(dateKey);
      modelDate = (await reading.catch(log(`Could not read ${dateKey}:`))) ?? null;
    }
    // The date is worth nothing without the entries that belong to it.
    const isEmpty = state().map.size === 0;
    return { topic: topic.name, modelDate: isEmpty ? null : modelDate };
  }

  /** Puts the list into the store, and over it the news since it was asked for, which is newer. */
  function takeIn({ body }: Reply<Answer>, known: EntryMap<T>, news: readonly Action[]): Action {
    const { contentType, modelDate: date, content } = body.result ?? {};
    const isComplete = contentType === topic.completeType;
    if (!isComplete && contentType !== topic.updateType) {
      throw new Error(`Unknown content type ${contentType}`);
    }
    if (!date || (isComplete && !Array.isArray(content))) {
      throw new Error('The answer lacks its content or its model date');
    }

    const list = (content ?? []) as readonly unknown[];
    const loaded = isComplete ? readEntries(list, known) : update(known, list);
    if (isComplete) modelDate = date;
    owner = getGateway();
    setTimeout(keep, COPY_DELAY);
    const { map: entries } = select(store.preview(actions.loaded(loaded), ...news));
    return actions.loaded(
      reuseEqualEntries(Object.fromEntries(state().map), Object.fromEntries(entries)),
    );
  }

  function update(known: EntryMap<T>, list: readonly unknown[]): EntryMap<T> {
    try {
      return topic.merge?.(list, known) ?? known;
    } catch (error) {
      // This phone knows another home than the gateway believes. Next time it gets everything.
      modelDate = null;
      localConfigurationService.writeContent(dateKey, null);
      throw error;
    }
  }

  async function keep(): Promise<void> {
    const entries = state().map;
    if (entries === copy) return;
    copy = entries;
    try {
      await localConfigurationService.writeAndWait(storageKey, Object.fromEntries(entries));
      localConfigurationService.writeContent(gatewayKey, owner);
      // The date comes last: beside older entries it would pass them off as current.
      if (modelDate) localConfigurationService.writeContent(dateKey, modelDate);
    } catch (error) {
      log(`Could not keep ${storageKey}:`)(error);
    }
  }

  function fail(error: unknown): Action {
    log(`Could not get ${storageKey}.`)(error);
    if (topic.errorTitle) errorToastService.showTexts(topic.errorTitle, topic.errorText);
    return actions.failed(topic.errorText);
  }

  const request = (subscription: unknown, action$: Observable<Action>) => {
    const known = Object.fromEntries(state().map);
    const news: Action[] = [];
    return using(
      () => action$.subscribe((action) => news.push(action)),
      () =>
        defer(() =>
          communicationService.requestContent<Answer>(createMessage(SUBSCRIPTION, subscription)),
        ).pipe(
          timeout(globals.gatewayResponseTimeoutLong),
          retry(RETRIES),
          map((reply) => takeIn(reply, known, news)),
          catchError((error: unknown) => of(fail(error))),
        ),
    );
  };

  /** Brings the outcome of the load that is under way, or of the next one. */
  async function awaitEnd(limit?: number): Promise<boolean> {
    const end$ = store
      .select((root) => select(root).status)
      .pipe(filter((status) => loadEnds.includes(status)));
    const status = await firstValueFrom(limit ? end$.pipe(timeout(limit)) : end$);
    return status === LoadStatus.FromGateway;
  }

  document.addEventListener('visibilitychange', () => {
    // Only what came from the gateway in this run is worth storing.
    if (document.hidden && copy) void keep();
  });

  return {
    loadCached() {
      if (state().status === LoadStatus.Uninitialized) store.dispatch(actions.readCache());
    },
    load: () => call$.next(),
    async reload() {
      store.dispatch(actions.load(everything));
      return awaitEnd();
    },
    async getCurrent() {
      const { status } = state();
      if (status !== LoadStatus.FromGateway && status !== LoadStatus.Loading) {
        store.dispatch(actions.load(everything));
      }
      if (!(await awaitEnd(globals.gatewayResponseTimeout))) {
        throw new Error(`${storageKey} did not come`);
      }
      return state().map;
    },
    epics: [
      (action$) =>
        action$.pipe(
          ofType(actions.readCache),
          switchMap(() => readCopy().catch(log(`Could not read ${storageKey}:`))),
          map((entries) => actions.cacheRead(entries ?? {})),
        ),
      () =>
        store.select(getGateway).pipe(
          filter(isForeign),
          map(() => [actions.readCache(), actions.cacheRead({})]),
        ),
      // What changes without a connection is missed.
      () =>
        connectionLost$.pipe(
          filter(() => state().status === LoadStatus.FromGateway),
          map(() => actions.interrupted()),
        ),
      () =>
        call$.pipe(
          // Without a connection there is nobody to ask; the next one starts a new load. Such a call
          // starts no pause either, or that load would fall into it.
          filter(() => isConnected(store.getState())),
          // Many screens ask for the same list. Only a new connection may bring news earlier.
          throttle(() => merge(timer(globals.throttleExpensiveRequestsMs), connectionLost$)),
          switchMap(createSubscription),
          filter(() => isConnected(store.getState())),
          map((subscription) => actions.load(subscription)),
        ),
      (action$) =>
        action$.pipe(
          ofType(actions.load),
          switchMap(({ payload }) =>
            // The request itself outlives a phone's pause, which counts as a lost connection.
            race(
              connectionLost$.pipe(map(() => actions.interrupted())),
              request(payload, action$),
            ).pipe(take(1)),
          ),
        ),
    ],
  };
}
