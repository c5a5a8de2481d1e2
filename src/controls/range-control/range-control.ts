import { Directive, Signal } from '@angular/core';
import { NumberUtils } from '@hb/base-ui/util';

const STEPS_BY_KEY: Record<string, number | undefined> = {
  ArrowUp: 1,
  ArrowRight: 1,
  ArrowDown: -1,
  ArrowLeft: -1,
  Home: -Infinity,
  End: Infinity,
};

/**
 * The base of all sliders. For keyboards and screen readers, the element itself is the slider, so
 * an `aria-label` belongs on it.
 */
@Directive({
  host: {
    role: 'slider',
    tabindex: '0',
    '[attr.aria-valuemin]': 'minValue()',
    '[attr.aria-valuemax]': 'maxValue()',
    '[attr.aria-valuenow]': 'value()',
    '[attr.aria-valuetext]': 'displayValue()',
    '[attr.aria-disabled]': 'disabled()',
    '(keydown)': 'onKey($event)',
  },
})
export abstract class RangeControl {
  abstract readonly minValue: Signal<number>;
  abstract readonly maxValue: Signal<number>;
  abstract readonly disabled: Signal<boolean>;
  abstract readonly value: Signal<number>;
  /** The value as text. */
  protected abstract readonly displayValue: Signal<string>;
  /** How far an arrow key moves the value. */
  protected abstract readonly keyStep: Signal<number>;

  /** Takes a value that the user has chosen. */
  protected abstract choose(value: number): void;

  protected onKey(event: KeyboardEvent): void {
    const steps = STEPS_BY_KEY[event.key];
    if (!steps || this.disabled()) return;
    event.preventDefault(); // Keeps the page from scrolling.
    const value = this.value() + steps * this.keyStep();
    this.choose(NumberUtils.constrainToRange(value, this.minValue(), this.maxValue()));
  }

  /** Where a value stands between the ends of the range, from 0 to 1. */
  protected shareOf(value: number): number {
    const [min, max] = [this.minValue(), this.maxValue()];
    return min < max ? NumberUtils.constrainToRange((value - min) / (max - min), 0, 1) : 0;
  }

  protected valueAt(share: number): number {
    const [min, max] = [this.minValue(), this.maxValue()];
    return min + NumberUtils.constrainToRange(share, 0, 1) * (max - min);
  }
}

/** The smallest difference between two values that are rounded to these digits. */
export function roundingStep(digits: number): number {
  return digits === 0.5 ? 0.5 : 10 ** -digits;
}

/** The step nearest to a value, halfway the lower one. Steps begin at `start`, `interval` apart. */
export function nearestStep(value: number, start: number, interval: number): number {
  return start + Math.ceil((value - start) / interval - 0.5) * interval;
}
