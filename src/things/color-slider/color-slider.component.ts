import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { type Pan, PanDirective } from '@hb/base-ui/components';
import { SliderComponent } from '@hb/controls';

/** A straight slider whose bar is coloured up to the value. */
@Component({
  selector: 'hb-color-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PanDirective],
  templateUrl: './color-slider.component.html',
  styleUrl: './color-slider.component.scss',
})
export class ColorSliderComponent extends SliderComponent {
  /** Shows the value below the slider. */
  readonly hasValueLabel = input(true);
  /** Draws the button hollow, for a value that is not set for good. */
  readonly isTempValue = input(false);
  /** Shows the value inside the button. */
  readonly showValue = input(true);
  /** Names no value, for the button has to stand somewhere. */
  readonly isUnknown = input(false);

  protected override readonly displayValue = computed(() =>
    this.describe(this.isUnknown() ? null : this.value()),
  );

  /** The share of the bar that stays without colour. */
  protected readonly hiddenShare = computed(
    () => 1 - this.shareOf(this.pannedValue() ?? this.value()),
  );

  /** Ignores a drag across the bar, which is meant to scroll the page. */
  protected override onPan(pan: Pan): void {
    const [x, y] = [Math.abs(pan.deltaX), Math.abs(pan.deltaY)];
    if (this.isVertical() ? y >= x : x >= y) super.onPan(pan);
  }

  /** The end of the range is always a step, or a lamp would never get fully bright. */
  protected override snap(value: number): number {
    const step = super.snap(value);
    const max = this.maxValue();
    return this.snaps() && max - value < Math.abs(value - step) ? max : step;
  }
}
