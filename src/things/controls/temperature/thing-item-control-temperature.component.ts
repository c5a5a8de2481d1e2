import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NumberUtils } from '@hb/base-ui/util';
import { CurvedSliderComponent } from '@hb/controls';
import {
  DecimalItemStateAdapterService,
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
export class ThingItemControlTemperatureComponent extends ThingItemControlBaseComponent {
  private readonly adapter = inject(DecimalItemStateAdapterService);
  private readonly itemStateChangeService = inject(ItemStateChangeService);

  protected readonly minValue = 4;
  protected readonly maxValue = 28;
  protected readonly precision = 0.5;

  private readonly controlItem = this.selectThingItemByCategory(
    ItemCategory.TEMPERATURE_SETPOINT,
    ItemAccessMode.READ_WRITE,
  );
  /** The last setpoint that the thing has named, as the scale shows it. */
  private readonly knownValue = linkedSignal<number | null, number | null>({
    source: () => {
      const item = this.controlItem();
      return item ? this.adapter.getValue(item.state) : null;
    },
    computation: (value, previous) =>
      value ? this.fitIntoScale(value) : (previous?.value ?? null),
  });
  /** What the user has set, until it is sent. No news of the thing move the slider meanwhile. */
  private readonly chosenValue = signal<number | null>(null);
  protected readonly itemValue = computed(() => this.chosenValue() ?? this.knownValue());
  protected readonly displayUnit = computed(() => {
    const item = this.controlItem();
    return item ? this.adapter.getDisplayUnit(item.state) : '';
  });
  private sendingTimer?: number;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.send());
  }

  protected setItemValue(wanted: number): void {
    const value = this.fitIntoScale(wanted);
    if (this.thingCommandsDisabled() || value === this.itemValue()) return;
    this.chosenValue.set(value);
    clearTimeout(this.sendingTimer);
    this.sendingTimer = window.setTimeout(() => this.send(), SENDING_DELAY);
  }

  protected changeTemperatureBy(difference: number): void {
    this.setItemValue(this.itemValue()! + difference);
  }

  private fitIntoScale(value: number): number {
    const rounded = NumberUtils.round(value, this.precision);
    return NumberUtils.constrainToRange(rounded, this.minValue, this.maxValue);
  }

  private send(): void {
    clearTimeout(this.sendingTimer);
    const item = this.controlItem();
    const value = this.chosenValue();
    if (item && value !== null) this.itemStateChangeService.changeItemState(item, value);
    this.chosenValue.set(null);
  }
}
