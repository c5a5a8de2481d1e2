/*
 * Connects an on/off switch with the ALARM item of the thing. A tap brings the position that was
 * shown, `switchClicked` sends the opposite, and the item's value then comes back through
 * `sirenActive`. The lock of the item holds back only a tap that would start the alarm.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ErrorToastService } from '@hb/core/toasts';
import { ItemAccessMode, ItemCategory, ItemStateChangeService } from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';
import { OnOffSwitchComponent } from '../on-off-switch/on-off-switch.component';

/** Starts the alarm, and ends it. */
@Component({
  selector: 'hb-siren-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OnOffSwitchComponent],
  template: `
    <hb-on-off-switch
      [active]="sirenActive()"
      [danger]="danger()"
      [disabled]="isDisabled()"
      [isPending]="thingCommandsDisabled() || isPending()"
      (onClick)="switchClicked($event)"
    />
  `,
})
export class ThingItemControlSirenComponent extends ThingItemControlBaseComponent {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly itemStateChangeService = inject(ItemStateChangeService);

  private readonly controlItem = this.selectThingItemByCategory(
    ItemCategory.ALARM,
    ItemAccessMode.READ_WRITE,
  );
  /**
   * A missing item or an unknown value shows as off.
   */
  protected readonly sirenActive = computed(() => {
    const item = this.controlItem();
    return item !== undefined && this.thingService.getItemValue(item) === true;
  });

  /** Whether the switch is locked. During an alarm it never is: each tap sends "off" again. */
  protected readonly isDisabled = computed(() => {
    // A missing item does not lock the switch by itself, so that a tap can reach `switchClicked`
    // and bring up the error text.
    const item = this.controlItem();
    // Once "on" is sent the switch shows on, so the lock no longer counts and "off" can follow
    // before the siren has answered.
    const isLocked = item !== undefined && !this.sirenActive() && this.isLocked(item);
    return isLocked || this.thingCommandsDisabled();
  });

  /** Takes the position that the switch showed. */
  protected switchClicked(isActive: boolean): void {
    const item = this.controlItem();
    if (item) this.itemStateChangeService.changeItemState(item, !isActive);
    else {
      this.errorToastService.showTexts(
        'THING_ITEM_CONTROL.INVALID_ITEM.TITLE',
        'THING_ITEM_CONTROL.INVALID_ITEM.TEXT',
        3000,
      );
    }
  }
}
