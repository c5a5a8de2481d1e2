/*
 * Sets all heatings of a room to one temperature with a slider. Readings are converted to Celsius
 * first, so that comparing, averaging and sending use one unit. `ItemsOfPlace` delays and sends
 * the choice and tells whether it is under way, which locks the slider, or overdue, which turns
 * the icon into a warning.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { NumberUtils, TemperatureUnit, TemperatureUtils } from '@hb/base-ui/util';
import { AlertService } from '@hb/controls';
import { ColorSliderComponent } from '@hb/things';
import {
  DecimalItemStateAdapterService,
  heatingScales,
  type Item,
  ItemCategory,
} from '@hb/things/data';
import { ItemsOfPlace } from './items-of-place';

/**
 * The common start of three translation keys: heading, text and closing button.
 */
const WARNING = 'PLACE_DETAIL_TEMPERATURE_SETTER.FAILED_MODAL';

/** Sets one temperature for all heatings in a room. */
@Component({
  selector: 'hb-place-detail-temperature-setter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColorSliderComponent, SvgIconComponent, TranslatePipe],
  template: `
    @if (heatings.isOverdue()) {
      <button
        type="button"
        class="setter__warning"
        [attr.aria-label]="warningTitle | translate"
        (click)="explainWarning()"
      >
        <hbb-svg-icon id="warning-1" [size]="40" />
      </button>
    } @else {
      <hbb-svg-icon id="thing_radiator-control" [size]="40" />
    }
    <hb-color-slider
      axis="x"
      [aria-label]="'PLACE_DETAIL_TEMPERATURE_SETTER.ALL' | translate"
      [minValue]="scale.min"
      [maxValue]="scale.max"
      [interval]="0.5"
      [snaps]="true"
      [roundingPrecision]="1"
      [unit]="unit"
      [hasValueLabel]="false"
      [showValue]="false"
      [disabled]="heatings.isUnderWay()"
      [isTempValue]="isTemporaryValue()"
      [isUnknown]="shownTemperature() === null"
      [value]="shownTemperature() ?? middle"
      (onUserPan)="heatings.choose($event)"
    />
    <div class="setter__value">{{ displayedTemperature() }}</div>
  `,
  styleUrl: './setter.scss',
})
export class PlaceDetailTemperatureSetterComponent {
  private readonly adapter = inject(DecimalItemStateAdapterService);
  private readonly alertService = inject(AlertService);

  readonly placeUID = input.required<string>();

  protected readonly scale = heatingScales[TemperatureUnit.CELSIUS];
  /**
   * Where the slider stands while no temperature is known.
   */
  protected readonly middle = (this.scale.min + this.scale.max) / 2;
  /**
   * Translated once, at creation, so a later change of language does not reach it.
   */
  protected readonly unit: string = inject(TranslateService).instant('MEASUREMENT_UNIT.CELSIUS');
  protected readonly warningTitle = `${WARNING}.HEADING`;

  /**
   * The tolerance in `isSame` must stay below the slider's step of 0.5, or neighbouring choices
   * would count as equal. It still covers rounding: 21.5 °C is 70.7 °F, a heating takes 71 °F,
   * which is about 21.67 °C, and the difference of 0.17 passes.
   */
  protected readonly heatings = new ItemsOfPlace<number>({
    placeUID: this.placeUID,
    category: ItemCategory.TEMPERATURE_SETPOINT,
    delay: 1000,
    readValue: (item) => this.readCelsius(item),
    // A heating that counts in Fahrenheit takes the nearest whole degree.
    isSame: (value, wanted) => Math.abs(value - wanted) < 0.5,
    createValue: (decimalNumber) => ({ unit: TemperatureUnit.CELSIUS, decimalNumber }),
  });
  /**
   * Unknown values are left out and the rest rounded, so that traces of a conversion do not make
   * equal heatings look different. Values of 21, 21 and null leave one distinct temperature, and
   * the slider does not show it as temporary.
   */
  private readonly knownValues = computed(() =>
    this.heatings
      .values()
      .filter((value) => value !== null)
      .map((value) => NumberUtils.round(value, 1)),
  );
  /** Whether the heatings differ, or do not tell what they are set to. */
  protected readonly isTemporaryValue = computed(() => new Set(this.knownValues()).size !== 1);
  /** The chosen temperature, else the mean of all heatings. Null while none is known. */
  protected readonly shownTemperature = computed(() => {
    const values = this.knownValues();
    const mean = values.reduce((sum, value) => sum + value, 0) / values.length;
    // The choice wins even when it is overdue. Otherwise 20 and 22 give 21. Without known values
    // the mean is 0 / 0, thus NaN, and the check of the length turns it into null.
    return this.heatings.chosen() ?? (values.length ? NumberUtils.round(mean, 1) : null);
  });
  protected readonly displayedTemperature = computed(() =>
    NumberUtils.formatWithUnit(this.shownTemperature(), this.unit),
  );

  private readCelsius(item: Item): number | null {
    const value = this.adapter.getValue(item.state);
    // Unknown has to stay null, for a number would enter the mean.
    if (value === null) return null;
    // The unit is asked per item, as heatings in one room may differ: 68 °F and 20 °C both become
    // 20.
    const unit = this.adapter.getUnit(item);
    return TemperatureUtils.getTemperatureValueInUnit(value, unit, TemperatureUnit.CELSIUS);
  }

  protected explainWarning(): void {
    void this.alertService.ask({
      title: this.warningTitle,
      message: `${WARNING}.TEXT`,
      confirm: `${WARNING}.CLOSE`,
      type: 'warning',
    });
  }
}
