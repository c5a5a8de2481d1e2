import { computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { ChosenValue } from '@hb/controls';
import { PlaceActions, PlaceService } from '@hb/places/data';
import {
  getItemsOfThing,
  type Item,
  ItemAccessMode,
  type ItemCategory,
  type Thing,
  ThingService,
} from '@hb/things/data';
import { injectThingsOfPlace } from '../../things-of-place';

/** How long the devices have to take a value, in ms. */
const TIME_TO_REACT = 3000;

interface Target<T> {
  readonly placeUID: () => string;
  readonly category: ItemCategory;
  /** Reads the value of an item. Null while it is unknown. */
  readonly readValue: (item: Item) => T | null;
  /** Whether an item has taken the value as far as it can. */
  readonly isSame: (value: T, wanted: T) => boolean;
  /** The time between the last change and the command, in ms. */
  readonly delay: number;
  /** Brings a value into the form for the gateway. */
  readonly createValue: (value: T) => unknown;
}

/** The items of a category that take a value, also those that never tell theirs. */
export function getItemsToSet(thing: Thing | undefined, category: ItemCategory): Item[] {
  return getItemsOfThing(thing, [category]).filter(
    ({ state }) => state.accessType !== ItemAccessMode.READ,
  );
}

/** All items of a category in a room, which get one value. Create it where `inject()` works. */
export class ItemsOfPlace<T> {
  private readonly placeActions = inject(PlaceActions);
  private readonly placeService = inject(PlaceService);
  private readonly thingService = inject(ThingService);
  private readonly things = injectThingsOfPlace(() => this.target.placeUID());
  private timer = 0;

  /** The values of all items that tell theirs. Null stands for an unknown one. */
  readonly values = computed(() => {
    const { category, readValue } = this.target;
    return this.things()
      .filter((thing) => getItemsToSet(thing, category).length > 0)
      .flatMap(({ uid }) => getItemsToSet(this.thingService.thing(uid)(), category))
      .map((item) => ({ value: readValue(item), accessType: item.state.accessType }))
      .filter(({ value, accessType }) => value !== null || accessType === ItemAccessMode.READ_WRITE)
      .map(({ value }) => value);
  });

  private readonly waiting: ChosenValue<T>;
  /**
   * The value that was sent. Null once all items have it, when the gateway refuses it, and when
   * somebody sets another value.
   */
  private readonly sent = linkedSignal<{ values: (T | null)[]; refusal: unknown }, T | null>({
    source: () => ({ values: this.values(), refusal: this.placeService.refusedItemStates() }),
    computation: ({ values, refusal }, previous) => {
      if (!previous || previous.value === null) return null;
      const { value: sent, source: before } = previous;
      const isOwn = (value: T | null) =>
        value === null || [sent, this.replaced].some((own) => this.isSame(value, own));
      const isOver =
        refusal !== before.refusal ||
        (values.length > 0 && values.every((value) => this.isSame(value, sent))) ||
        values.some((value, index) => value !== before.values[index] && !isOwn(value));
      return isOver ? null : sent;
    },
  });
  /** The value that was on its way when the user chose another one. Devices may still report it. */
  private replaced: T | null = null;

  /** The value that the user has chosen, until all items have it. */
  readonly chosen = computed(() => this.waiting.value() ?? this.sent());
  /** Whether a command is so new that the devices may not have taken it. */
  readonly isUnderWay = signal(false);
  /** Whether some items have not taken the value in time. */
  readonly isOverdue = computed(
    () =>
      this.sent() !== null &&
      this.waiting.value() === null &&
      !this.isUnderWay() &&
      this.values().length > 0,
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
