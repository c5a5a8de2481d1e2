/*
 * Lets users tick the items that are linked to this one and hands the result to
 * ItemValueDelegatorActions. The links come from the store, pass through linked into selected, and
 * are changed there by the user until they are saved. The store can change while the page is open,
 * so the ticks are then carried over to the new links instead of being lost.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { isEqual } from '@hb/base-ui/util';
import { ButtonComponent } from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import {
  findItemUIDsLinkedByItemValueDelegators,
  ItemValueDelegatorActions,
  itemUIDtoThingUID,
  repeatChanges,
  selectThings,
} from '@hb/things/data';
import { DelegationItemListComponent } from './delegation-item-list.component';
import { DialogPage } from './dialog-page';

/** Offers all items to which this one can pass on its value, or from which it can take it over. */
@Component({
  selector: 'hb-thing-detail-item-value-delegation-edit',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, DelegationItemListComponent, PendingSpinnerComponent, TranslatePipe],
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
  /** While an earlier change is on its way, the next one has to wait. */
  protected readonly isLocked = this.delegatorActions.isChanging;
  private readonly delegators = this.store.signal(
    (state) => selectThings(state).itemValueDelegators ?? {},
  );
  /**
   * Compared by content, because a new array with the same links would otherwise count as a change
   * and make selected compute again.
   */
  private readonly linked = computed(
    () =>
      findItemUIDsLinkedByItemValueDelegators(this.itemUID(), this.delegators(), this.isEmitter()),
    { equal: isEqual },
  );
  /** The ticked items: the present links, with what the user has changed. */
  protected readonly selected = linkedSignal<readonly string[], readonly string[]>({
    source: this.linked,
    // The first run has no previous state and takes the links as they are. Later, with the links
    // [a, b], the ticks [a, c] and new links [a, b, d], repeatChanges gets all three lists, from
    // which it can tell that the user took out b and added c.
    computation: (linked, previous) =>
      previous ? repeatChanges(linked, previous.source, previous.value) : linked,
  });

  protected saveClicked(): void {
    // Both lists are sent, so the change can be told from what was there before: seen [a, b] and
    // chosen [a, c] mean that b goes and c comes.
    const change = { seen: this.linked(), chosen: this.selected() };
    void this.delegatorActions.changeLinks(this.itemUID(), this.isEmitter(), change);
    // The page closes without waiting for the outcome.
    this.navigateBack();
  }
}
