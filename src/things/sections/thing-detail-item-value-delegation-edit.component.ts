import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import {
  ButtonComponent,
  CheckboxComponent,
  ListViewComponent,
  ListViewContentItemComponent,
} from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import {
  findItemsForItemValueDelegation,
  findItemUIDsLinkedByItemValueDelegators,
  type ItemValueDelegator,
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
    PendingSpinnerComponent,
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

  private readonly delegators = this.store.signal(
    (state) => selectThings(state).itemValueDelegators,
  );
  /** Undefined until the present links are known: to save before would remove them all. */
  private readonly linked = linkedSignal<
    Readonly<Record<string, ItemValueDelegator>> | null,
    readonly string[] | undefined
  >({
    source: this.delegators,
    // What comes in later does not change the user's choice.
    computation: (delegators, previous) =>
      previous?.value ??
      (delegators
        ? findItemUIDsLinkedByItemValueDelegators(this.itemUID(), delegators, this.isEmitter())
        : undefined),
  });
  protected readonly selected = linkedSignal(() => new Set(this.linked()));
  protected readonly entries = computed(() =>
    this.linked() ? untracked(() => this.findEntries()) : undefined,
  );

  protected entrySelected(itemUID: string): void {
    this.selected.update((selected) => {
      const changed = new Set(selected);
      if (!changed.delete(itemUID)) changed.add(itemUID);
      return changed;
    });
  }

  protected saveClicked(): void {
    const chosen = this.entries()!
      .map(({ itemUID }) => itemUID)
      .filter((itemUID) => this.selected().has(itemUID));
    if (this.isEmitter()) this.delegatorActions.setRecipients(this.itemUID(), chosen);
    else this.delegatorActions.setEmitters(this.itemUID(), chosen);
    this.navigateBack();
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
