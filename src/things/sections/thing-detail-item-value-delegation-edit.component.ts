import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import {
  ButtonComponent,
  CheckboxComponent,
  ListViewComponent,
  ListViewContentItemComponent,
} from '@hb/controls';
import { StoreService } from '@hb/core/store';
import {
  findItemsForItemValueDelegation,
  findItemUIDsLinkedByItemValueDelegators,
  ItemValueDelegatorActions,
  itemUIDtoThingUID,
  selectThings,
  ThingMetaInfoService,
  ThingViewConfigService,
} from '@hb/things/data';
import { DialogPage } from './dialog-page';

interface Entry {
  readonly itemUID: string;
  readonly label: string;
  readonly iconId: string;
}

/** Offers all items to which this one can pass on its value, or from which it can take it over. */
@Component({
  selector: 'hb-thing-detail-item-value-delegation-edit',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CheckboxComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './thing-detail-item-value-delegation-edit.component.html',
  styleUrl: './thing-detail-item-value-delegation-edit.component.scss',
})
export class ThingDetailItemValueDelegationEditComponent extends DialogPage {
  private readonly delegatorActions = inject(ItemValueDelegatorActions);
  private readonly store = inject(StoreService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly itemUID = input.required<string>();
  readonly isEmitter = input.required<boolean>();

  override readonly title = translate('THING_DETAIL_ITEM_VALUE_PROPERTY_EDIT.PAGE_TITLE');

  protected readonly entries = computed(() => this.findEntries());
  /** Begins with the present links, and does not follow them under the user's finger. */
  protected readonly selected = linkedSignal(() => new Set(this.findLinked()));

  protected entrySelected(itemUID: string): void {
    this.selected.update((selected) => {
      const changed = new Set(selected);
      if (!changed.delete(itemUID)) changed.add(itemUID);
      return changed;
    });
  }

  protected saveClicked(): void {
    const chosen = this.entries()
      .map(({ itemUID }) => itemUID)
      .filter((itemUID) => this.selected().has(itemUID));
    if (this.isEmitter()) this.delegatorActions.setRecipients(this.itemUID(), chosen);
    else this.delegatorActions.setEmitters(this.itemUID(), chosen);
    this.navigateBack();
  }

  private findLinked(): string[] {
    const { itemValueDelegators } = selectThings(this.store.getState());
    return findItemUIDsLinkedByItemValueDelegators(
      this.itemUID(),
      itemValueDelegators ?? {},
      this.isEmitter(),
    );
  }

  private findEntries(): Entry[] {
    const { map: things, thingTypeInfos } = selectThings(this.store.getState());
    const category = things.get(itemUIDtoThingUID(this.itemUID()))?.items[this.itemUID()]?.category;
    if (!category) return [];
    return findItemsForItemValueDelegation(
      Object.fromEntries(things),
      thingTypeInfos,
      category,
      !this.isEmitter(),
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
  }
}
