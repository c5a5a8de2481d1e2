import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Read } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { selectGateway, setSocketConnectionStatus } from '../store/app-action-creators';
import { WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { provideFiles } from './files';
import { LocalConfigurationService } from './local-configuration.service';
import { type MetaInfoEntry, MetaInfoService } from './meta-info.service';

interface Look extends MetaInfoEntry {
  readonly color?: string;
  readonly size?: number;
}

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
  const headers = { 'x-data-version': 'A' };
  const red = { referenceUID: 'a', color: 'red' };
  const blue = { referenceUID: 'b', color: 'blue' };
  const setConnected = (isConnected: boolean) =>
    store.dispatch(
      setSocketConnectionStatus(
        isConnected ? WebsocketStatus.CONNECTED : WebsocketStatus.DISCONNECTED,
      ),
    );
  const keepAtBackend = (...entries: Look[]) =>
    (backend.answers[`GET ${LOOKS}`] = {
      headers,
      content: entries.map((entry) => ({ id: entry.referenceUID, values: entry })),
    });
  const written = () =>
    backend.calls
      .filter(({ call }) => call === `POST ${LOOKS}`)
      .map(({ payload }) => (payload as { values: Look }[]).map(({ values }) => values));

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideFiles(),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
      ],
    });
    TestBed.inject(LocalConfigurationService).clear();
    backend = TestBed.inject(FakeCommunicationService);
    backend.answers[`HEAD ${LOOKS}`] = { headers };
    backend.answers[`POST ${LOOKS}`] = { headers };
    store = TestBed.inject(StoreService);
    store.dispatch(selectGateway({ uuid: 'g1' }));
    setConnected(true);
    looks = TestBed.inject(LookService);
  });

  it('adds an edit to what the backend has, also before anything was loaded', async () => {
    keepAtBackend(blue);
    const writing = looks.persistMetaInfo(red);
    expect(looks.getMetaInfo('a')).toEqual(red);
    await writing;
    expect(written()).toEqual([[blue, red]]);
    expect(looks.getMetaInfo('b')).toEqual(blue);
  });

  it('reads what has the wrong shape as missing, and writes all the same', async () => {
    const content = [{ id: 'b', values: { color: {}, size: 3 } }];
    backend.answers[`GET ${LOOKS}`] = { headers, content };
    await looks.persistMetaInfo(red);
    expect(written()).toEqual([[{ referenceUID: 'b', size: 3 }, red]]);
  });

  it('tries again by itself when the backend has refused an edit', async () => {
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    backend.answers[`POST ${LOOKS}`] = { code: 500 };
    keepAtBackend();
    await looks.persistMetaInfo(red);
    backend.answers[`POST ${LOOKS}`] = { headers };
    vi.advanceTimersByTime(60_000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(written()).toEqual([[red], [red]]));
  });

  it('keeps edits until the backend has taken them', async () => {
    keepAtBackend(blue);
    setConnected(false);
    await looks.persistMetaInfo(red);
    expect(written()).toEqual([]);

    backend.answers[`GET ${LOOKS}`] = { code: 500 };
    setConnected(true);
    await looks.deleteMetaInfo('b');
    expect(written()).toEqual([]);
    expect(looks.metaInfoMap()).toEqual({ a: red });

    keepAtBackend(blue);
    await looks.synchronizeMetaInfoMap();
    expect(written()).toEqual([[red]]);
    await looks.synchronizeMetaInfoMap();
    expect(written()).toHaveLength(1);
  });

  it('changes single fields, beside what others have changed', async () => {
    setConnected(false);
    const photo = { id: 'photo', created: 1 };
    await looks.changeMetaInfo('a', { color: 'red' });
    await looks.changeMetaInfo('a', { size: 3 });
    keepAtBackend({ ...blue, referenceUID: 'a', image: photo });
    setConnected(true);
    await looks.synchronizeMetaInfoMap();
    expect(written()).toEqual([[{ referenceUID: 'a', color: 'red', size: 3, image: photo }]]);
    expect(looks.getMetaInfo('a')?.image).toEqual(photo);
  });

  it('forgets edits that were meant for another home', async () => {
    setConnected(false);
    await looks.persistMetaInfo(red);
    store.dispatch(selectGateway({ uuid: 'g2' }));
    setConnected(true);
    await looks.synchronizeMetaInfoMap();
    expect(looks.metaInfoMap()).toEqual({});
    expect(backend.calls.some(({ call }) => call.startsWith('POST'))).toBe(false);
  });

  it('shows nothing of the former customer once the home is known', async () => {
    TestBed.inject(LocalConfigurationService).writeContent('looks', { a: red });
    await looks.updateFromLocalCache();
    expect(looks.getMetaInfo('a')).toEqual(red);
    backend.answers[`HEAD ${LOOKS}`] = { code: 404 };
    await looks.synchronizeMetaInfoMap();
    expect(looks.getMetaInfo('a')).toBeUndefined();
  });

  it('deletes an old picture only when the new one is in place', async () => {
    const withImage = (image: Look['image']) => ({ ...red, image });
    keepAtBackend(withImage({ id: 'old' }));
    const change = () => looks.persistMetaInfoAndImage(withImage({ base64: 'AAAA', created: 1 }));
    const deleted = () => backend.calls.filter(({ call }) => call === `DELETE ${IMAGES}/old`);

    await expect(change()).rejects.toThrow();
    expect([written(), deleted()]).toEqual([[], []]);

    backend.answers[`POST ${IMAGES}`] = { headers: { location: `${IMAGES}/new` } };
    await change();
    expect(written()).toEqual([[withImage({ id: 'new', created: 1 })]]);
    await vi.waitFor(() => expect(deleted()).toHaveLength(1));
  });
});
