/*
 * Checks the life of a change: it shows as the targetValue in the store, goes to the backend, and
 * ends by a refusal, a report or the passing of time. Each test starts connected, with one thing
 * that has a switch at false and a key without a value. The tests move a fake clock, then compare
 * the targets in the store, the payloads sent and the number of toasts.
 */
import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import { createFakeThing } from './fake-thing';
import { ItemCategory } from './item';
import { ItemStateChangeService } from './item-state-change.service';
import * as actions from './thing-action-creators';
import { transferToThing } from './thing-transfer';
import { ThingService } from './thing.service';

/**
 * The fake backend files its refusals and answers under this type.
 */
const REQUEST = 'application/vnd.hearthbloom.thing.itemstate-value-change-request-v1+json';

describe('ItemStateChangeService', () => {
  const { SWITCH, KEY } = ItemCategory;
  const thing = createFakeThing([[SWITCH, false], [KEY]]);
  const [lamp, key] = Object.values(thing.items);
  const show = vi.fn();
  // Both methods share one mock, so a toast of either kind is counted.
  const toast = { show, showFailure: show };
  let backend: FakeCommunicationService;
  let change: ItemStateChangeService;
  let store: StoreService;

  // Reads the store anew at each call, in the order lamp, key.
  const targets = () =>
    Object.values(TestBed.inject(ThingService).thing(thing.uid)()!.items).map(
      ({ state }) => state.targetValue,
    );
  const sent = () => backend.calls.map(({ payload }) => payload);
  const setConnected = (isConnected: boolean) =>
    store.dispatch({
      type: 'SET_SOCKET_CONNECTION_STATUS',
      payload: isConnected ? WebsocketStatus.CONNECTED : WebsocketStatus.DISCONNECTED,
    });
  /** The gateway sends its list, with the thing as it was at first. */
  const load = () => {
    // The thing as the store has it now goes into the transfer, along with the first state.
    const known = TestBed.inject(ThingService).getThing(thing.uid);
    store.dispatch(actions.getThingsAfter({ [thing.uid]: transferToThing(thing, '', known)! }));
  };

  beforeEach(() => {
    // Comes before the services are created, so that no real timer gets started.
    vi.useFakeTimers();
    // The mock outlives a single test, so its count must start again.
    toast.show.mockClear();
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: ErrorToastService, useValue: toast }],
    });
    backend = TestBed.inject(FakeCommunicationService);
    change = TestBed.inject(ItemStateChangeService);
    store = TestBed.inject(StoreService);
    setConnected(true);
    store.dispatch(actions.addThing(thing));
  });

  afterEach(() => vi.useRealTimers());

  it('shows a change at once and sends it in the same turn, only once', () => {
    change.changeItemState(lamp, true);
    expect(targets()).toEqual([true, null]);
    // Two minutes without a report or a loss of connection neither drop the target nor send again.
    vi.advanceTimersByTime(120_000);
    expect(targets()).toEqual([true, null]);
    expect(sent()).toEqual([{ itemUID: lamp.uid, value: true }]);
  });

  it('takes back what is refused, and says so', () => {
    backend.refused.add(REQUEST);
    change.changeItemState(lamp, true);
    expect(targets()).toEqual([null, null]);
    expect(toast.show).toHaveBeenCalledOnce();
  });

  it('gives a change ten seconds before an older report counts', () => {
    change.changeItemState(lamp, true);
    change.changeItemState(lamp, false);
    // The report matches the first change, not the latest target, so it must not end the wait at
    // once.
    store.dispatch(actions.setItemStateValue({ itemUID: lamp.uid, value: true }));
    vi.advanceTimersByTime(9_999);
    expect(targets()).toEqual([false, null]);
    vi.advanceTimersByTime(1);
    expect(targets()).toEqual([null, null]);
    expect(toast.show).not.toHaveBeenCalled();
  });

  it.each([
    ['says when a change got lost with the connection', false, false, 1],
    ['says nothing of one that the gateway had accepted', true, false, 0],
    ['says nothing of one that the device reports after the list', false, true, 0],
  ])('%s', (_name, isAnswered, isReported, toasts) => {
    // Without a result set here, the request stays unanswered, which is how a change can get lost.
    if (isAnswered) backend.results[REQUEST] = null;
    change.changeItemState(lamp, true);
    // The second loss comes 9,999 ms after the lists, one short of the ten seconds, so the wait
    // has to start over and still leads to one toast at most.
    for (let loss = 0; loss < 2; loss++) {
      setConnected(false);
      vi.advanceTimersByTime(10_000);
      setConnected(true);
      load();
      load();
      expect(targets()).toEqual([null, null]);
      vi.advanceTimersByTime(9_999);
      expect(toast.show).not.toHaveBeenCalled();
    }
    if (isReported) store.dispatch(actions.setItemStateValue({ itemUID: lamp.uid, value: true }));
    vi.advanceTimersByTime(60_000);
    expect(toast.show).toHaveBeenCalledTimes(toasts);
  });

  it('gives the device its time to report, whatever becomes of another command', () => {
    change.changeItemState(lamp, true);
    setConnected(false);
    setConnected(true);
    // Set after the lamp's change went out, so that only the key's commands are answered.
    backend.results[REQUEST] = null;
    change.pushAndResetItemState(key.uid, 'pushed', 'released');
    // The ten seconds run from the list, not from the reconnection: at 5,000 + 9,999 ms there is
    // still no toast, and one more millisecond brings it.
    vi.advanceTimersByTime(5000);
    load();
    vi.advanceTimersByTime(9_999);
    expect(toast.show).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(toast.show).toHaveBeenCalledOnce();
  });

  it('pushes a key and lets it go', () => {
    const push = { pushed: true, pushType: 'SHORT' };
    const release = { pushed: false, pushType: 'SHORT' };
    change.pushAndResetItemState(key.uid, push, release);
    expect(sent()).toEqual([push, release].map((value) => ({ itemUID: key.uid, value })));
    // The push stays as the target although the release has been sent too.
    expect(targets()).toEqual([null, push]);
  });
});
