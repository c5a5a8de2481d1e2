import { computed, Directive, inject, input, type Signal } from '@angular/core';
import type { Observable } from 'rxjs';
import {
  getItemOfThing,
  type Item,
  type ItemAccessMode,
  type ItemCategory,
  type Thing,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';

/** The base of the controls that an open tile shows for its item. They follow the thing's state. */
@Directive()
export abstract class ThingItemControlBaseComponent {
  protected readonly thingService = inject(ThingService);
  protected readonly viewConfigService = inject(ThingViewConfigService);

  readonly thingUID = input.required<string>();
  /** Whether the page is in view. Some controls rest while it is covered. */
  readonly parentViewVisible$ = input<Observable<boolean> | null>(null);
  readonly isIconShown = input(true);
  /** Whether the tile looks alarming. */
  readonly danger = input(false);

  protected readonly thing = computed(() => this.thingService.thing(this.thingUID())());
  protected readonly imageId = computed(() => this.getImageId(this.thing()));

  protected readonly thingCommandsDisabled = computed(() => {
    const thing = this.thing();
    return thing !== undefined && !this.viewConfigService.areThingCommandsAllowed(thing);
  });
  protected readonly isPending = computed(() => {
    const thing = this.thing();
    return thing !== undefined && this.viewConfigService.isPending(thing);
  });

  /** Whether a change is on its way to the thing. Until it is there, another tap would undo it. */
  protected isLocked(item: Item): boolean {
    const thing = this.thing();
    return thing !== undefined && this.viewConfigService.isSwitchLocked(thing, item);
  }

  protected getImageId(thing: Thing | undefined): string {
    return thing ? this.viewConfigService.getIconIdOfThing(thing) : 'no-support';
  }

  /** The thing's first item of this category and access mode. */
  protected selectThingItemByCategory(
    category: ItemCategory,
    accessMode: ItemAccessMode,
  ): Signal<Item | undefined> {
    return computed(() => getItemOfThing(this.thing(), [category], accessMode));
  }
}
