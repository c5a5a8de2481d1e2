import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { ErrorToastService } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { createFakeThing } from './fake-thing';
import { ItemCategory } from './item';
import { ItemStateChangeService } from './item-state-change.service';
import { ThingStatusDetailInfo, ThingStatusValue } from './thing';
import * as actions from './thing-action-creators';
import { ThingService } from './thing.service';

const REQUEST = 'application/vnd.hearthbloom.thing.itemstate-value-change-request-v1+json';
const NORMAL = { value: ThingStatusValue.ONLINE, detailInfo: ThingStatusDetailInfo.NONE };
const PENDING = { value: ThingStatusValue.ONLINE, detailInfo: ThingStatusDetailInfo.VALUE_PENDING };

describe('ItemStateChangeService', () => {
  const { SWITCH, DIMMER, KEY } = ItemCategory;
  const thing = createFakeThing([[SWITCH, false], [DIMMER, 10], [KEY]]);
  const [lamp, dimmer, key] = Object.values(thing.items);
  const toast = { show: vi.fn() };
  let backend: FakeCommunicationService;
  let change: ItemStateChangeService;
  let store: StoreService;

  /** What the store holds of the thing: its status and the targets of its items. */
  function read() {
    const { status, items } = TestBed.inject(ThingService).thing(thing.uid)()!;
    return [status, ...Object.values(items).map(({ state }) => state.targetValue)];
  }
  const sent = () => backend.calls.map(({ payload }) => payload);
  /** The gateway's answers to the requests, in the order in which they left. */
  const refuse = (index: number) =>
    store.dispatch(actions.updateItemStateValueFailed(sent()[index] as actions.ItemChange));

  beforeEach(() => {
    toast.show.mockClear();
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: ErrorToastService, useValue: toast }],
    });
    backend = TestBed.inject(FakeCommunicationService);
    change = TestBed.inject(ItemStateChangeService);
    store = TestBed.inject(StoreService);
    store.dispatch(actions.addThing(thing));
  });

  it('shows a change at once and sends it in the same turn', () => {
    change.changeItemState(lamp, true);
    expect(read()).toEqual([PENDING, true, null, null]);
    expect(sent()).toEqual([{ itemUID: lamp.uid, value: true }]);
  });

  it('takes back what is refused, and says so', () => {
    backend.refused.add(REQUEST);
    change.changeItemState(dimmer, 50);
    expect(read()).toEqual([NORMAL, null, null, null]);
    expect(toast.show).toHaveBeenCalledOnce();
    expect(sent()).toHaveLength(1);
  });

  it('takes back only the change that was refused', () => {
    change.changeItemState(lamp, true);
    change.changeItemState(lamp, false);
    change.changeItemState(lamp, true);
    change.changeItemState(dimmer, 50);
    refuse(0);
    expect(read()).toEqual([PENDING, true, { decimalNumber: 50, unit: 'CELSIUS' }, null]);
    refuse(3);
    expect(read()).toEqual([PENDING, true, null, null]);
    refuse(2);
    expect(read()).toEqual([NORMAL, null, null, null]);
  });

  it("leaves the gateway's own word alone", () => {
    change.changeItemState(lamp, true);
    const offline = { value: ThingStatusValue.OFFLINE, detailInfo: ThingStatusDetailInfo.NONE };
    const report = { thingUID: thing.uid, attribute: 'status', value: offline };
    store.dispatch(actions.setThingAttribute(report));
    refuse(0);
    expect(read()).toEqual([offline, null, null, null]);
  });

  it('sends nothing later on, whatever comes or does not come', () => {
    vi.useFakeTimers();
    change.changeItemState(lamp, true);
    change.changeItemState(lamp, false);
    vi.advanceTimersByTime(120_000);
    vi.useRealTimers();
    expect(sent()).toHaveLength(2);
    expect(read()).toEqual([PENDING, false, null, null]);
  });

  it('does not let a load undo a change that is still on its way', () => {
    vi.useFakeTimers();
    const load = () =>
      store.dispatch(actions.getThingsAfter(change.keepLatestTargets({ [thing.uid]: thing })));
    change.changeItemState(lamp, true);
    load();
    expect(read()).toEqual([PENDING, true, null, null]);
    // The gateway has had its time, so what it said in the load is true.
    vi.advanceTimersByTime(10_000);
    expect(read()).toEqual([NORMAL, null, null, null]);

    change.changeItemState(lamp, true);
    vi.advanceTimersByTime(10_000);
    expect(read()).toEqual([PENDING, true, null, null]);
    load();
    expect(read()).toEqual([NORMAL, null, null, null]);
    vi.useRealTimers();
  });

  it('does not go back to an earlier change that is reported while the latest is on its way', () => {
    const shown = () =>
      read()[1] ?? TestBed.inject(ThingService).thing(thing.uid)()!.items[lamp.uid].state.value;
    const report = (value: boolean) =>
      store.dispatch(actions.setItemStateValue({ itemUID: lamp.uid, value }));
    change.changeItemState(lamp, true);
    change.changeItemState(lamp, false);
    store.dispatch(actions.setItemStateTargetValue({ itemUID: lamp.uid, value: true }));
    expect(shown()).toBe(false);
    report(true);
    expect(shown()).toBe(false);
    report(false);
    // Now somebody uses the switch of the lamp itself.
    report(true);
    expect(shown()).toBe(true);
  });

  it('knows when several changes are reported together', () => {
    change.changeItemState(lamp, true);
    change.changeItemState(lamp, false);
    const reports = [true, false].map((value) =>
      actions.setItemStateValue({ itemUID: lamp.uid, value }),
    );
    store.dispatch(...reports);
    expect(read()).toEqual([PENDING, null, null, null]);
  });

  it('pushes a key and lets it go', () => {
    const push = { pushed: true, pushType: 'SHORT' };
    const release = { pushed: false, pushType: 'SHORT' };
    change.pushAndResetItemState(key.uid, push, release);
    expect(sent().map((payload) => (payload as actions.ItemChange).value)).toEqual([push, release]);
    expect(read()).toEqual([PENDING, null, null, push]);
  });
});
