/*
 * Lists the items linked to one item, with the value, label and icon of the thing that each
 * belongs to. The uids come from the delegators in the store, and describe turns them into entries
 * for the template. Selecting an entry opens the page of its thing, while the edit button opens
 * the edit page in a modal. That page writes to the links by itself, so nothing is handed back
 * here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import {
  ButtonComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  outletInputs,
  OutletModalComponent,
} from '@hb/controls';
import { MenuRegistryService, ScreenOpener } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import {
  findItemUIDsLinkedByItemValueDelegators,
  itemUIDtoThingUID,
  selectThings,
  ThingMetaInfoService,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { DetailSectionComponent } from './detail-section.component';
import { ThingDetailItemValueDelegationEditComponent } from './thing-detail-item-value-delegation-edit.component';

/**
 * The items to which one of the thing's items passes on its value, or from which it takes it over.
 * Hidden until the links are known.
 */
@Component({
  selector: 'hb-thing-detail-item-value-delegation-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    DetailSectionComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  host: { '[hidden]': '!delegators()' },
  templateUrl: './thing-detail-item-value-delegation-list.component.html',
  styleUrl: './thing-detail-item-value-delegation-list.component.scss',
})
export class ThingDetailItemValueDelegationListComponent {
  private readonly modalService = inject(ModalService);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);
  /**
   * Stays undefined until the store has the links, which is what hides the host element. An empty
   * fallback here would show the section too early, so displayArray brings its own.
   */
  protected readonly delegators = inject(StoreService).signal(
    (state) => selectThings(state).itemValueDelegators,
  );

  readonly itemUID = input.required<string>();
  readonly isEmitter = input.required<boolean>();
  readonly navigationController = input<NavigationComponent>();
  readonly detailNavigation = input<NavigationComponent | null>(null);

  /**
   * Links whose thing or item is missing are left out, since flatMap drops the empty array. The
   * rest is ordered by the label of the thing: 'Lamp' and 'Blind' come out as 'Blind', 'Lamp'.
   * Items with equal labels keep their order, because the sort is stable.
   */
  protected readonly displayArray = computed(() =>
    findItemUIDsLinkedByItemValueDelegators(
      this.itemUID(),
      this.delegators() ?? {},
      this.isEmitter(),
    )
      .flatMap((itemUID) => this.describe(itemUID) ?? [])
      .sort((a, b) => a.thingLabel.localeCompare(b.thingLabel)),
  );

  protected entrySelected(thingUID: string): void {
    // The page is named by a string and looked up in the menu registry, so it needs no import
    // here. It gets the uid of the linked thing, not that of the item.
    void this.screenOpener.openPage(
      this.navigationController(),
      MenuRegistryService,
      'ThingDetailComponent',
      { thingUID, detailNavigation: this.detailNavigation() },
    );
  }

  protected editButtonClicked(): void {
    // The edit page needs the same item and the same direction as this list, or it would show
    // other links.
    const params = { itemUID: this.itemUID(), isEmitter: this.isEmitter() };
    this.modalService.create(
      OutletModalComponent,
      outletInputs(ThingDetailItemValueDelegationEditComponent, params, { hasNavigation: true }),
    );
  }

  /** Undefined while the thing or its item is not there. */
  private describe(itemUID: string) {
    // The service returns a signal, and describe runs inside displayArray, so reading it here
    // makes the list follow later changes of the linked thing, such as a new value or one that
    // appears late.
    const thing = this.thingService.thing(itemUIDtoThingUID(itemUID))();
    const item = thing?.items[itemUID];
    return (
      item && {
        itemUID,
        itemDisplayValue: this.thingService.getDisplayValue(item, { round: 1 }),
        thingUID: thing.uid,
        thingLabel: this.viewConfigService.getLabelOfThing(thing),
        thingIconId: this.viewConfigService.getIconIdOfThing(
          thing,
          this.thingMetaInfoService.getMetaInfo(thing.uid),
        ),
      }
    );
  }
}
