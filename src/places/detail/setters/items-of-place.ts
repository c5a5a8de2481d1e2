import { computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { ChosenValue } from '@hb/controls';
import { PlaceActions, PlaceService } from '@hb/places/data';
import {
  getItemsOfThing,
  type Item,
  ItemAccessMode,
  type ItemCategory,
  thingHasItem,
  ThingService,
} from '@hb/things/data';
import { injectThingsOfPlace } from '../../things-of-place';

/** How long the devices have to take a value. */
const TIME_TO_REACT = 3000;

interface Target<T> {
  readonly placeUID: () => string;
  readonly category: ItemCategory;
  /** What an item has, or null while nobody knows. */
  readonly readValue: (item: Item) => T | null;
  /** Whether an item has taken the value as far as it can. */
  readonly isSame: (value: T, wanted: T) => boolean;
  /** Between the last change and the command. */
  readonly delay: number;
  /** Makes what the gateway takes. */
  readonly createValue: (value: T) => unknown;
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
      .map((item) => this.target.readValue(item));
  });

  private readonly waiting: ChosenValue<T>;
  /** Null once all have it, when the gateway refuses, and when somebody sets another value. */
  private readonly sent = linkedSignal<{ values: (T | null)[]; refusal: unknown }, T | null>({
    source: () => ({ values: this.values(), refusal: this.placeService.refusedItemStates() }),
    computation: ({ values, refusal }, previous) => {
      if (!previous || previous.value === null) return null;
      const { value: sent, source: before } = previous;
      const isOwn = (value: T | null) =>
        value === null || [sent, this.replaced].some((own) => this.isSame(value, own));
      const isOver =
        refusal !== before.refusal ||
        values.every((value) => this.isSame(value, sent)) ||
        values.some((value, index) => value !== before.values[index] && !isOwn(value));
      return isOver ? null : sent;
    },
  });
  /** What was still on its way when the user chose again: devices report it, too. */
  private replaced: T | null = null;

  /** What the user has chosen, as long as that is not yet so. */
  readonly chosen = computed(() => this.waiting.value() ?? this.sent());
  /** Whether a command is so new that the devices may not have taken it. */
  readonly isUnderWay = signal(false);
  /** Whether some of them had their time, and did not take the value. */
  readonly isOverdue = computed(
    () => this.sent() !== null && this.waiting.value() === null && !this.isUnderWay(),
  );

  constructor(private readonly target: Target<T>) {
    this.waiting = new ChosenValue<T>((value) => this.send(value), target.delay);
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  choose(value: T): void {
    this.waiting.choose(value);
  }

  private isSame(value: T | null, wanted: T | null): boolean {
    return value !== null && wanted !== null && this.target.isSame(value, wanted);
  }

  private send(value: T): void {
    const { category, createValue, placeUID } = this.target;
    this.replaced = this.sent();
    this.sent.set(value);
    this.isUnderWay.set(true);
    clearTimeout(this.timer);
    this.timer = window.setTimeout(() => this.isUnderWay.set(false), TIME_TO_REACT);
    this.placeActions.updateItemStatesOfPlace(placeUID(), category, createValue(value));
  }
}
