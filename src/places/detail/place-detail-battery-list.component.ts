/*
 * Shows the batteries of a room as tiles, and nothing when no thing in it has one. The things of
 * the room feed `batteries`, from which both the tiles and `isLong` are computed, so the list and
 * its folding change together.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ExpandableBlockComponent } from '@hb/base-ui/components';
import { ThingItemTileComponent } from '@hb/things';
import {
  getItemsOfThing,
  ItemCategory,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { injectThingsOfPlace } from '../things-of-place';

/** How full the batteries in a room are. */
@Component({
  selector: 'hb-place-detail-battery-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ExpandableBlockComponent, ThingItemTileComponent, TranslatePipe],
  template: `
    @if (batteries().length) {
      <h2 class="battery-list__heading">{{ 'PLACE_DETAIL.BATTERIES' | translate }}</h2>
      <hbb-expandable-block [expandable]="isLong()" [label]="'PLACE_DETAIL.BATTERIES' | translate">
        @for (battery of batteries(); track battery.itemUIDs[0]) {
          <hb-thing-item-tile
            [tileItemUids]="battery.itemUIDs"
            [customCategoryLabel]="labelOf(battery.thingUID)"
          />
        }
      </hbb-expandable-block>
    }
  `,
  styles: `
    :host {
      display: block;
      border-radius: 12px;
      background: var(--surface-color);

      &:empty {
        display: none;
      }
    }

    .battery-list__heading {
      padding: 16px 16px 0;
      font-size: 16px;
    }
  `,
})
export class PlaceDetailBatteryListComponent {
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly placeUID = input.required<string>();

  /**
   * The input is handed over as a signal and not read here, because a required input has no value
   * yet while the fields are initialised.
   */
  private readonly things = injectThingsOfPlace(this.placeUID);
  /**
   * Each battery gets an entry of its own, so a thing with two batteries yields two tiles with the
   * same label.
   */
  protected readonly batteries = computed(() =>
    this.things().flatMap((thing) =>
      getItemsOfThing(thing, [ItemCategory.BATTERY]).map(({ uid }) => ({
        thingUID: thing.uid,
        itemUIDs: [uid],
      })),
    ),
  );
  /**
   * Counts things, not tiles: four batteries in one thing give a set of size 1 and a short list,
   * while four things with one battery each give 4 and a long one.
   */
  protected readonly isLong = computed(
    () => new Set(this.batteries().map(({ thingUID }) => thingUID)).size > 3,
  );

  protected labelOf(thingUID: string): string {
    const thing = this.thingService.thing(thingUID)();
    return thing ? this.viewConfigService.getLabelOfThing(thing) : '';
  }
}
