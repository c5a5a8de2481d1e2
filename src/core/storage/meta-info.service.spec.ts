/*
 * Runs a small subclass of `MetaInfoService` against a fake backend and checks when edits show,
 * when they are sent, and what becomes of them after refusals, restarts and changes of home.
 * Store, service and fake backend are made anew by `start`, while the `kept` map, which plays the
 * backend's data, outlives both restarts and tests. Edits go in through the service; the tests
 * then look at the merged map, at the recorded calls or at `kept`. Connection changes and
 * `synchronizeMetaInfoMap` drive the writing, and awaiting the latter also waits for tasks queued
 * before it.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Read } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { LocalConfigurationService } from '../database/local-configuration.service';
import {
  getUserInfoFinished,
  selectGateway,
  setSocketConnectionStatus,
} from '../store/app-action-creators';
import { WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { ErrorToastService } from '../toasts/error-toast.service';
import { provideFiles } from './files';
import { ImageService } from './image.service';
import { type MetaInfoEntry, MetaInfoService } from './meta-info.service';
import { RemoteConfigurationService } from './remote-configuration.service';

interface Look extends MetaInfoEntry {
  readonly color?: string;
  readonly size?: number;
}

/**
 * Only `color` has a reader. Other fields pass unchecked, which the test of wrong shapes needs:
 * there a `color` of `{}` is dropped while `size` 3 survives.
 */
@Injectable({ providedIn: 'root' })
class LookService extends MetaInfoService<Look> {
  protected readonly namespace = 'looks';
  protected readonly readEntry = Read.record<Look>({ color: Read.text });
}

const gateway = '/storage-service/api/v1';
const LOOKS = `${gateway}/configs/gateways/g1/namespaces/looks`;
const IMAGES = `${gateway}/gateways/g1/images`;

