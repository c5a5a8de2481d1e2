import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { ClockService, SvgIconComponent } from '@hb/base-ui/components';
import { ComponentOutletDirective } from '@hb/base-ui/navigation';
import { NumberUtils, translateIfKey } from '@hb/base-ui/util';
import { TabChangeService } from '@hb/core/navigation';
import {
  getItemsOfThing,
  type Item,
  ItemCategory,
  itemUIDtoThingUID,
  type ThingInfoModal,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { ThingInfoModalService } from '../thing-info-modal.service';
import { averagePower } from './average-power';
import { averageTemperature } from './average-temperature';
import { getItemTileLook } from './item-tile-look';

/**
 * One item of a thing: its value or, while the tile is open, the control that changes or examines
 * it. Of several temperatures, or of what several things consume, it shows the mean.
 */
@Component({
  selector: 'hb-thing-item-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective, SvgIconComponent, TranslatePipe],
  templateUrl: './thing-item-tile.component.html',
  styleUrl: './thing-item-tile.component.scss',
})
export class ThingItemTileComponent {
  private readonly clock = inject(ClockService);
  private readonly infoModalService = inject(ThingInfoModalService);
  private readonly tabChangeService = inject(TabChangeService);
  private readonly thingService = inject(ThingService);
  private readonly translateService = inject(TranslateService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly tileItemUids = input<readonly string[]>([]);
  /** A text or its key, in place of the name of the category. */
  readonly customCategoryLabel = input<string | null>(null);
  readonly expanded = input({ isOpen: true });
  /** Whether users may open and close the tile. */
  readonly expandable = input(false);
  /** Whether the page is in view. Some controls rest while it is covered. */
  readonly parentViewVisible$ = input<Observable<boolean> | null>(null);
  readonly expandedChange = output<boolean>();

  private readonly items = computed(() =>
    this.tileItemUids()
      .map((uid) => this.thingService.thing(itemUIDtoThingUID(uid))()?.items[uid])
      .filter((item) => item !== undefined),
  );
  private readonly item = computed(() => {
    const item = findOwnItem(this.items());
    if (item?.category === ItemCategory.TEMPERATURE) {
      return averageTemperature(this.items(), this.clock.now());
    }
    return item?.category === ItemCategory.ENERGY_CURRENT ? averagePower(this.items()) : item;
  });

  protected readonly look = computed(() => {
    const item = this.item();
    return getItemTileLook(item, item && this.thingService.getItemValue(item));
  });
  protected readonly label = computed(() =>
    translateIfKey(this.translateService, this.customCategoryLabel() || this.look().label),
  );
  protected readonly value = computed(() => {
    const item = this.item();
    if (!item) return '';
    const isUnknownTemperature =
      item.category === ItemCategory.TEMPERATURE && item.state.value == null;
    return isUnknownTemperature
      ? NumberUtils.formatWithUnit(null, this.text('MEASUREMENT_UNIT.CELSIUS'))
      : this.thingService.getDisplayValue(item);
  });

  /** The item whose history the tile leads to. */
  protected readonly analyticsItem = computed(() => {
    const item = this.item();
    // The current power has no history of its own: the tile leads to that of the meter beside it.
    const isPower = item?.category === ItemCategory.ENERGY_CURRENT;
    const shown = isPower ? this.findOnlyMeter(item) : item;
    return shown && this.tabChangeService.canNavigateToAnalytics(shown) ? shown : undefined;
  });

  protected readonly control = computed(() => {
    const item = this.item();
    return item && this.viewConfigService.getItemDetailControl(item);
  });
  protected readonly controlInputs = computed(() => ({
    thingUID: itemUIDtoThingUID(this.item()?.uid),
    isIconShown: false,
    danger: this.look().danger,
    parentViewVisible$: this.parentViewVisible$(),
  }));

  private readonly isExpanded = linkedSignal(() => this.expanded().isOpen);
  protected readonly isOpen = computed(() => this.isExpanded() && this.control() !== undefined);

  protected toggleExpanded(event: Event): void {
    event.stopPropagation();
    this.isExpanded.update((isExpanded) => !isExpanded);
    this.expandedChange.emit(this.isExpanded());
  }

  protected navigateToAnalytics(event: Event, item: Item): void {
    event.stopPropagation();
    void this.tabChangeService.navigateToMenuAnalytics(item);
  }

  protected openInformation(event: Event, information: ThingInfoModal): void {
    event.stopPropagation();
    this.infoModalService.openThingInfoModal(information);
  }

  private findOnlyMeter({ uid }: Item): Item | undefined {
    const thing = this.thingService.thing(itemUIDtoThingUID(uid))();
    const meters = getItemsOfThing(thing, [ItemCategory.ENERGY_TOTAL]);
    return meters.length === 1 && this.items().length === 1 ? meters[0] : undefined;
  }

  private text(key: string): string {
    return this.translateService.instant(key);
  }
}

/**
 * The item that the tile is about. Beside it, the tile may have the switches of a dimmer, the
 * mildew of a humidity or the mode of a camera.
 */
function findOwnItem(items: readonly Item[]): Item | undefined {
  const companions = [ItemCategory.SWITCH, ItemCategory.MILDEW, ItemCategory.DAY_NIGHT];
  return items.find(({ category }) => !companions.includes(category)) ?? items[0];
}
