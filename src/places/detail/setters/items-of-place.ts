import { computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { ChosenValue } from '@hb/controls';
import { PlaceActions, PlaceService } from '@hb/places/data';
import {
  getItemsOfThing,
  ItemAccessMode,
  type ItemCategory,
  thingHasItem,
  ThingService,
} from '@hb/things/data';
import { injectThingsOfPlace } from '../../things-of-place';

/** How long the devices have to take a value. */
const TIME_TO_REACT = 3000;

interface Target {
  readonly placeUID: () => string;
  readonly category: ItemCategory;
  /** Between the last change and the command. */
  readonly delay: number;
  /** Makes what the gateway takes. */
  readonly createValue: (value: never) => unknown;
}

/** All items of a category in a room, which get one value. Create it where `inject()` works. */
export class ItemsOfPlace<T> {
  private readonly placeActions = inject(PlaceActions);
  private readonly placeService = inject(PlaceService);
  private readonly thingService = inject(ThingService);
  private readonly things = injectThingsOfPlace(() => this.target.placeUID());
  private timer = 0;

  /** What each of them has. Null stands for a value that nobody knows. */
  readonly values = computed(() => {
    const { category } = this.target;
    return this.things()
      .filter((thing) => thingHasItem(thing, [category], ItemAccessMode.READ_WRITE))
      .flatMap(({ uid }) =>
        getItemsOfThing(this.thingService.thing(uid)(), [category], ItemAccessMode.READ_WRITE),
      )
      .map((item) => this.thingService.getItemValue(item) as T | null);
  });

  private readonly waiting: ChosenValue<T>;
  /** Null once all have it, and when the gateway refuses. */
  private readonly sent = linkedSignal<{ values: unknown[]; refusal: unknown }, T | null>({
    source: () => ({ values: this.values(), refusal: this.placeService.refusedItemStates() }),
    computation: (news, previous) => {
      const sent = previous?.value ?? null;
      const isOver =
        news.refusal !== previous?.source.refusal || news.values.every((value) => value === sent);
      return isOver ? null : sent;
    },
  });

  /** What the user has chosen, as long as that is not yet so. */
  readonly chosen = computed(() => this.waiting.value() ?? this.sent());
  /** Whether a command is so new that the devices may not have taken it. */
  readonly isUnderWay = signal(false);
  /** Whether some of them had their time, and did not take the value. */
  readonly isOverdue = computed(
    () => this.sent() !== null && this.waiting.value() === null && !this.isUnderWay(),
  );

  constructor(private readonly target: Target) {
    this.waiting = new ChosenValue<T>((value) => this.send(value), target.delay);
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  choose(value: T): void {
    this.waiting.choose(value);
  }

  private send(value: T): void {
    const { category, createValue, placeUID } = this.target;
    this.sent.set(value);
    this.isUnderWay.set(true);
    clearTimeout(this.timer);
    this.timer = window.setTimeout(() => this.isUnderWay.set(false), TIME_TO_REACT);
    this.placeActions.updateItemStatesOfPlace(placeUID(), category, createValue(value as never));
  }
}
