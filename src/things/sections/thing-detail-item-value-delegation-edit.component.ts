import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { ButtonComponent } from '@hb/controls';
import { StoreService } from '@hb/core/store';
import {
  findItemUIDsLinkedByItemValueDelegators,
  ItemValueDelegatorActions,
  itemUIDtoThingUID,
  selectThings,
} from '@hb/things/data';
import { DelegationItemListComponent } from './delegation-item-list.component';
import { DialogPage } from './dialog-page';

/** Offers all items to which this one can pass on its value, or from which it can take it over. */
@Component({
  selector: 'hb-thing-detail-item-value-delegation-edit',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, DelegationItemListComponent, TranslatePipe],
  templateUrl: './thing-detail-item-value-delegation-edit.component.html',
  styleUrl: './thing-detail-item-value-delegation-edit.component.scss',
})
export class ThingDetailItemValueDelegationEditComponent extends DialogPage {
  private readonly delegatorActions = inject(ItemValueDelegatorActions);
  private readonly store = inject(StoreService);

  readonly itemUID = input.required<string>();
  readonly isEmitter = input.required<boolean>();

  override readonly title = translate('THING_DETAIL_ITEM_VALUE_PROPERTY_EDIT.PAGE_TITLE');

  protected readonly category = computed(() => {
    const { map: things } = selectThings(this.store.getState());
    return things.get(itemUIDtoThingUID(this.itemUID()))?.items[this.itemUID()]?.category;
  });
  /** The ticked items. They begin with the present links, and do not follow later ones. */
  protected readonly selected = linkedSignal<readonly string[]>(() => this.findLinked());
  private readonly list = viewChild(DelegationItemListComponent);

  protected saveClicked(): void {
    const chosen = this.list()?.ticked() ?? [];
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
}
