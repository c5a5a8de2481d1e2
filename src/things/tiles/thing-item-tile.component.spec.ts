/*
 * Checks which of several items a tile shows, when its value gives way to a control, and what it
 * reports when users open or close it. The tests put a fake thing into the store, render the tile
 * through show and read the text of the page. A fake control prints its inputs, so that the text
 * also reveals what the tile hands on.
 */
import { Component, input, inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideComponents, ThingItemControlRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, ItemAccessMode, ItemCategory } from '@hb/things/data';
import { ThingItemTileComponent } from './thing-item-tile.component';

const { ALARM, DIMMER, SWITCH } = ItemCategory;

/**
 * Stands in for the control of an alarm. Both inputs appear in its text, where a test can compare
 * them.
 */
@Component({ template: 'control of {{ thingUID() }}, danger: {{ danger() }}' })
class SirenControl {
  readonly thingUID = input<string>();
  readonly danger = input<boolean>();
}

describe('ThingItemTileComponent', () => {
  let store: StoreService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        provideComponents(ThingItemControlRegistryService, {
          ThingItemControlSirenComponent: SirenControl,
        }),
      ],
    });
    store = TestBed.inject(StoreService);
  });

  // The UIDs fit the first two items of a fake thing. When it has only one, the second UID finds
  // nothing and the tile leaves it out. Unless a test binds expanded, the tile is open.
  async function show(...bindings: ReturnType<typeof inputBinding>[]) {
    const uids = ['thing:fake:0', 'thing:fake:1'];
    const fixture = TestBed.createComponent(ThingItemTileComponent, {
      bindings: [inputBinding('tileItemUids', () => uids), ...bindings],
    });
    await fixture.whenStable();
    return fixture;
  }

  // The switch comes first in the thing, but it only accompanies the dimmer, so the tile passes
  // over it. The end of the pattern makes sure that nothing follows the value.
  it('shows the dimmer, not the switch before it', async () => {
    store.dispatch(
      addThing(
        createFakeThing([
          [SWITCH, true],
          [DIMMER, 40],
        ]),
      ),
    );
    const { nativeElement } = await show();
    expect(nativeElement.innerText).toMatch(/DIMMER\s+40$/);
  });

  // The tile is open by default here, so it is the access type alone that keeps the control away.
  it('shows the value of an item that can only be read in place of a control', async () => {
    const siren = createFakeThing([[ALARM, true]]);
    const [item] = Object.values(siren.items);
    const state = { ...item.state, accessType: ItemAccessMode.READ };
    // Copies replace the item and its thing, with the same UID as key, because the tile finds its
    // item by that key.
    store.dispatch(addThing({ ...siren, items: { [item.uid]: { ...item, state } } }));
    const { nativeElement } = await show();
    expect(nativeElement.innerText).toContain('THING-ITEM.ON');
    expect(nativeElement.innerText).not.toContain('control');
  });

  // An item without a value gets a dash, not an empty tile.
  it('shows that nothing was reported', async () => {
    store.dispatch(addThing(createFakeThing([[ItemCategory.MILDEW]])));
    expect((await show()).nativeElement.innerText).toMatch(/MILDEW\s+—$/);
  });

  it('shows the picture of a camera, not its mode before it', async () => {
    // Without the const assertions the pairs would widen to plain arrays and no longer fit the
    // parameter of createFakeThing.
    const items = [[ItemCategory.DAY_NIGHT, 'DAY'] as const, [ItemCategory.IMAGE, '/a'] as const];
    store.dispatch(addThing(createFakeThing(items)));
    const { nativeElement } = await show();
    expect(nativeElement.innerText).toContain('IMAGE');
  });

  it('has the control while it is open', async () => {
    store.dispatch(addThing(createFakeThing([[ALARM, true]])));
    // Frozen, so a tile that wrote its state back into the parent's object would throw. It has to
    // keep its own copy of the flag.
    const expanded = Object.freeze({ isOpen: false });
    const changes: boolean[] = [];
    const fixture = await show(
      inputBinding('expandable', () => true),
      inputBinding('expanded', signal(expanded)),
      outputBinding<boolean>('expandedChange', (isOpen) => changes.push(isOpen)),
    );
    const tile: HTMLElement = fixture.nativeElement;
    const toggle = async () => {
      tile.querySelector<HTMLElement>('[aria-expanded]')!.click();
      await fixture.whenStable();
    };
    expect(tile.innerText).toContain('THING-ITEM.ON');

    await toggle();
    // The control takes the place of the value, and the alarm reaches it as danger.
    expect(tile.innerText).toContain('control of thing:fake, danger: true');
    expect(tile.innerText).not.toContain('THING-ITEM.ON');

    // The new state of the same thing must reach the control while it is open, without closing it.
    store.dispatch(addThing(createFakeThing([[ALARM, false]])));
    await fixture.whenStable();
    expect(tile.innerText).toContain('danger: false');

    await toggle();
    expect(tile.innerText).not.toContain('control');
    // One event for each tap, with the state after it. The change in the store between the taps
    // adds none.
    expect(changes).toEqual([true, false]);
  });
});
