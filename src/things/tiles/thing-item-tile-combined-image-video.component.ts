/*
 * Shows the picture and the video of one camera as two tiles and decides which is open. The state
 * lives in openCategory alone: tiles derives from it what each tile is told, and a tap on a tile
 * or its toggle changes it through toggle. The picture is open at first.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { getItemOfThing, ItemCategory, itemUIDtoThingUID, ThingService } from '@hb/things/data';
import { ThingItemTileComponent } from './thing-item-tile.component';

/** The live picture of a camera above its video. At most one of them is open. */
@Component({
  selector: 'hb-thing-item-tile-combined-image-video',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThingItemTileComponent],
  template: `
    @for (tile of tiles(); track tile.category) {
      <hb-thing-item-tile
        [tileItemUids]="tile.uids"
        [expanded]="tile.expanded"
        [expandable]="true"
        [parentViewVisible$]="parentViewVisible$()"
        (expandedChange)="toggle(tile.category)"
        (click)="toggle(tile.category)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
    }
  `,
})
export class ThingItemTileCombinedImageVideoComponent {
  private readonly thingService = inject(ThingService);

  readonly tileItemUids = input<readonly string[]>([]);
  /** Whether the page is in view. Some controls rest while it is covered. */
  readonly parentViewVisible$ = input<Observable<boolean> | null>(null);

  /**
   * One category or null instead of a flag for each tile, so two can never be open together.
   */
  private readonly openCategory = signal<ItemCategory | null>(ItemCategory.IMAGE);
  private readonly imageUID = computed(() => this.findItemUID(ItemCategory.IMAGE));
  private readonly videoUID = computed(() => this.findItemUID(ItemCategory.VIDEO));
  /**
   * A missing item drops its tile. Each change of openCategory creates new expanded objects, which
   * makes both tiles take over their state again, even where they have toggled themselves.
   */
  protected readonly tiles = computed(() =>
    [
      { category: ItemCategory.IMAGE, uid: this.imageUID() },
      { category: ItemCategory.VIDEO, uid: this.videoUID() },
    ].flatMap(({ category, uid }) =>
      uid ? { category, uids: [uid], expanded: { isOpen: this.openCategory() === category } } : [],
    ),
  );

  /**
   * With the picture open, VIDEO switches to the video, and VIDEO once more closes it and leaves
   * null.
   */
  protected toggle(category: ItemCategory): void {
    this.openCategory.update((open) => (open === category ? null : category));
  }

  /**
   * The first UID serves only to find the thing. The item is then looked up by its category, so
   * the order of the UIDs does not matter.
   */
  private findItemUID(category: ItemCategory): string | undefined {
    const thing = this.thingService.thing(itemUIDtoThingUID(this.tileItemUids()[0]))();
    return getItemOfThing(thing, [category])?.uid;
  }
}
