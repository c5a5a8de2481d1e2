import { TestBed } from '@angular/core/testing';
import { createReducer } from '@reduxjs/toolkit';
import { map, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { Read } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import type { Message, Reply } from '../backend/message';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { ErrorToastService } from '../toasts/error-toast.service';
import { createAction } from './action';
import { selectGateway, setSocketConnectionStatus } from './app-action-creators';
import { addLoadCases, type LoadableState, type LoadActions } from './load-cases';
import { resetHome } from './root-action-creators';
import { provideDomainSlice, sliceSelector } from './slices';
import { LoadStatus, WebsocketStatus } from './statuses';
import { StoreService } from './store.service';
import { createTopicLoader, type TopicLoader } from './topic-loader';

interface Lamp {
  readonly uid: string;
  readonly on?: boolean;
}
const actions: LoadActions<Lamp> = {
  load: createAction<unknown>('LOAD'),
  loaded: createAction<Record<string, Lamp>>('LOADED'),
  failed: createAction<string>('FAILED'),
  interrupted: createAction('INTERRUPTED'),
  readCache: createAction('READ_CACHE'),
  cacheRead: createAction<Record<string, Lamp>>('CACHE_READ'),
};
const initialState: LoadableState<Lamp> = { status: LoadStatus.Uninitialized, map: new Map() };
const report = createAction<Lamp>('REPORT');
const reducer = createReducer(initialState, (builder) =>
  addLoadCases(builder, actions).addCase(report, ({ map }, { payload: { uid, on } }) => {
    map.get(uid)!.on = on;
  }),
);
const select = sliceSelector<LoadableState<Lamp>>('lamps');
const readLamp = Read.record<Lamp>({ uid: Read.text, on: Read.flag });

/** The gateway's answers in their order. */
const complete = (...content: unknown[]) => ({
  contentType: 'complete',
  modelDate: 'today',
  content,
});
const update = (...content: Lamp[]) => ({ contentType: 'update', modelDate: 'today', content });
const silence = Symbol('no answer');
const refusal = Symbol('refusal');

describe('createTopicLoader', () => {
  let loader: TopicLoader;
  let store: StoreService;
  let storage: LocalConfigurationService;
  let answers: unknown[];
  let modelDates: unknown[];
  const lamps = () => select(store.getState());

  function answer({ header, body }: Message): Observable<Reply> {
    modelDates.push((body as { modelDate: unknown }).modelDate);
    const result = answers.shift() ?? silence;
    if (result === silence) return NEVER;
    const createReply = (content: unknown) => ({
      status: 200,
      header,
      body: { status: 200, result: content },
    });
    if (result instanceof Subject) return result.pipe(map(createReply));
    return result === refusal ? throwError(() => createReply(null)) : of(createReply(result));
  }

  async function load(...nextAnswers: unknown[]): Promise<void> {
    answers = nextAnswers;
    const asked = modelDates.length;
    loader.load();
    await vi.waitFor(() => expect(modelDates.length).toBeGreaterThan(asked));
  }

  /** A lost connection lets the next call through at once. */
  function reconnect(): void {
    store.dispatch(setSocketConnectionStatus(WebsocketStatus.DISCONNECTED));
    store.dispatch(setSocketConnectionStatus(WebsocketStatus.CONNECTED));
  }

  const toast = { showTexts: vi.fn() };

  beforeEach(() => {
    toast.showTexts.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideDomainSlice('lamps', reducer),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
        { provide: ErrorToastService, useValue: toast },
      ],
    });
    modelDates = [];
    const backend = TestBed.inject(FakeCommunicationService);
    vi.spyOn(backend, 'requestContent').mockImplementation(answer as never);
    storage = TestBed.inject(LocalConfigurationService);
    storage.clear();
    store = TestBed.inject(StoreService);
    store.dispatch(setSocketConnectionStatus(WebsocketStatus.CONNECTED));
    loader = TestBed.runInInjectionContext(() =>
      createTopicLoader<Lamp>({
        name: 'lamps-v1',
        completeType: 'complete',
        updateType: 'update',
        storageKey: 'lamps',
        select,
        actions,
        errorTitle: 'LAMP_ERROR.TITLE',
        errorText: 'LAMP_ERROR.TEXT',
        readEntry: readLamp,
        merge: (list, known) => {
          const lamps = Read.list(readLamp)(list, '')!;
          if (lamps.some(({ uid }) => !known[uid])) throw new Error('unknown lamp');
          return { ...known, ...Object.fromEntries(lamps.map((lamp) => [lamp.uid, lamp])) };
        },
      }),
    );
    store.runEpics(loader.epics);
  });

  afterEach(() => vi.useRealTimers());

  it('shows the copy at the next start and asks only for what is new', async () => {
    await load(complete({ uid: 'a' }, { uid: 'b', on: true }));
    expect(lamps().status).toBe(LoadStatus.FromGateway);
    const b = lamps().map.get('b');

    reconnect();
    await load(update({ uid: 'a', on: true }, { uid: 'b', on: true }));
    expect(modelDates).toEqual([null, 'today']);
    expect(Object.fromEntries(lamps().map)).toEqual({
      a: { uid: 'a', on: true },
      b: { uid: 'b', on: true },
    });
    expect(lamps().map.get('b')).toBe(b);

    const copied = () => storage.readContent('lamps-model-date');
    await vi.waitFor(async () => expect(await copied()).toBe('today'));
    store.dispatch(resetHome());
    loader.loadCached();
    await vi.waitFor(() => expect(lamps().status).toBe(LoadStatus.FromCache));
    expect(lamps().map.get('a')).toEqual({ uid: 'a', on: true });
  });

  it('knows nothing of one gateway when another one is selected', async () => {
    const restart = () => {
      store.dispatch(resetHome());
      loader.loadCached();
      return vi.waitFor(() => expect(lamps().map.size).toBe(1));
    };
    const copied = () => storage.readContent('lamps-model-date');
    store.dispatch(selectGateway({ uuid: 'old' }));
    await load(complete({ uid: 'a' }));
    await vi.waitFor(async () => expect(await copied()).toBe('today'));
    await restart();
    store.dispatch(selectGateway({ uuid: 'old' }));
    expect(lamps().map.size).toBe(1);

    await restart();
    store.dispatch(selectGateway({ uuid: 'new' }));
    expect(lamps().map.size).toBe(0);
    reconnect();
    await load(silence);
    expect(modelDates).toEqual([null, null]);
    expect(lamps().map.size).toBe(0);
  });

  it.each([
    ['a list', complete({ uid: 'a', on: false }, { uid: 'b', on: true })],
    ['an update', update({ uid: 'b', on: true })],
  ])('takes a report for newer than what was on its way: %s', async (_, answer) => {
    await load(complete({ uid: 'a', on: false }, { uid: 'b', on: false }));
    reconnect();
    const list$ = new Subject();
    await load(list$);
    store.dispatch(report({ uid: 'a', on: true }));
    list$.next(answer);
    expect([...lamps().map.values()].map(({ on }) => on)).toEqual([true, true]);
  });

  it('leaves out defective records, of the gateway and of the copy', async () => {
    await load(complete(null, { uid: 'a' }, { on: true }, { uid: 'b', on: 7 }));
    expect(Object.fromEntries(lamps().map)).toEqual({ a: { uid: 'a' }, b: { uid: 'b' } });

    storage.writeContent('lamps', { a: null, b: { uid: 'b', on: 7 } });
    store.dispatch(resetHome());
    loader.loadCached();
    await vi.waitFor(() => expect(lamps().status).toBe(LoadStatus.FromCache));
    expect(Object.fromEntries(lamps().map)).toEqual({ b: { uid: 'b' } });
  });

  it('asks for everything after an update that it cannot merge', async () => {
    await load(complete({ uid: 'a' }));
    reconnect();
    await load(update({ uid: 'x' }));
    expect(lamps()).toMatchObject({ status: LoadStatus.Error, requestError: 'LAMP_ERROR.TEXT' });
    expect(Object.fromEntries(lamps().map)).toEqual({ a: { uid: 'a' } });
    reconnect();
    await load(complete({ uid: 'x' }));
    expect(modelDates).toEqual([null, 'today', null]);
    expect(lamps()).toMatchObject({ status: LoadStatus.FromGateway, requestError: null });
  });

  it('sends a new request after a refusal and after silence, and then gives up', () => {
    vi.useFakeTimers();
    answers = [refusal, silence, refusal];
    store.dispatch(actions.load({ modelDate: null }));
    vi.advanceTimersByTime(2000 + 60_000 + 2000 - 1);
    expect([modelDates.length, lamps().status]).toEqual([2, LoadStatus.Loading]);
    vi.advanceTimersByTime(1);
    expect([modelDates.length, lamps().status]).toEqual([3, LoadStatus.Error]);
    expect(toast.showTexts.mock.calls).toEqual([['LAMP_ERROR.TITLE', 'LAMP_ERROR.TEXT']]);
  });

  it('knows the list only as long as the connection lasts', async () => {
    await load(silence);
    expect(lamps().status).toBe(LoadStatus.Loading);
    reconnect();
    expect(lamps().status).toBe(LoadStatus.FromCache);

    await load(complete({ uid: 'a' }));
    expect(lamps().status).toBe(LoadStatus.FromGateway);
    reconnect();
    expect(lamps()).toMatchObject({ status: LoadStatus.FromCache, hasLoaded: true });
  });

  it('drops calls that come too soon, until the connection is a new one', async () => {
    await load(complete({ uid: 'a' }));
    loader.load();
    loader.load();
    store.dispatch(setSocketConnectionStatus(WebsocketStatus.DISCONNECTED));
    loader.load();
    store.dispatch(setSocketConnectionStatus(WebsocketStatus.CONNECTED));
    await load(complete({ uid: 'a' }));
    expect(modelDates).toHaveLength(2);
  });

  it('brings the current list to who acts on it, or fails', async () => {
    await load(complete({ uid: 'a' }));
    expect([...(await loader.getCurrent()).keys()]).toEqual(['a']);
    expect(modelDates).toHaveLength(1);

    reconnect();
    answers = [complete({ uid: 'b' })];
    expect([...(await loader.getCurrent()).keys()]).toEqual(['b']);

    store.dispatch(setSocketConnectionStatus(WebsocketStatus.DISCONNECTED));
    vi.useFakeTimers();
    const outcome = expect(loader.getCurrent()).rejects.toThrow();
    vi.advanceTimersByTime(10_000);
    await outcome;
  });
});
