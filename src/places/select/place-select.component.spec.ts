/*
 * Opens the page in a navigation stack and compares the names in its rows with the expected order,
 * with and without an order set by users.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { SortableListService } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import { addPlace } from '@hb/places/data';
import { provideFakeHome } from '@hb/testing';
import { PlaceSelectComponent } from './place-select.component';

// The second order leaves out 'Flur', which shows that a room without a place in it comes first.
it.each([
  ['by name', null, ['Bad', 'Flur', 'Küche']],
  ['as users have sorted their cards', ['Küche', 'Bad'], ['Flur', 'Küche', 'Bad']],
])('lists the rooms %s', async (_name, order, names) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  // Replaced before the page exists, because the page asks for the order once, when it is created.
  TestBed.inject(SortableListService).getKnownOrder = () => Promise.resolve(order);
  const rooms = ['Küche', 'Flur', 'Bad'].map((label) =>
    addPlace({ uid: label, label, things: [] }),
  );
  TestBed.inject(StoreService).dispatch(...rooms);
  const fixture = TestBed.createComponent(NavigationComponent);
  await fixture.componentInstance.pushComponent(PlaceSelectComponent);
  const page: HTMLElement = fixture.nativeElement;
  const rows = () => [...page.querySelectorAll('hbc-list-view-content-item')];
  // The order arrives through a promise, and the list is empty until then.
  await vi.waitFor(() => expect(rows().map((row) => row.textContent.trim())).toEqual(names));
});
