import { computed, Directive, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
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

  protected abstract readonly category: ItemCategory;
  /** The stem of two icon ids, which end in "-active" and "-inactive". */
  protected abstract readonly icon: string;

  private readonly state = computed(() => {
    const item = getItemOfThing(this.thing(), [this.category], ItemAccessMode.READ);
    return item && { item, isActive: this.thingService.getItemValue(item) === true };
  });

  protected readonly itemText = computed(() => {
    const state = this.state();
    return state && this.describe(state.isActive, state.item);
  });

  protected override getImageId(thing: Thing | undefined): string {
    const state = this.state();
    if (!state) return super.getImageId(thing);
    return `${this.icon}-${state.isActive ? 'active' : 'inactive'}`;
  }

  protected abstract describe(isActive: boolean, item: Item): string;

  protected text(key: string): string {
    return this.translateService.instant(key);
  }
}