describe('MetaInfoService', () => {
  let backend: FakeCommunicationService;
  let looks: LookService;
  let store: StoreService;
  // One mock serves all tests, so its calls are cleared before each of them.
  const toast = { show: vi.fn() };
  const headers = { 'x-data-version': 'A' };
  const red = { referenceUID: 'a', color: 'red' };
  const blue = { referenceUID: 'b', color: 'blue' };
  const setConnected = (isConnected: boolean) =>
    store.dispatch(
      setSocketConnectionStatus(
        isConnected ? WebsocketStatus.CONNECTED : WebsocketStatus.DISCONNECTED,
      ),
    );
  /** What the backend has, by uid. */
  const kept = new Map<string, object>();
  // Replaces everything at the backend. Called without entries, it removes what an earlier test
  // left in `kept`.
  const keepAtBackend = (...entries: Look[]) => {
    kept.clear();
    for (const entry of entries) kept.set(entry.referenceUID, entry);
  };
  const paint = (uid: string) => looks.changeMetaInfo(uid, { color: 'red' });
  // Counts attempts, not successes: a refused POST is recorded too, so `[red, red]` can mean one
  // refusal and one retry.
  const written = () =>
    backend.calls
      .filter(({ call }) => call.startsWith(`POST ${LOOKS}/`))
      .map(({ payload }) => (payload as { values: Look }).values);

  /** Lets the backend keep single entries. What its table of answers refuses changes nothing. */
  function keepEntries(): void {
    // The original method must be bound before `request` replaces it below, or `request` would end
    // up calling itself.
    const answer = backend.requestInTime.bind(backend);
    const request: typeof answer = async <T>(method: string, path: string, payload?: unknown) => {
      const reply = await answer<T>(method, path, payload);
      // For the path of the whole namespace there is no second part, so `uid` is undefined and
      // `kept` stays as it is.
      const uid = path.split(`${LOOKS}/`)[1];
      if (uid && method === 'POST') kept.set(uid, (payload as { values: Look }).values);
      if (uid && method === 'DELETE') kept.delete(uid);
      const content = [...kept].map(([id, values]) => ({ id, values })) as T;
      return { ...reply, content };
    };
    backend.requestInTime = request;
    backend.answers[`GET ${LOOKS}`] = { headers };
    backend.answers[`DELETE ${LOOKS}/b`] = {};
    refuse(null);
  }

  function refuse(code: number | null): void {
    for (const uid of ['a', 'b']) backend.answers[`POST ${LOOKS}/${uid}`] = code ? { code } : {};
  }

  /** The app as it starts, with what this phone remembers. */
  function start(user = 'anna', gatewayUuid = 'g1'): void {
    // New services with the old local storage make a second call act as a restart. Connecting is
    // left to the caller, who can fill the backend first.
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        provideFiles(),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
        { provide: ErrorToastService, useValue: toast },
      ],
    });
    backend = TestBed.inject(FakeCommunicationService);
    backend.answers[`HEAD ${LOOKS}`] = { headers };
    keepEntries();
    store = TestBed.inject(StoreService);
    store.dispatch(getUserInfoFinished({ uuid: user }), selectGateway({ uuid: gatewayUuid }));
    looks = TestBed.inject(LookService);
  }

  beforeEach(() => {
    toast.show.mockClear();
    start();
    // Kept edits are read in a later microtask, so clearing is requested before that. Otherwise
    // edits of the former test could come back, as the owner is the same.
    TestBed.inject(LocalConfigurationService).clear();
    setConnected(true);
  });

  it('writes an edit beside what others write meanwhile, and learns of that', async () => {
    keepAtBackend();
    const configuration = TestBed.inject(RemoteConfigurationService);
    const save = configuration.addItemToNamespace.bind(configuration);
    // Puts `blue` at the backend between the load before the write and the write itself. The
    // service can learn of it only from the load that follows.
    configuration.addItemToNamespace = (...entry) => {
      kept.set('b', blue);
      return save(...entry);
    };
    const writing = paint('a');
    // Checked before awaiting: the edit is in the signal as soon as the call returns its promise.
    expect(looks.getMetaInfo('a')).toEqual(red);
    await writing;
    expect(written()).toEqual([red]);
    expect(looks.metaInfoMap()).toEqual({ a: red, b: blue });
  });

  it('reads what has the wrong shape as missing, and writes all the same', async () => {
    kept.set('a', { color: {}, size: 3 });
    // A picture that already has an id is not uploaded, so no answer for the image path is needed.
    await looks.changeMetaInfo('a', { image: { id: 'photo' } });
    expect(written()).toEqual([{ referenceUID: 'a', size: 3, image: { id: 'photo' } }]);
  });

  describe('after a refusal', () => {
    // The timer queues the retry first and the synchronization queues behind it, so awaiting the
    // latter covers both.
    const pass = async (ms: number) => {
      vi.advanceTimersByTime(ms);
      await looks.synchronizeMetaInfoMap();
    };

    beforeEach(() => {
      // RxJS times `debounceTime` with `Date` and `setInterval`. `setTimeout` stays real, so code
      // that waits for it does not hang.
      vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
      refuse(500);
      keepAtBackend();
    });
    afterEach(() => vi.useRealTimers());

    it('tries again by itself', async () => {
      await paint('a');
      await paint('b');
      // The refusal of "a" makes the service rest, so "b" is queued without being sent, and
      // without counting as refused.
      expect(written()).toEqual([red]);
      refuse(null);
      await pass(10_000);
      expect(written()).toEqual([red, red, { ...red, referenceUID: 'b' }]);
      await pass(60_000);
      expect(written()).toHaveLength(3);
    });

    it('goes on with the other entries', async () => {
      setConnected(false);
      await Promise.all([paint('a'), paint('b')]);
      refuse(null);
      // Resting is checked only when a run of writes begins. The refusal of "a" therefore does not
      // keep the same run from sending "b".
      backend.answers[`POST ${LOOKS}/a`] = { code: 413 };
      setConnected(true);
      await pass(0);
      expect([...kept.keys()]).toEqual(['b']);
    });

    it('takes back what is refused three times, and says so', async () => {
      await paint('a');
      await pass(10_000);
      await paint('b');
      expect(looks.getMetaInfo('a')).toEqual(red);
      // The third refusal of "a" drops its edit. In the same run "b" is refused for the first
      // time, so it stays.
      await pass(10_000);
      expect(Object.keys(looks.metaInfoMap()!)).toEqual(['b']);
      expect(toast.show).toHaveBeenCalledOnce();
    });
  });

  it.each([
    ['anna', 'g1', [red]],
    ['bert', 'g1', []],
    ['anna', 'g2', []],
  ])('after a restart, %s at %s gets only their own edits', async (user, gateway, expected) => {
    setConnected(false);
    await paint('a');
    const database = TestBed.inject(LocalConfigurationService);
    // `changeMetaInfo` does not wait for local storage, so the restart must not come before the
    // edits can be read there.
    await vi.waitFor(async () => expect(await database.readContent('looks-edits')).toBeDefined());
    start(user, gateway);
    keepAtBackend();
    setConnected(true);
    await vi.waitFor(() => expect(written()).toEqual(expected));
    await looks.synchronizeMetaInfoMap();
    // `written` sees only paths of g1, and an empty result matches at once. Counting POSTs to any
    // path after a full synchronization also catches late ones and those to g2.
    expect(backend.calls.filter(({ call }) => call.startsWith('POST'))).toHaveLength(
      expected.length,
    );
  });

  it('keeps edits until the backend has taken them', async () => {
    keepAtBackend(blue);
    setConnected(false);
    await paint('a');
    expect(written()).toEqual([]);

    backend.answers[`GET ${LOOKS}`] = { code: 500 };
    setConnected(true);
    await looks.deleteMetaInfo('b');
    expect(written()).toEqual([]);
    // Nothing has been loaded yet, so the map consists of the edits alone: "a" was added, and
    // deleting "b" leaves no trace.
    expect(looks.metaInfoMap()).toEqual({ a: red });

    backend.answers[`GET ${LOOKS}`] = { headers };
    // A new connection ends the rest after the refusal at once, so the test need not wait for the
    // failure timer.
    setConnected(false);
    setConnected(true);
    await looks.synchronizeMetaInfoMap();
    expect(written()).toEqual([red]);
    await looks.synchronizeMetaInfoMap();
    expect(written()).toHaveLength(1);
  });

  it('changes single fields, beside what others have changed', async () => {
    setConnected(false);
    const photo = { id: 'photo', created: 1 };
    await paint('a');
    await looks.changeMetaInfo('a', { size: 3 });
    // Another phone's change arrives between the edits and their writing. Both edits of "a" then
    // go out in one POST on top of it: red replaces blue, and the picture stays.
    keepAtBackend({ ...blue, referenceUID: 'a', image: photo });
    setConnected(true);
    await looks.synchronizeMetaInfoMap();
    expect(written()).toEqual([{ referenceUID: 'a', color: 'red', size: 3, image: photo }]);
    expect(looks.getMetaInfo('a')?.image).toEqual(photo);
  });

  it('forgets edits that were meant for another home', async () => {
    setConnected(false);
    await paint('a');
    store.dispatch(selectGateway({ uuid: 'g2' }));
    setConnected(true);
    await looks.synchronizeMetaInfoMap();
    expect(looks.metaInfoMap()).toEqual({});
    expect(backend.calls.some(({ call }) => call.startsWith('POST'))).toBe(false);
  });

  it('shows nothing of the former customer once the home is known', async () => {
    TestBed.inject(LocalConfigurationService).writeContent('looks', { a: red });
    // The copy is taken only while nothing is loaded. Connecting in `beforeEach` loaded nothing,
    // since there were no edits to write.
    await looks.updateFromLocalCache();
    expect(looks.getMetaInfo('a')).toEqual(red);
    backend.answers[`HEAD ${LOOKS}`] = { code: 404 };
    await looks.synchronizeMetaInfoMap();
    expect(looks.getMetaInfo('a')).toBeUndefined();
  });

  it('deletes an old picture only when the new one is in place', async () => {
    const withImage = (image: Look['image']) => ({ ...red, image });
    keepAtBackend(withImage({ id: 'old' }));
    const image = { base64: 'AAAA', created: 1 };
    const change = () => looks.changeMetaInfo('a', { color: 'red', image });
    const deleted = () => backend.calls.filter(({ call }) => call === `DELETE ${IMAGES}/old`);

    // The upload has no answer yet and fails before an edit is made, so neither the entry nor the
    // old picture is touched.
    await expect(change()).rejects.toThrow();
    expect([written(), deleted()]).toEqual([[], []]);

    backend.answers[`POST ${IMAGES}`] = { headers: { location: `${IMAGES}/new` } };
    await change();
    expect(written()).toEqual([withImage({ id: 'new', created: 1 })]);
    // The service does not wait for the deletion, so `change` may resolve before the call is made.
    await vi.waitFor(() => expect(deleted()).toHaveLength(1));
  });

  it('ends with the picture that was chosen last, and deletes all others', async () => {
    keepAtBackend({ ...red, image: { id: 'old' } });
    const uploads = ['first', 'second', 'third'].map((id) => {
      const upload = Promise.withResolvers<string>();
      return { ...upload, finish: () => upload.resolve(id) };
    });
    const persistImage = vi.spyOn(TestBed.inject(ImageService), 'persistImage');
    for (const { promise } of uploads) persistImage.mockReturnValueOnce(promise);
    const changes = uploads.map(() => looks.changeMetaInfo('a', { image: { base64: 'AAAA' } }));
    // The second upload ends last. Its choice, 2, is below the 3 already recorded for "a", so its
    // picture is deleted without becoming an edit.
    for (const position of [0, 2, 1]) uploads[position].finish();
    await Promise.all(changes);
    expect(looks.getMetaInfo('a')?.image).toEqual({ id: 'third' });
    const deleted = () => backend.calls.map(({ call }) => call).filter((call) => /^DEL/.test(call));
    const others = ['first', 'old', 'second'].map((id) => `DELETE ${IMAGES}/${id}`);
    await vi.waitFor(() => expect(deleted().sort()).toEqual(others));
  });
});
