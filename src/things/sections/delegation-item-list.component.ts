import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ArrayUtils } from '@hb/base-ui/util';
import { CheckboxComponent, ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { StoreService } from '@hb/core/store';
import {
  findItemsForItemValueDelegation,
  type ItemCategory,
  itemUIDtoThingUID,
  selectThings,
  ThingMetaInfoService,
  ThingViewConfigService,
} from '@hb/things/data';

/** A list to tick items of one category that can pass on their value, or take over another's. */
@Component({
  selector: 'hb-delegation-item-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CheckboxComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <hbc-list-view breakLine>
      @for (entry of entries(); track entry.itemUID) {
        <hbc-list-view-content-item [itemText]="entry.label" (onClick)="toggle(entry.itemUID)">
          <hbb-svg-icon class="front-content" [id]="entry.iconId" [size]="32" />
          <hbc-checkbox
            class="back-content"
            [aria-label]="entry.label"
            [checked]="selected().includes(entry.itemUID)"
          />
        </hbc-list-view-content-item>
      } @empty {
        <p class="delegation-item-list__placeholder">{{ placeholderKey() | translate }}</p>
      }
    </hbc-list-view>
  `,
  styles: `
    :host {
      display: block;
    }

    .delegation-item-list__placeholder {
      grid-column: 1 / -1;
      padding: 32px 10%;
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
})
export class DelegationItemListComponent {
  private readonly store = inject(StoreService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly category = input.required<ItemCategory>();
  /** Whether the items pass on their value. */
  readonly isEmitter = input.required<boolean>();
  readonly placeholderKey = input.required<string>();
  /** The uids of the ticked items. At first there may be some that the list does not have. */
  readonly selected = model<readonly string[]>([]);

  /** The list as it is when it opens. It does not change under the user's finger. */
  protected readonly entries = computed(() => {
    const { map: things, thingTypeInfos } = selectThings(this.store.getState());
    return findItemsForItemValueDelegation(
      Object.fromEntries(things),
      thingTypeInfos,
      this.category(),
      this.isEmitter(),
    )
      .map(({ uid: itemUID }) => {
        const thing = things.get(itemUIDtoThingUID(itemUID))!;
        const metaInfo = this.thingMetaInfoService.getMetaInfo(thing.uid);
        return {
          itemUID,
          label: this.viewConfigService.getLabelOfThing(thing),
          iconId: this.viewConfigService.getIconIdOfThing(thing, metaInfo),
        };
      })
      .sort((a, b) => a.label.localeCompare(b.label));
  });

  /** The ticked items that are in the list, in its order. */
  readonly ticked = computed(() => {
    const uids = this.entries().map((entry) => entry.itemUID);
    return ArrayUtils.intersection(uids, this.selected());
  });

  protected toggle(itemUID: string): void {
    this.selected.update((selected) => ArrayUtils.toggle(selected, itemUID));
  }
}
