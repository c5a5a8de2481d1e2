/*
 * Measures the drawn cards of two rooms that each hold one device of every category, at two list
 * widths. The symbols of the first card have to end inside it, and the second card has to follow
 * 16 px below.
 */
import { TestBed } from '@angular/core/testing';
import { StoreService } from '@hb/core/store';
import { addPlace } from '@hb/places/data';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, ThingCategory } from '@hb/things/data';
import { PlaceListComponent } from './place-list.component';

it.each([288, 358])('tells all kinds of devices on cards %i px wide', async (width) => {
  TestBed.configureTestingModule({ providers: provideFakeHome() });
  const store = TestBed.inject(StoreService);
  // Each category also serves as the uid of its thing, which keeps the uids distinct.
  const things = Object.values(ThingCategory);
  for (const uid of things) {
    store.dispatch(addThing(createFakeThing([], { uid, category: uid })));
  }
  for (const label of ['a', 'b']) store.dispatch(addPlace({ uid: label, label, things }));
  const fixture = TestBed.createComponent(PlaceListComponent);
  const list: HTMLElement = fixture.nativeElement;
  list.style.width = `${width}px`;
  await fixture.whenStable();
  const find = (selector: string) => {
    const found = [...list.querySelectorAll(selector)];
    return found.map((element) => element.getBoundingClientRect());
  };
  // Both rooms hold all the things, so each card contributes one entry per category.
  await vi.waitFor(() => expect(find('li')).toHaveLength(2 * things.length));
  const [first, second] = find('hb-place-card');
  // Entries come in document order, so the first ones belong to the first card.
  const kinds = find('li').slice(0, things.length);
  expect(Math.max(...kinds.map(({ bottom }) => bottom))).toBeLessThan(first.bottom);
  expect(Math.max(...kinds.map(({ right }) => right))).toBeLessThan(first.right);
  expect(second.top - first.bottom).toBe(16);
});
