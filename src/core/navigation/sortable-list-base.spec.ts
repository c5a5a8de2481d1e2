import { ChangeDetectionStrategy, Component, OnInit, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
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

  ngOnInit(): void {
    this.initSortableList('place-dashboard-order');
  }

  readonly shown = () => this.inUserOrder(this.rooms());
  readonly order = () => this.shown().map(({ uid }) => uid);
  readonly hold = () => this.activateDragNDrop(true);
  readonly drag = (previousIndex: number, currentIndex: number) =>
    this.itemDrop({ previousIndex, currentIndex }, this.shown());
  readonly tap = (event = new Event('click')) => this.deactivateDragNDrop(event, this.shown());
}

describe('SortableListBase', () => {
  const updateNamespace = vi.fn(async () => ({}));
  const showError = vi.fn();
  const isConnected$ = new BehaviorSubject(false);
  const getNamespace = vi.fn<() => Promise<object | undefined>>();
  const getKnownNamespace = vi.fn(async (): Promise<object | undefined> => undefined);

  async function create(entries: object | undefined | Promise<object | undefined>) {
    vi.clearAllMocks();
    getNamespace.mockResolvedValue(entries);
    TestBed.configureTestingModule({
      providers: [
        {
          provide: GatewayStatusService,
          useValue: { onAllStatusValid: () => isConnected$ },
        },
        { provide: ErrorToastService, useValue: { show: showError } },
        {
          provide: RemoteConfigurationService,
          useValue: { getKnownNamespace, getNamespace, updateNamespace },
        },
      ],
    });
    const fixture = TestBed.createComponent(RoomListComponent);
    await fixture.whenStable();
    return fixture.componentInstance;
  }

  it('shows new items before the ordered ones and stores the order when the dragging ends', async () => {
    const list = await create({
      'item-order': { id: 'item-order', value: ['attic', 'gone', 'bath'] },
    });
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
    const entry = { id: 'item-order', value: ['attic', 'bath', 'hall'] };
    expect(updateNamespace).toHaveBeenCalledExactlyOnceWith('place-dashboard-order', [entry], 'id');
  });

  it.each([
    ['was refused', ['attic', 'bath'], ['hall', 'attic', 'bath'], 1],
    ['is stored all the same', ['hall', 'bath', 'attic'], ['hall', 'bath', 'attic'], 0],
  ])('takes back an order that %s', async (_name, stored, shown, errors) => {
    const list = await create({ 'item-order': { value: ['attic', 'bath'] } });
    updateNamespace.mockRejectedValueOnce(new Error('no answer'));
    getNamespace.mockResolvedValue({ 'item-order': { value: stored } });
    list.hold();
    list.drag(1, 2);
    list.tap();
    expect(list.order()).toEqual(['hall', 'bath', 'attic']);
    await vi.waitFor(() => expect(list.order()).toEqual(shown));
    expect(showError).toHaveBeenCalledTimes(errors);
  });

  it('begins with the order that this phone knows', async () => {
    getKnownNamespace.mockResolvedValueOnce({ 'item-order': { value: ['attic', 'bath', 'hall'] } });
    const list = await create(new Promise(() => undefined));
    expect(list.order()).toEqual(['attic', 'bath', 'hall']);
  });

  it('stores no order over one that could not be read', async () => {
    const list = await create(undefined);
    list.hold();
    list.drag(0, 1);
    list.tap();
    await vi.waitFor(() => expect(showError).toHaveBeenCalledOnce());
    expect(list.order()).toEqual(['bath', 'hall', 'attic']);
    expect(updateNamespace).not.toHaveBeenCalled();
  });

  it('stores the next order once the one to be replaced has come', async () => {
    const list = await create(undefined);
    getNamespace.mockResolvedValue({ 'item-order': { value: ['attic', 'hall', 'bath'] } });
    const sort = () => {
      list.hold();
      list.drag(0, 1);
      list.tap();
    };
    sort();
    await vi.waitFor(() => expect(list.order()).toEqual(['attic', 'hall', 'bath']));
    expect(updateNamespace).not.toHaveBeenCalled();
    sort();
    expect(updateNamespace).toHaveBeenCalledOnce();
    expect(list.order()).toEqual(['hall', 'attic', 'bath']);
  });

  it('asks for the order until it has one, but not twice at a time', async () => {
    const [first, second] = [0, 1].map(() => Promise.withResolvers<object | undefined>());
    const list = await create(first.promise);
    getNamespace.mockReturnValue(second.promise);
    isConnected$.next(true);
    expect(getNamespace).toHaveBeenCalledOnce();
    first.resolve(undefined);
    await vi.waitFor(() => expect(getNamespace).toHaveBeenCalledTimes(2));
    second.resolve({ 'item-order': { value: ['attic', 'hall', 'bath'] } });
    await vi.waitFor(() => expect(list.order()).toEqual(['attic', 'hall', 'bath']));
    isConnected$.next(false);
    await new Promise((resolve) => setTimeout(resolve));
    expect(getNamespace).toHaveBeenCalledTimes(2);
  });

  it('takes in an order that comes while the cards wait to be dragged', async () => {
    const entries = Promise.withResolvers<object>();
    const list = await create(entries.promise);
    list.hold();
    entries.resolve({ 'item-order': { value: ['attic', 'hall', 'bath'] } });
    await vi.waitFor(() => expect(list.order()).toEqual(['attic', 'hall', 'bath']));
  });
});
