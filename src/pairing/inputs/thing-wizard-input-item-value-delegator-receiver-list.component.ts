/*
 * Fills two fixed variables of the wizard: the item of the new device that gives the value, and
 * the items ticked to receive it. The recipients are saved as an empty list at the start and again
 * with each change in the list. The emitter is looked up in the store and saved as soon as the
 * thing has an item of the wanted category. Neither variable uses `inputId`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { StoreService } from '@hb/core/store';
import { ThingBindingService } from '@hb/pairing/data';
import { DelegationItemListComponent } from '@hb/things';
import { getItemsOfThing, ItemCategory, selectThings } from '@hb/things/data';
import { ThingWizardInputBaseComponent } from './thing-wizard-input-base.component';

/** The devices that are to follow a value of the new one, such as radiators a room's thermostat. */
@Component({
  selector: 'hb-thing-wizard-input-item-value-delegator-receiver-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DelegationItemListComponent],
  template: `
    <hb-delegation-item-list
      #list
      placeholderKey="THING_BINDING_WIZARD.INPUT_ITEM_VALUE_DELEGATOR_RECEIVER_LIST.NO_TARGETS"
      [category]="itemCategory()"
      [isEmitter]="false"
      (selectedChange)="saveRecipients(list.ticked())"
    />
  `,
})
export class ThingWizardInputItemValueDelegatorReceiverListComponent
  extends ThingWizardInputBaseComponent
  implements OnInit
{
  private readonly bindingService = inject(ThingBindingService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly store = inject(StoreService);

  readonly itemCategory = input(ItemCategory.TEMPERATURE_SETPOINT);

  /**
   * Runs here and not in the constructor because `inputIndex`, which goes into the report, and
   * `itemCategory` are not bound any earlier.
   */
  ngOnInit(): void {
    this.validChange(true);
    // Ticking none is a valid choice.
    this.saveRecipients([]);
    // Read once, so the subscription below stays with the thing that the binding service names
    // when the field opens.
    const uid = this.bindingService.getThingUID();
    // The thing or its items may reach the store after the page has opened, so this waits until
    // there is a first matching item. Later changes of the store that leave its uid as it was save
    // nothing again. `ngOnInit` has no injection context, which is why `takeUntilDestroyed` gets
    // the reference.
    this.store
      .select((state) => selectThings(state).map.get(uid ?? ''))
      .pipe(
        map((thing) => thing && getItemsOfThing(thing, [this.itemCategory()])[0]?.uid),
        filter((itemUID) => itemUID !== undefined),
        distinctUntilChanged(),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((itemUID) => this.saveInput(itemUID, 'ITEM_VALUE_DELEGATOR_EMITTER'));
  }

  /**
   * Replaces the whole list each time, so unticking a device takes it out of the variable.
   */
  protected saveRecipients(itemUIDs: readonly string[]): void {
    this.saveInput(itemUIDs, 'ITEM_VALUE_DELEGATOR_RECIPIENTS');
  }
}
