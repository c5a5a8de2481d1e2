import { ChangeDetectionStrategy, Component, inject, OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CurvedSliderComponent } from '@hb/controls';
import { NumberUtils } from '@hb/base-ui/util';
import {
  DecimalItemStateAdapterService,
  type Item,
  ItemAccessMode,
  ItemCategory,
  ItemStateChangeService,
} from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';
import { PendingSpinnerComponent } from '../pending-spinner/pending-spinner.component';
import { ThingItemControlTemperatureButtonBarComponent } from './thing-item-control-temperature-button-bar.component';

/** Between the last move and the command, so that a device is not sent every value on the way. */
const SENDING_DELAY = 800;

/** Sets the temperature that a heating keeps. */
@Component({
  selector: 'hb-thing-item-control-temperature',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CurvedSliderComponent,
    PendingSpinnerComponent,
    ThingItemControlTemperatureButtonBarComponent,
    TranslatePipe,
  ],
  templateUrl: './thing-item-control-temperature.component.html',
  styleUrl: './thing-item-control-temperature.component.scss',
})
export class ThingItemControlTemperatureComponent
  extends ThingItemControlBaseComponent
  implements OnInit
{
  private readonly adapter = inject(DecimalItemStateAdapterService);
  private readonly itemStateChangeService = inject(ItemStateChangeService);

  protected readonly minValue = 4;
  protected readonly maxValue = 28;
  protected readonly precision = 0.5;

  protected readonly controlItem = signal<Item | undefined>(undefined);
  /** Null until the thing has named a setpoint. */
  protected readonly itemValue = signal<number | null>(null);
  protected readonly displayUnit = signal('');
  /** Runs while a chosen value waits to be sent. */
  private sendingTimer?: number;

  override ngOnInit(): void {
    super.ngOnInit();
    this.subscriptions.push(
      this.selectThingItemByCategory(
        ItemCategory.TEMPERATURE_SETPOINT,
        ItemAccessMode.READ_WRITE,
      ).subscribe((item) => this.handleUpdatedItem(item)),
    );
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    if (this.sendingTimer) this.send();
  }

  protected handleUpdatedItem(item: Item): void {
    this.controlItem.set(item);
    const value = this.adapter.getValue(item.state);
    // Other news of the thing must not move the slider under the finger.
    if (!value || this.sendingTimer) return;
    this.itemValue.set(value);
    this.displayUnit.set(this.adapter.getDisplayUnit(item.state));
  }

  protected setItemValue(wanted: number): void {
    const value = NumberUtils.constrainToRange(
      NumberUtils.round(wanted, this.precision),
      this.minValue,
      this.maxValue,
    );
    if (this.thingCommandsDisabled() || value === this.itemValue()) return;
    this.itemValue.set(value);
    clearTimeout(this.sendingTimer);
    this.sendingTimer = window.setTimeout(() => this.send(), SENDING_DELAY);
  }

  protected changeTemperatureBy(difference: number): void {
    this.setItemValue(this.itemValue()! + difference);
  }

  private send(): void {
    clearTimeout(this.sendingTimer);
    this.sendingTimer = undefined;
    const item = this.controlItem();
    if (item) this.itemStateChangeService.changeItemState(item, this.itemValue());
  }
}
