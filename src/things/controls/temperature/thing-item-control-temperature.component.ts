/*
 * Sets the TEMPERATURE_SETPOINT item of a heating. A wanted value goes through `setItemValue`,
 * which fits it into the scale and leaves it with `chosen`, whose callback sends the command. What
 * is shown is the choice while there is one, and the last known setpoint otherwise.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NumberUtils, TemperatureUnit } from '@hb/base-ui/util';
import { ChosenValue, CurvedSliderComponent } from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import {
  DecimalItemStateAdapterService,
  heatingScales,
  ItemAccessMode,
  ItemCategory,
  ItemStateChangeService,
} from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';
import { ThingItemControlTemperatureButtonBarComponent } from './thing-item-control-temperature-button-bar.component';

/** Sets the temperature that a heating keeps, in the unit that it counts in. */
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
export class ThingItemControlTemperatureComponent extends ThingItemControlBaseComponent {
  private readonly adapter = inject(DecimalItemStateAdapterService);
  private readonly itemStateChangeService = inject(ItemStateChangeService);

  private readonly controlItem = this.selectThingItemByCategory(
    ItemCategory.TEMPERATURE_SETPOINT,
    ItemAccessMode.READ_WRITE,
  );
  /**
   * Falls back to Celsius even without an item, so that there is a scale to draw in each case.
   */
  private readonly unit = computed(() => {
    const item = this.controlItem();
    const unit = item && this.adapter.getUnit(item);
    return unit === TemperatureUnit.FAHRENHEIT ? unit : TemperatureUnit.CELSIUS;
  });
  protected readonly scale = computed(() => heatingScales[this.unit()]);
  protected readonly displayUnit = computed(() => this.adapter.translateUnit(this.unit()));
  protected readonly unknownText = computed(() =>
    NumberUtils.formatWithUnit(null, this.displayUnit()),
  );
  /** The last setpoint that the thing has named, as the scale shows it. */
  private readonly knownValue = linkedSignal<number | null, number | null>({
    source: () => {
      const item = this.controlItem();
      return item ? this.adapter.getValue(item.state) : null;
    },
    // A report of null keeps the setpoint known before. A reported 30 on a scale that ends at 28
    // shows as 28, but nothing is sent for that.
    computation: (value, previous) =>
      value ? this.fitIntoScale(value) : (previous?.value ?? null),
  });
  /**
   * Looks at item and thing again, since either may have changed after the choice was made.
   */
  private readonly chosen = new ChosenValue((value) => {
    const item = this.controlItem();
    if (item && !this.thingCommandsDisabled())
      this.itemStateChangeService.changeItemState(item, value);
  });
  protected readonly itemValue = computed(() => this.chosen.value() ?? this.knownValue());

  protected setItemValue(wanted: number): void {
    // Fitting has to come before the comparison: at the top of 28 a wanted 29 becomes 28 again,
    // equals what is shown, and starts no command.
    const value = this.fitIntoScale(wanted);
    if (this.thingCommandsDisabled() || value === this.itemValue()) return;
    this.chosen.choose(value);
  }

  protected changeTemperatureBy(difference: number): void {
    // Starts from the shown value, choices included, so quick taps add up: 28, 27, 26, 25. Needs a
    // known value, since `!` checks nothing.
    this.setItemValue(this.itemValue()! + difference);
  }

  /**
   * Rounds first and limits last, so that rounding cannot lead out of the range.
   */
  private fitIntoScale(value: number): number {
    const { min, max, precision } = this.scale();
    return NumberUtils.constrainToRange(NumberUtils.round(value, precision), min, max);
  }
}
