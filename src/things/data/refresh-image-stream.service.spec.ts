/*
 * Tests how RefreshImageStreamService renews the addresses of a camera, with a fake backend and a
 * fake clock. A test puts a camera into the store with report, names the addresses that load with
 * answer, and tells the service that a view shows nothing. It then moves the clock and counts the
 * renewal commands in sent. Without a call of answer no address loads, so the service finds the
 * camera in need of renewal.
 */
import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { createFakeThing } from './fake-thing';
import { ItemCategory } from './item';
import { RefreshImageStreamService } from './refresh-image-stream.service';
import { addThing } from './thing-action-creators';

/**
 * The backend files the renewal under this key. The tests use it to set its result, to refuse it
 * and to find it among the calls.
 */
const RENEW = 'application/vnd.hearthbloom.thing.configuration-command-perform-request-v1+json';
const IMAGE = 'https://camera.example/live.jpg';
const VIDEO = 'https://camera.example/live.m3u8';

/**
 * The service looks for the name but sends the uid, which is why the tests expect 'renew' as
 * payload.
 */
const command = { uid: 'renew', name: 'REFRESH_BASE_URL', configurationCommandTypeUID: '' };
/**
 * A command that the service must pass over. It stands first in the default list of report, so
 * taking the first command instead of searching by name would fail the tests.
 */
const other = { uid: 'restart', name: 'RESTART', configurationCommandTypeUID: '' };

