import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { findText, NO_VALUE_PLACEHOLDER, NumberUtils, TypeUtils } from '@hb/base-ui/util';
import type { DecimalValue, Item, ItemState } from '../item';
import type { DisplayParams } from '../item-look';
import type { ItemStateAdapter } from './item-state-adapter';
import { findSpectrumLabel, type SpectrumCategory } from './spectrum';

const MOST_FRACTION_DIGITS = 10;

/** Reads and writes numbers, most of them with a unit. */
@Injectable({ providedIn: 'root' })
export class DecimalItemStateAdapterService implements ItemStateAdapter<number> {
  private readonly translateService = inject(TranslateService);

  getValue({ targetValue, value }: ItemState): number | null {
    const number = numberOf(targetValue) ?? numberOf(value);
    return TypeUtils.isNumber(number) ? number : null;
  }

  /** Such as "21,3 °C", or a word for a category with a spectrum. */
  getDisplayValue(
    state: ItemState,
    { round = MOST_FRACTION_DIGITS, spectrumCategory }: DisplayParams = {},
  ): string {
    if (spectrumCategory) return this.getSpectrumDisplayValue(state, spectrumCategory);
    return NumberUtils.formatWithUnit(this.getValue(state), this.getDisplayUnit(state), round);
  }

  /** Empty for a number without a unit, or with one that this version does not know. */
  getDisplayUnit(state: ItemState): string {
    return this.translateUnit(unitOf(state));
  }

  /** Takes the gateway's name of a unit, such as "PERCENT". */
  translateUnit(unit: string | undefined): string {
    return findText(this.translateService, `MEASUREMENT_UNIT.${unit}`) ?? '';
  }

  /** The name of the spectrum's part, such as "CLOUDY". */
  getSpectrumValue(state: ItemState, category: SpectrumCategory): string | null {
    const value = this.getValue(state);
    return value === null ? null : findSpectrumLabel(value, unitOf(state), category);
  }

  getSpectrumDisplayValue(state: ItemState, category: SpectrumCategory): string {
    const label = this.getSpectrumValue(state, category);
    if (!label) return NO_VALUE_PLACEHOLDER;
    const key = `MEASUREMENT_SPECTRUM.${category}.${label}`;
    return this.translateService.instant(key, {
      VALUE: NumberUtils.format(this.getValue(state), MOST_FRACTION_DIGITS),
      UNIT: this.getDisplayUnit(state),
    });
  }

  /** The gateway's name of the unit, such as "PERCENT". An item without a value may have one as well. */
  getUnit({ state, properties }: Item): string | undefined {
    return unitOf(state) ?? properties?.VALUE_UNIT;
  }

  createValue(item: Item, value: unknown): DecimalValue | undefined {
    if (!TypeUtils.isNumber(value)) return undefined;
    const unit = this.getUnit(item);
    const known = item.state.value as DecimalValue | null;
    return { ...known, ...(unit && { unit }), decimalNumber: value };
  }
}

function numberOf(value: unknown): unknown {
  return (value as DecimalValue | null)?.decimalNumber;
}

/** A change may come in another unit than the value before. */
function unitOf({ value, targetValue }: ItemState): string | undefined {
  return [targetValue, value]
    .map((decimal) => (decimal as DecimalValue | null)?.unit)
    .find(TypeUtils.isString);
}
