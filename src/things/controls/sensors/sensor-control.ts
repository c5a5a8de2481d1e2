/*
 * Turns the boolean value of one item into an icon and a line of text. `state` looks the item up
 * by the category that a subclass names, and text and icon both derive from it, so they change
 * together.
 */
import { computed, Directive, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NO_VALUE_PLACEHOLDER } from '@hb/base-ui/util';
import {
  getItemOfThing,
  type Item,
  ItemAccessMode,
  type ItemCategory,
  type Thing,
} from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';

/** The base of the controls that only tell what a sensor notices. */
@Directive()
export abstract class SensorControl extends ThingItemControlBaseComponent {
  private readonly translateService = inject(TranslateService);

  /**
   * Set by the subclass after this constructor has run, so read it only lazily, as `state` does.
   */
  protected abstract readonly category: ItemCategory;
  /** The stem of two icon ids, which end in "-active" and "-inactive". */
  protected abstract readonly icon: string;

  /**
   * Undefined means that the thing has no such item, and a null value that nothing is known yet.
   */
  private readonly state = computed(() => {
    const item = getItemOfThing(this.thing(), [this.category], ItemAccessMode.READ);
    return item && { item, value: this.thingService.getItemValue(item) as boolean | null };
  });

  protected readonly itemText = computed(() => {
    const state = this.state();
    if (!state) return undefined;
    return state.value === null ? NO_VALUE_PLACEHOLDER : this.describe(state.value, state.item);
  });

  /**
   * Compares with null, because false is a known value and must get its own icon.
   */
  protected override getImageId(thing: Thing | undefined): string {
    const isActive = this.state()?.value ?? null;
    if (isActive === null) return super.getImageId(thing);
    return `${this.icon}-${isActive ? 'active' : 'inactive'}`;
  }

  protected abstract describe(isActive: boolean, item: Item): string;

  protected text(key: string): string {
    return this.translateService.instant(key);
  }
}