describe('RefreshImageStreamService', () => {
  let backend: FakeCommunicationService;
  let service: RefreshImageStreamService;
  const camera = 'thing:fake';

  beforeEach(() => {
    // The clock has to be faked before the service starts a timer, or the pauses would run in real
    // time.
    vi.useFakeTimers();
    // Addresses that do not load are logged as warnings, which these tests cause on purpose.
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    backend = TestBed.inject(FakeCommunicationService);
    backend.results[RENEW] = null;
    service = TestBed.inject(RefreshImageStreamService);
    connect(WebsocketStatus.CONNECTED);
    // Each test thus starts with one view open. Without it the service has no stream for the
    // camera and ignores checkIfRefreshIsNeeded.
    service.initRefreshStream(camera);
  });

  afterEach(() => vi.useRealTimers());

  const connect = (payload: WebsocketStatus) =>
    TestBed.inject(StoreService).dispatch({ type: 'SET_SOCKET_CONNECTION_STATUS', payload });

  // Puts the camera into the store, or newer addresses for it when called again. A null image
  // makes an item without an address, while a missing video makes no item at all, which the
  // service does not count as a fault.
  function report(image: string | null, video?: string, commands = [other, command]): void {
    const items = [[ItemCategory.IMAGE, image] as const];
    const thing = createFakeThing(video ? [...items, [ItemCategory.VIDEO, video]] : items, {
      configuration: { commands },
    });
    TestBed.inject(StoreService).dispatch(addThing(thing));
  }

  // Drops the earlier answers first, so that exactly the given addresses load afterwards.
  const answer = (...addresses: string[]) => {
    for (const key of Object.keys(backend.answers)) delete backend.answers[key];
    for (const address of addresses) backend.answers[`GET ${address}`] = {};
  };
  const sent = () => backend.calls.filter(({ call }) => call === RENEW).map((call) => call.payload);

  // The columns are the name, the picture's address, the video's address, the addresses that load
  // and the number of renewals. One failing address is enough for a renewal, even if the view asks
  // about the other.
  it.each([
    ['has no address', null, undefined, [], 1],
    ['shows no picture', IMAGE, VIDEO, [VIDEO], 1],
    ['plays no video', IMAGE, VIDEO, [IMAGE], 1],
    ['answers', IMAGE, VIDEO, [IMAGE, VIDEO], 0],
    ['has no video', IMAGE, undefined, [IMAGE], 0],
  ])('a camera that %s is renewed if needed', async (_, image, video, valid, count) => {
    report(image, video);
    answer(...valid);
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    // The first pause is one second, so the command goes out just at the end of this step.
    await vi.advanceTimersByTimeAsync(1000);
    expect(sent()).toEqual(Array(count).fill('renew'));
  });

  it('leaves a camera alone that cannot be renewed', async () => {
    report(IMAGE, VIDEO, [other]);
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    // Longer than the 65 seconds between two tests of the addresses, so a repeated attempt would
    // show up too.
    await vi.advanceTimersByTimeAsync(70_000);
    expect(sent()).toEqual([]);
  });

  it('renews once for two views, and goes on when one of them closes', async () => {
    service.initRefreshStream(camera);
    report(IMAGE);
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    // The first call is still waiting for its turn, so this one is dropped and does not lead to a
    // second command.
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    await vi.advanceTimersByTimeAsync(1000);
    expect(sent()).toHaveLength(1);

    // Closing one view also clears its missing picture, which sets the count of renewals back to
    // 0. The next command therefore comes after one second again.
    service.destroyRefreshStream(camera, ItemCategory.IMAGE);
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    await vi.advanceTimersByTimeAsync(1000);
    expect(sent()).toHaveLength(2);

    service.destroyRefreshStream(camera, ItemCategory.IMAGE);
    // With the last view gone the stream is unsubscribed, and the test of the addresses that was
    // due 65 seconds after the renewal does not happen.
    await vi.advanceTimersByTimeAsync(70_000);
    expect(sent()).toHaveLength(2);
  });

  it('asks less and less often for what stays away, until all is back', async () => {
    report(IMAGE, VIDEO);
    /** The seconds until the next command. */
    const findWait = async (category: ItemCategory) => {
      service.checkIfRefreshIsNeeded(camera, category);
      const before = sent().length;
      let seconds = 0;
      // Counts steps of one second until one more command is sent. The loop has no other end, so a
      // service that stays silent makes the test run into its time limit.
      for (; sent().length === before; seconds++) await vi.advanceTimersByTimeAsync(1000);
      return seconds;
    };
    const found: number[] = [];
    for (let time = 0; time < 9; time++) {
      // Takes turns between video and picture, so both are noted as missing while the pauses grow.
      found.push(await findWait(time % 2 ? ItemCategory.IMAGE : ItemCategory.VIDEO));
    }
    // The row of pauses has eight entries. From the eighth renewal on the last entry, 21, is used
    // again.
    expect(found).toEqual([1, 1, 2, 3, 5, 8, 13, 21, 21]);
    // The video is still missing, so the count stays and the pause remains 21 seconds. Confirming
    // the video as well empties the set, and the pause falls back to 1.
    service.confirmLive(camera, ItemCategory.IMAGE);
    expect(await findWait(ItemCategory.VIDEO)).toBe(21);
    service.confirmLive(camera, ItemCategory.VIDEO);
    expect(await findWait(ItemCategory.VIDEO)).toBe(1);
  });

  it('looks at the newest addresses, a while after a renewal too', async () => {
    report(IMAGE);
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    await vi.advanceTimersByTimeAsync(1000);
    const renewed = 'https://camera.example/new.jpg';
    report(renewed);
    answer(renewed);
    // The renewal came at 1 second, so the addresses are tested again at 66. Had the service kept
    // the old address, that test would fail and send a second command.
    await vi.advanceTimersByTimeAsync(70_000);
    expect(sent()).toHaveLength(1);
  });

  it('tries a refused renewal three times, and again after a minute', async () => {
    backend.refused.add(RENEW);
    report(IMAGE);
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    await vi.advanceTimersByTimeAsync(5000);
    // The attempts came at 1, 3 and 5 seconds. The stream is now waiting 65 seconds to start over,
    // and a call during that wait changes nothing.
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    await vi.advanceTimersByTimeAsync(55_000);
    expect(sent()).toHaveLength(3);
    backend.refused.clear();
    // The new start is due at 70 seconds, and the clock goes from 60 to 71. The pause since the
    // first turn is long over, so the command follows at once.
    await vi.advanceTimersByTimeAsync(11_000);
    expect(sent()).toHaveLength(4);
  });

  it('waits for a connection', async () => {
    connect(WebsocketStatus.DISCONNECTED);
    report(IMAGE);
    service.checkIfRefreshIsNeeded(camera, ItemCategory.IMAGE);
    await vi.advanceTimersByTimeAsync(100_000);
    expect(sent()).toEqual([]);
    connect(WebsocketStatus.CONNECTED);
    // The command was held back behind the connection, not dropped, so it goes out during the
    // dispatch without any move of the clock.
    expect(sent()).toHaveLength(1);
  });
});
