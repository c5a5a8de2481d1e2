import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { NumberUtils } from '@hb/base-ui/util';

const LEVELS = ['low', 'medium', 'high'] as const;
type Level = (typeof LEVELS)[number];

/** A slider whose face and text tell how pleasant a value is, made for humidity in percent. */
@Component({
  selector: 'hbc-emote-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  host: { '[attr.aria-label]': 'null' },
  templateUrl: './emote-slider.component.html',
  styleUrl: './emote-slider.component.scss',
})
export class EmoteSliderComponent {
  readonly isDisabled = input(false);
  /** What low, medium and high values are called. */
  readonly labels = input<readonly string[]>([]);
  readonly maxValue = input(100);
  readonly minValue = input(0);
  readonly stepValue = input(1);
  readonly unit = input('');
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  readonly valueInput = input<number | null | undefined>(0, { alias: 'value' });
  readonly onValueChange = output<number>();

  /** Undefined for a value that is unknown or out of range: then there is no face. */
  readonly value = linkedSignal(() => {
    const value = this.valueInput();
    const isKnown = NumberUtils.checkIfValueIsInRange(value, this.minValue(), this.maxValue());
    return isKnown ? Math.round(value!) : undefined;
  });

  /** Negative values belong to no level and keep the last one. */
  protected readonly level = linkedSignal<number | undefined, Level>({
    source: this.value,
    computation: (value, previous) => {
      if (value === undefined || value < 0) return previous?.value ?? 'medium';
      return value > 60 ? 'high' : value >= 40 ? 'medium' : 'low';
    },
  });
  protected readonly description = computed(
    () => this.labels()[LEVELS.indexOf(this.level())] ?? '',
  );
  protected readonly displayValue = computed(() =>
    NumberUtils.formatWithUnit(this.value(), this.unit()),
  );
  protected readonly share = computed(
    () => (this.value()! - this.minValue()) / (this.maxValue() - this.minValue()),
  );

  protected changeValue(value: number): void {
    this.value.set(value);
    this.onValueChange.emit(value);
  }
}
