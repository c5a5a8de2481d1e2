/*
 * Turns the items of the thing, selected by the given categories, into pairs of a tile component
 * and its inputs. The template renders the pairs through an outlet, inside a group that starts
 * closed. The view configuration picks the tile by the category of the item, so the list itself
 * knows none of the tiles.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ComponentOutletDirective } from '@hb/base-ui/navigation';
import { ListViewAccordionGroupComponent, ListViewComponent } from '@hb/controls';
import {
  getItemsOfThing,
  type ItemCategory,
  type Thing,
  ThingViewConfigService,
} from '@hb/things/data';

/** The tiles of some of a thing's items, in a group that opens with a tap. */
@Component({
  selector: 'hb-thing-detail-item-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ComponentOutletDirective,
    ListViewAccordionGroupComponent,
    ListViewComponent,
    TranslatePipe,
  ],
  template: `
    <hbc-list-view>
      <hbc-list-view-accordion-group
        customStyle="transparent-background"
        [caption]="'THING-DETAIL-ITEM-LIST.ITEM-LIST-HEADING' | translate"
        [expanded]="false"
      >
        @for (entry of shownItemEntries(); track $index) {
          <ng-container
            [hbbComponentOutlet]="entry.componentType"
            [hbbComponentOutletInputs]="entry.inputs"
          />
        }
      </hbc-list-view-accordion-group>
    </hbc-list-view>
  `,
})
export class ThingDetailItemListComponent {
  private readonly viewConfigService = inject(ThingViewConfigService);

  /**
   * May be undefined, and is then passed on like that to getItemsOfThing.
   */
  readonly thing = input<Thing>();
  readonly itemCategories = input<readonly ItemCategory[]>([]);

  /**
   * Follows both inputs. A tile takes a list of uids but gets one item here: the item 'a' leads to
   * tileItemUids ['a'], so two items make two tiles.
   */
  protected readonly shownItemEntries = computed(() =>
    getItemsOfThing(this.thing(), this.itemCategories()).map(({ uid, category }) => ({
      componentType: this.viewConfigService.getItemTileComponent(category),
      inputs: { tileItemUids: [uid] },
    })),
  );
}
