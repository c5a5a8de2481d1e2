import { ErrorHandler, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OrientationService } from '@hb/base-ui/components';
import { By } from '@angular/platform-browser';
import { CardListComponent } from '@hb/core/navigation';
import { NavigationService } from '@hb/base-ui/navigation';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, type Thing, ThingViewConfigService } from '@hb/things/data';
import { ThingListComponent } from './thing-list.component';

describe('ThingListComponent', () => {
  const selected = vi.fn();
  const removed = vi.fn();

  async function open(isTablet: boolean, ...uids: string[]) {
    TestBed.configureTestingModule({
      providers: provideFakeHome(),
    });
    vi.spyOn(TestBed.inject(OrientationService), 'isTabletMode').mockReturnValue(isTablet);
    selected.mockReset();
    removed.mockReset();
    const store = TestBed.inject(StoreService);
    const add = (uid: string, fields: Partial<Thing> = {}) =>
      store.dispatch(addThing(createFakeThing([], { uid, label: uid, ...fields })));
    uids.forEach((uid) => add(uid));
    const bindings = [outputBinding('onSelect', selected), outputBinding('onCoinRemoved', removed)];
    const fixture = TestBed.createComponent(ThingListComponent, { bindings });
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const labels = () =>
      [...page.querySelectorAll('.hb-thing-coin-card__label')].map((label) =>
        label.textContent.trim(),
      );
    return { add, fixture, labels, store };
  }
  const remove = (uid: string) => ({ type: 'DELETE_THING', payload: uid });

  it('shows the newest things first, and no bridges', async () => {
    const { add, labels } = await open(false, 'a', 'b');
    add('bridge', { bridge: true });
    add('c');
    await vi.waitFor(() => expect(labels()).toEqual(['c', 'b', 'a']));
    expect(selected).not.toHaveBeenCalled();
  });

  it('always has a selected thing on a tablet, and the same one as long as it is there', async () => {
    const { add, fixture, store } = await open(true, 'a', 'b');
    expect(selected).toHaveBeenCalledExactlyOnceWith('b');

    store.dispatch(remove('a'));
    add('c');
    await fixture.whenStable();
    expect(removed).not.toHaveBeenCalled();

    store.dispatch(remove('b'));
    await fixture.whenStable();
    store.dispatch(remove('c'));
    await fixture.whenStable();
    expect(removed.mock.calls).toEqual([['c'], [null]]);
    expect(selected).toHaveBeenCalledOnce();
  });

  it('ends the sorting with the back button, also beside a page', async () => {
    const { fixture } = await open(true, 'a', 'b');
    const list = fixture.debugElement.query(By.directive(CardListComponent));
    const { isDragNDropAllowed } = list.componentInstance as CardListComponent;
    isDragNDropAllowed.set(true);
    TestBed.inject(NavigationService).goBack();
    expect(isDragNDropAllowed()).toBe(false);
  });

  it.each([
    [358, 2],
    [98, 1],
  ])('%i pixels wide, it has %i cards in a row', async (width, count) => {
    const { fixture } = await open(true, 'a', 'b', 'c');
    const list: HTMLElement = fixture.nativeElement;
    list.style.width = `${width}px`;
    const cards = [...list.querySelectorAll<HTMLElement>('.hb-card-list__card')];
    expect(cards.filter(({ offsetTop }) => offsetTop === cards[0].offsetTop)).toHaveLength(count);
  });

  it('leaves out only the thing that cannot be drawn', async () => {
    const { add, labels } = await open(false, 'a');
    vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    const viewConfigService = TestBed.inject(ThingViewConfigService);
    const createThingCoin = viewConfigService.createThingCoin.bind(viewConfigService);
    vi.spyOn(viewConfigService, 'createThingCoin').mockImplementation((thing) => {
      if (thing.uid === 'odd') throw new Error('odd');
      return createThingCoin(thing);
    });
    add('odd');
    add('c');
    await vi.waitFor(() => expect(labels()).toEqual(['c', 'a']));
  });
});
