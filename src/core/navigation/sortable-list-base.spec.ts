import { ChangeDetectionStrategy, Component, OnInit, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, filter } from 'rxjs';
import { RemoteConfigurationService } from '../storage/remote-configuration.service';
import { GatewayStatusService } from '../store/gateway-status.service';
import { ErrorToastService } from '../toasts/error-toast.service';
import { SortableListBase } from './sortable-list-base';

const rooms = ['bath', 'hall', 'attic'].map((uid) => ({ uid }));

@Component({
  selector: 'hb-test-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class RoomListComponent extends SortableListBase implements OnInit {
  readonly rooms = signal(rooms);
  readonly isInView$ = new BehaviorSubject(true);

  ngOnInit(): void {
    this.initSortableList('place-dashboard-order', this.isInView$);
  }

  readonly shown = () => this.inUserOrder(this.rooms());
  readonly order = () => this.shown().map(({ uid }) => uid);
  readonly hold = () => this.activateDragNDrop(true);
  readonly drag = (previousIndex: number, currentIndex: number) =>
    this.itemDrop({ previousIndex, currentIndex }, this.shown());
  readonly tap = (event = new Event('click')) => this.deactivateDragNDrop(event);
}

describe('SortableListBase', () => {
  const updateNamespace = vi.fn(async () => ({}));
  const toast = { show: vi.fn() };
  const isConnected$ = new BehaviorSubject(false);
  const loadNamespace = vi.fn<() => Promise<object>>();
  const getKnownNamespace = vi.fn(async (): Promise<object | undefined> => undefined);
  const orderOf = (...value: string[]) => ({ 'item-order': { value } });

  async function create(entries: Promise<object>) {
    vi.clearAllMocks();
    loadNamespace.mockReturnValue(entries);
    TestBed.configureTestingModule({
      providers: [
        {
          provide: GatewayStatusService,
          useValue: {
            onAllStatusValid: (expected?: boolean) =>
              isConnected$.pipe(filter((value) => value === (expected ?? value))),
          },
        },
        { provide: ErrorToastService, useValue: toast },
        {
          provide: RemoteConfigurationService,
          useValue: { getKnownNamespace, loadNamespace, updateNamespace },
        },
      ],
    });
    const fixture = TestBed.createComponent(RoomListComponent);
    await fixture.whenStable();
    return fixture.componentInstance;
  }

  const sort = (list: RoomListComponent, from: number, to: number) => {
    list.hold();
    list.drag(from, to);
    list.tap();
  };
  const reconnect = () => {
    isConnected$.next(false);
    isConnected$.next(true);
  };

  it('shows new items before the ordered ones and stores the order when the dragging ends', async () => {
    const list = await create(Promise.resolve(orderOf('attic', 'gone', 'bath')));
    expect(list.order()).toEqual(['hall', 'attic', 'bath']);

    const tap = new Event('click');
    const stopPropagation = vi.spyOn(tap, 'stopPropagation');
    list.tap(tap);
    expect(stopPropagation).not.toHaveBeenCalled();
    list.hold();
    list.drag(0, 2);
    // A report about the rooms undoes nothing.
    list.rooms.set([...rooms]);
    expect(list.order()).toEqual(['attic', 'bath', 'hall']);
    expect(updateNamespace).not.toHaveBeenCalled();

    list.tap(tap);
    expect(stopPropagation).toHaveBeenCalledOnce();
    await vi.waitFor(() => expect(updateNamespace).toHaveBeenCalled());
    const entry = { id: 'item-order', value: ['attic', 'bath', 'hall'] };
    expect(updateNamespace).toHaveBeenCalledExactlyOnceWith('place-dashboard-order', [entry], 'id');
  });

  const sorted = ['hall', 'bath', 'attic'];
  const refused = { code: 500 };
  const silence = new Error('no answer');
  const taken = 'CARD_LIST.ORDER_REFUSED';
  it.each<[string, object, string[] | null, string[], string[]]>([
    ['was refused', refused, ['attic', 'bath'], ['hall', 'attic', 'bath'], [taken]],
    ['got lost', silence, ['attic', 'bath'], ['hall', 'attic', 'bath'], [taken]],
    ['is stored all the same', silence, sorted, sorted, []],
    ['may be stored', silence, null, sorted, ['APP.NO_BACKEND_ANSWER']],
  ])('looks whether an order counts that %s', async (_name, failure, stored, shown, told) => {
    const list = await create(Promise.resolve(orderOf('attic', 'bath')));
    updateNamespace.mockRejectedValueOnce(failure);
    if (stored) loadNamespace.mockResolvedValue(orderOf(...stored));
    else loadNamespace.mockRejectedValue(silence);
    sort(list, 1, 2);
    expect(list.order()).toEqual(sorted);
    await vi.waitFor(() => expect(loadNamespace).toHaveBeenCalledTimes(2));
    await vi.waitFor(() => expect(list.order()).toEqual(shown));
    expect(toast.show.mock.calls.flat()).toEqual(told);
  });

  it('begins with the order that this phone knows', async () => {
    getKnownNamespace.mockResolvedValueOnce(orderOf('attic', 'bath', 'hall'));
    const list = await create(new Promise(() => undefined));
    expect(list.order()).toEqual(['attic', 'bath', 'hall']);
  });

  it('stores no order over one that it has not read', async () => {
    const list = await create(Promise.reject(silence));
    loadNamespace.mockResolvedValue(orderOf('attic', 'hall', 'bath'));
    sort(list, 0, 1);
    await vi.waitFor(() => expect(list.order()).toEqual(['attic', 'hall', 'bath']));
    expect(updateNamespace).not.toHaveBeenCalled();
    sort(list, 0, 1);
    await vi.waitFor(() => expect(updateNamespace).toHaveBeenCalledOnce());
    expect(list.order()).toEqual(['hall', 'attic', 'bath']);
  });

  it('stores an order that was chosen before the first answer', async () => {
    getKnownNamespace.mockResolvedValueOnce(orderOf('attic', 'bath'));
    const answer = Promise.withResolvers<object>();
    const list = await create(answer.promise);
    list.hold();
    list.drag(0, 1);
    answer.resolve(orderOf('attic', 'bath'));
    // The list has to take in the answer first.
    await new Promise((resolve) => setTimeout(resolve));
    list.tap();
    await vi.waitFor(() => expect(updateNamespace).toHaveBeenCalledOnce());
  });

  it('learns how others have sorted, but one question at a time', async () => {
    const first = Promise.withResolvers<object>();
    const list = await create(first.promise);
    loadNamespace.mockResolvedValue(orderOf('attic', 'hall', 'bath'));
    reconnect();
    expect(loadNamespace).toHaveBeenCalledOnce();
    first.resolve({});
    await vi.waitFor(() => expect(list.order()).toEqual(['attic', 'hall', 'bath']));
    loadNamespace.mockResolvedValue(orderOf('hall', 'bath', 'attic'));
    reconnect();
    await vi.waitFor(() => expect(list.order()).toEqual(['hall', 'bath', 'attic']));
  });

  it('asks once in a while, and only in view, but again after a lost connection', async () => {
    vi.useFakeTimers({ toFake: ['performance'] });
    const list = await create(Promise.resolve({}));
    const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));
    const steps: [() => void, number][] = [
      [() => isConnected$.next(true), 0],
      [comeBack, 0],
      [reconnect, 1],
      [() => list.isInView$.next(false), 0],
      [reconnect, 0],
      [() => list.isInView$.next(true), 1],
      [() => vi.advanceTimersByTime(5000), 0],
      [comeBack, 1],
      [comeBack, 0],
    ];
    for (const [take, requests] of steps) {
      loadNamespace.mockClear();
      take();
      await new Promise((resolve) => setTimeout(resolve));
      expect(loadNamespace).toHaveBeenCalledTimes(requests);
    }
    vi.useRealTimers();
  });

  it('asks for the order only once the own one is stored', async () => {
    const list = await create(Promise.resolve(orderOf('bath', 'hall', 'attic')));
    const former = Promise.withResolvers<object>();
    loadNamespace.mockReturnValue(former.promise);
    reconnect();
    const storing = Promise.withResolvers<object>();
    updateNamespace.mockReturnValueOnce(storing.promise);
    sort(list, 0, 1);
    former.resolve(orderOf('bath', 'hall', 'attic'));
    reconnect();
    await new Promise((resolve) => setTimeout(resolve));
    expect(list.order()).toEqual(['hall', 'bath', 'attic']);
    expect(loadNamespace).toHaveBeenCalledTimes(2);
    loadNamespace.mockResolvedValue(orderOf('hall', 'bath', 'attic'));
    storing.resolve({});
    await vi.waitFor(() => expect(loadNamespace).toHaveBeenCalledTimes(3));
  });

  it('takes in an order that comes while the cards wait to be dragged', async () => {
    const list = await create(Promise.resolve({}));
    list.hold();
    loadNamespace.mockResolvedValue(orderOf('attic', 'hall', 'bath'));
    reconnect();
    await vi.waitFor(() => expect(list.order()).toEqual(['attic', 'hall', 'bath']));
    list.tap();
    await new Promise((resolve) => setTimeout(resolve));
    expect(updateNamespace).not.toHaveBeenCalled();
  });

  it.each<[string, (list: RoomListComponent) => void]>([
    ['a tap', (list) => list.tap()],
    ['a deletion', (list) => list.stopSorting()],
    ['a new page in place of the list', (list) => list.ngOnDestroy()],
  ])('stores what was moved before a card was held again, once %s ends it', async (_name, end) => {
    const list = await create(Promise.resolve({}));
    list.hold();
    list.drag(0, 2);
    list.hold();
    loadNamespace.mockResolvedValue(orderOf('attic', 'hall', 'bath'));
    reconnect();
    await new Promise((resolve) => setTimeout(resolve));
    end(list);
    await vi.waitFor(() => expect(updateNamespace).toHaveBeenCalledOnce());
    expect(list.order()).toEqual(['hall', 'attic', 'bath']);
  });
});
