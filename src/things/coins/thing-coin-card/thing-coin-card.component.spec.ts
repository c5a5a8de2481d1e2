/*
 * Checks the card of a thing against a store that holds one smoke detector and its room. `show`
 * fills the store, creates the card and waits until it is stable; the tests then read its text and
 * classes or click it. Ids of opened things are gathered in `opened`.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StoreService } from '@hb/core/store';
import { addPlace } from '@hb/places/data';
import { provideFakeHome } from '@hb/testing';
import {
  addThing,
  createFakeThing,
  ItemCategory,
  type Thing,
  ThingCategory,
  ThingStatusDetailInfo,
  ThingStatusValue,
} from '@hb/things/data';
import { ThingCoinCardComponent } from './thing-coin-card.component';

const offline = { value: ThingStatusValue.OFFLINE, detailInfo: ThingStatusDetailInfo.NONE };

describe('ThingCoinCardComponent', () => {
  const opened: string[] = [];
  const canBeClicked = signal(true);
  const smoke = (isOn: boolean, fields?: Partial<Thing>) =>
    createFakeThing([[ItemCategory.SMOKE, isOn]], {
      category: ThingCategory.SMOKE_DETECTOR,
      label: 'Melder',
      ...fields,
    });

  // The thing and a place that lists it go into the store before the card is created, so its first
  // rendering has both names.
  async function show(thing: Thing): Promise<HTMLElement> {
    TestBed.configureTestingModule({
      providers: [provideFakeHome()],
    });
    const hall = { uid: 'hall', label: 'Flur', things: [thing.uid] };
    TestBed.inject(StoreService).dispatch(addThing(thing), addPlace(hall));
    // Without `warningOnActive`, the card would show no warning for smoke.
    const coin = { thingUID: thing.uid, coinConfiguration: { warningOnActive: true } };
    const fixture = TestBed.createComponent(ThingCoinCardComponent, {
      bindings: [
        inputBinding('thingCoin', () => coin),
        inputBinding('canBeClicked', canBeClicked),
        outputBinding<string>('onClick', (uid) => opened.push(uid)),
      ],
    });
    await fixture.whenStable();
    return fixture.nativeElement;
  }

  // The last case reports smoke as well, yet expects no warning, since being out of reach takes
  // precedence. The location has no class of its own for that.
  it.each([
    ['quiet', smoke(false), ''],
    ['smoke', smoke(true), 'label-warning location-warning'],
    ['out of reach', smoke(true, { status: offline }), 'label-not-available'],
  ])('names the thing and its room: %s', async (_name, thing, modifiers) => {
    const card = await show(thing);
    expect(card.innerText).toMatch(/^Melder\s+Flur$/);
    // Looks only inside the card, so classes of the host do not count. From
    // "hb-thing-coin-card__label hb-thing-coin-card--label-warning" the pattern keeps
    // "label-warning".
    const classes = [...card.querySelectorAll('[class*="hb-thing-coin-card--"]')].map(
      ({ className }) => /--(.*)/.exec(className)![1],
    );
    expect(classes.join(' ')).toBe(modifiers);
  });

  it('opens the thing once for a tap', async () => {
    const card = await show(smoke(false));
    // This click bubbles up to the host, which must answer it only once.
    card.querySelector('button')!.click();
    canBeClicked.set(false);
    TestBed.tick();
    // Clicks the host directly while clicks are refused, so nothing may be added to `opened`.
    card.click();
    expect(opened).toEqual(['thing:fake']);
  });
});
