/*
 * Runs `RemoteConfigurationService` against a fake backend, whose answers are set by method and
 * URL and whose calls are recorded. Each test starts with cleared local storage and gateway g1,
 * then sets answers and checks the entries returned or the requests sent. A request without a set
 * answer fails with code 404, which several tests rely on. Changing the answers between two reads
 * shows when the service trusts its copy and when it asks again.
 */
import { TestBed } from '@angular/core/testing';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { selectGateway } from '../store/app-action-creators';
import { RemoteNamespace } from '../store/app-constants';
import { StoreService } from '../store/store.service';
import { RemoteConfigurationService } from './remote-configuration.service';

const { PLACE_ORDER, PLACES } = RemoteNamespace;
const pathOf = (namespace: string, gateway = 'g1') =>
  `/storage-service/api/v1/configs/gateways/${gateway}/namespaces/${namespace}`;

describe('RemoteConfigurationService', () => {
  let backend: FakeCommunicationService;
  let configuration: RemoteConfigurationService;
  const order = { id: 'item-order', value: ['p2', 'p1'] };
  const read = (namespace: string) => configuration.getNamespace(namespace);
  // Content may be left out, because for HEAD and POST the service reads just the version header.
  const answer = (call: string, version: string, content?: unknown) =>
    (backend.answers[call] = { headers: { 'x-data-version': version }, content });
  const select = (uuid: string) => TestBed.inject(StoreService).dispatch(selectGateway({ uuid }));

  beforeEach(() => {
    // `useExisting` makes both tokens give one instance, so the answers set here are those that
    // the service receives.
    TestBed.configureTestingModule({
      providers: [{ provide: CommunicationService, useExisting: FakeCommunicationService }],
    });
    TestBed.inject(LocalConfigurationService).clear();
    backend = TestBed.inject(FakeCommunicationService);
    configuration = TestBed.inject(RemoteConfigurationService);
    select('g1');
  });

  it('downloads the usable entries of a namespace, only when the version differs', async () => {
    answer(`HEAD ${pathOf(PLACES)}`, 'A');
    // One entry is no record, one has null values and one lacks an id. Each is dropped alone,
    // without spoiling the rest of the list.
    const defects = [null, { id: 'p2', values: null }, { values: {} }];
    answer(`GET ${pathOf(PLACES)}`, 'A', [...defects, { id: 'p1', values: { color: 'room-red' } }]);
    expect(await read(PLACES)).toEqual({ p1: { color: 'room-red' } });
    // HEAD still says A, which equals the version kept by the first read, so the copy answers and
    // no second GET is sent.
    expect(await read(PLACES)).toEqual({ p1: { color: 'room-red' } });
    expect(backend.calls.filter(({ call }) => call.startsWith('GET'))).toHaveLength(1);
  });

  it('falls back to the last good copy, which an unreadable answer does not replace', async () => {
    answer(`POST ${pathOf(PLACE_ORDER)}`, 'A');
    await configuration.updateNamespace(PLACE_ORDER, [order]);
    // B differs from the kept A and forces a download. Its text is no list, so the download fails
    // before anything is stored and the copy from the upload is returned.
    answer(`HEAD ${pathOf(PLACE_ORDER)}`, 'B');
    answer(`GET ${pathOf(PLACE_ORDER)}`, 'B', '<html></html>');
    expect(await read(PLACE_ORDER)).toEqual({ 'item-order': order });
    // An empty list is a valid answer: its empty record is not null, so it replaces the copy
    // instead of falling back to it.
    answer(`GET ${pathOf(PLACE_ORDER)}`, 'B', []);
    expect(await read(PLACE_ORDER)).toEqual({});
  });

  it('needs no storage while the backend answers', async () => {
    const reading = vi.spyOn(TestBed.inject(LocalConfigurationService), 'readContent');
    // The failed read counts as an empty copy only because HEAD gave a version; without one the
    // error would reach the caller.
    reading.mockRejectedValue(new Error('no storage'));
    answer(`HEAD ${pathOf(PLACE_ORDER)}`, 'A');
    answer(`GET ${pathOf(PLACE_ORDER)}`, 'A', [{ id: 'item-order', values: order }]);
    expect(await read(PLACE_ORDER)).toEqual({ 'item-order': order });
  });

  it('never shows the settings of another home', async () => {
    answer(`POST ${pathOf(PLACE_ORDER)}`, 'A');
    await configuration.updateNamespace(PLACE_ORDER, [order]);
    select('g2');
    // Without a remote version only the copy is left. It is marked as belonging to g1, so for g2
    // it counts as none.
    backend.answers[`HEAD ${pathOf(PLACE_ORDER, 'g2')}`] = { code: 500 };
    expect(await read(PLACE_ORDER)).toBeUndefined();
  });

  it('creates a namespace that does not exist yet, for entries to be written', async () => {
    expect(await read(PLACES)).toBeUndefined();
    // Only POST gets an answer: the GET of `loadNamespace` still fails with 404, which makes it
    // upload an empty list.
    answer(`POST ${pathOf(PLACES)}`, 'A');
    expect(await configuration.loadNamespace(PLACES)).toEqual({});
    expect(backend.calls.at(-1)).toEqual({ call: `POST ${pathOf(PLACES)}`, payload: [] });
  });

  it('writes and deletes single entries, and tells when that is refused', async () => {
    const kitchen = { color: 'room-red' };
    // The slash in the id has to arrive as `%2F`, or it would split the entry's URL into two
    // segments.
    const save = () => configuration.addItemToNamespace(PLACES, 'a/b', kitchen);
    await expect(save()).rejects.toMatchObject({ code: 404 });
    const call = `POST ${pathOf(PLACES)}/a%2Fb`;
    backend.answers[call] = {};
    await save();
    expect(backend.calls.at(-1)).toEqual({ call, payload: { values: kitchen } });
    // Another phone may have deleted it.
    await configuration.removeItemInNamespace(PLACES, 'a/b');
    // Only an entry that is already gone may be ignored; a 500 has to reach the caller.
    backend.answers[`DELETE ${pathOf(PLACES)}/a%2Fb`] = { code: 500 };
    await expect(configuration.removeItemInNamespace(PLACES, 'a/b')).rejects.toMatchObject({
      code: 500,
    });
  });

  it('tells callers of a failed upload, and keeps nothing of it', async () => {
    await expect(configuration.updateNamespace(PLACE_ORDER, [order])).rejects.toMatchObject({
      code: 404,
    });
    // With HEAD failing, the read can draw on nothing but local storage, so undefined proves that
    // the refused upload left no copy.
    backend.answers[`HEAD ${pathOf(PLACE_ORDER)}`] = { code: 500 };
    expect(await read(PLACE_ORDER)).toBeUndefined();
  });
});
