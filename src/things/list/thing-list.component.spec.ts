import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, type Thing, ThingViewConfigService } from '@hb/things/data';
import { ThingListComponent } from './thing-list.component';

describe('ThingListComponent', () => {
  async function open(...uids: string[]) {
    TestBed.configureTestingModule({ providers: provideFakeHome() });
    const store = TestBed.inject(StoreService);
    const add = (uid: string, fields: Partial<Thing> = {}) =>
      store.dispatch(addThing(createFakeThing([], { uid, label: uid, ...fields })));
    uids.forEach((uid) => add(uid));
    const fixture = TestBed.createComponent(ThingListComponent);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const labels = () =>
      [...page.querySelectorAll('.hb-thing-coin-card__label')].map((label) =>
        label.textContent.trim(),
      );
    return { add, labels };
  }

  it('shows the newest things first, and no bridges', async () => {
    const { add, labels } = await open('a', 'b');
    add('bridge', { bridge: true });
    add('c');
    await vi.waitFor(() => expect(labels()).toEqual(['c', 'b', 'a']));
  });

  it('leaves out only the thing that cannot be drawn', async () => {
    const { add, labels } = await open('a');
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
