import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { SwitchComponent } from '@hb/controls';
import { ItemAccessMode, ItemCategory, ItemStateChangeService } from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';
import { PendingSpinnerComponent } from '../pending-spinner/pending-spinner.component';

/** Turns a device on and off. */
@Component({
  selector: 'hb-thing-item-control-switch',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PendingSpinnerComponent, SvgIconComponent, SwitchComponent, TranslatePipe],
  templateUrl: './thing-item-control-switch.component.html',
  styleUrl: './thing-item-control-switch.component.scss',
})
export class ThingItemControlSwitchComponent extends ThingItemControlBaseComponent {
  private readonly itemStateChangeService = inject(ItemStateChangeService);

  private readonly controlItem = this.selectThingItemByCategory(
    ItemCategory.SWITCH,
    ItemAccessMode.READ_WRITE,
  );
  private readonly itemValue = computed(() => {
    const item = this.controlItem();
    return item && this.thingService.getItemValue(item);
  });
  protected readonly switchActive = computed(() => this.itemValue() === true);
  protected readonly controlsDisabled = computed(
    () =>
      this.thingCommandsDisabled() ||
      this.thingChangeDisabled() ||
      typeof this.itemValue() !== 'boolean',
  );

  /** Takes the position that the switch showed. */
  protected switchClicked(isActive: boolean): void {
    const item = this.controlItem();
    if (!item || this.controlsDisabled()) return;
    this.onChange();
    this.itemStateChangeService.changeItemState(item, !isActive);
  }
}
