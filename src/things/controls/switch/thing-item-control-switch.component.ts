import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  OnInit,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { SwitchComponent } from '@hb/controls';
import { type Item, ItemAccessMode, ItemCategory, ItemStateChangeService } from '@hb/things/data';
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
export class ThingItemControlSwitchComponent
  extends ThingItemControlBaseComponent
  implements OnInit
{
  private readonly itemStateChangeService = inject(ItemStateChangeService);

  protected readonly controlItem = signal<Item | undefined>(undefined);
  protected readonly switchActive = signal(false);
  protected readonly invalidItemValue = signal(false);
  protected readonly controlsDisabled = computed(
    () => this.thingCommandsDisabled() || this.thingChangeDisabled() || this.invalidItemValue(),
  );

  override ngOnInit(): void {
    super.ngOnInit();
    this.subscriptions.push(
      this.selectThingItemByCategory(ItemCategory.SWITCH, ItemAccessMode.READ_WRITE).subscribe(
        (item) => this.handleUpdatedItem(item),
      ),
    );
  }

  protected handleUpdatedItem(item: Item): void {
    const value = this.thingService.getItemValue(item);
    const isValid = typeof value === 'boolean';
    this.controlItem.set(item);
    this.invalidItemValue.set(!isValid);
    if (isValid) this.switchActive.set(value);
  }

  /** Takes the position that the switch showed. */
  protected switchClicked(isActive: boolean): void {
    const item = this.controlItem();
    if (!item || this.controlsDisabled()) return;
    this.onChange();
    this.itemStateChangeService.changeItemState(item, !isActive);
  }
}
