import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  OnChanges,
  output,
  signal,
  SimpleChanges,
} from '@angular/core';
import { Pan, PanDirective } from '@hb/base-ui/components';
import { NumberUtils } from '@hb/base-ui/util';
import { nearestStep, RangeControl, roundingStep } from '../range-control/range-control';

/** More marks than this would merge into a line. */
const MAX_MARKERS = 100;

/**
 * A straight slider with marks along its bar. Screens that send the value to a device listen to
 * `onUserPan`, for `onChange` also repeats each value that the screen itself sets.
 *
 * Subclasses bring their own template: a button with `hbbPan` that moves with `buttonTransform`.
 */
@Component({
  selector: 'hbc-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PanDirective],
  host: { '[attr.aria-orientation]': "isVertical() ? 'vertical' : 'horizontal'" },
  templateUrl: './slider.component.html',
  styleUrl: './slider.component.scss',
})
export class SliderComponent extends RangeControl implements OnChanges {
  /** "Y" makes the slider vertical, with the highest value at the top. */
  readonly axis = input('X');
  readonly minValue = input(10);
  readonly maxValue = input(110);
  /** The length of the button's way, in pixels. Left out, the slider fills its element. */
  readonly length = input<number | null>(null);
  readonly breadth = input(8);
  readonly radius = input(16);
  /** The distance between two marks. */
  readonly interval = input(25);
  readonly unit = input('');
  readonly disabled = input(false);
  readonly roundingPrecision = input(0);
  /** Whether the button jumps from mark to mark. */
  readonly snaps = input(false);
  readonly valueInput = input(10, { alias: 'value' });

  readonly onChange = output<number>();
  /** Emits the value at each step of a drag, and after a key. */
  readonly onUserPan = output<number>();

  readonly value = linkedSignal(() =>
    NumberUtils.round(this.valueInput(), this.roundingPrecision()),
  );
  readonly isVertical = computed(() => this.axis().toUpperCase() === 'Y');

  /** The value under the finger, not rounded: the button follows it smoothly. */
  protected readonly pannedValue = signal<number | undefined>(undefined);
  protected readonly displayValue = computed(() => this.describe(this.value()));
  protected readonly keyStep = computed(() =>
    this.hasMarkers() && this.snaps() ? this.interval() : roundingStep(this.roundingPrecision()),
  );
  /** Moves an element that is as long as the way of the button. The button stands at its start. */
  protected readonly buttonTransform = computed(() => {
    const share = this.shareOf(this.pannedValue() ?? this.value());
    return this.isVertical() ? `translateY(${100 - share * 100}%)` : `translateX(${share * 100}%)`;
  });
  protected readonly markers = computed(() => {
    const count = this.hasMarkers() ? this.lastMarker() + 1 : 0;
    return Array.from({ length: count > MAX_MARKERS ? 0 : count }, (_, index) => {
      const value = this.minValue() + index * this.interval();
      return { label: this.describe(value), share: this.shareOf(value) };
    });
  });

  private readonly hasMarkers = computed(
    () => this.interval() > 0 && this.minValue() < this.maxValue(),
  );
  private readonly lastMarker = computed(() =>
    Math.floor(NumberUtils.round((this.maxValue() - this.minValue()) / this.interval(), 6)),
  );
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private panStart?: { readonly share: number; readonly length: number };

  ngOnChanges(changes: SimpleChanges): void {
    if ('valueInput' in changes) this.onChange.emit(this.value());
  }

  protected onPan({ deltaX, deltaY }: Pan): void {
    if (this.disabled()) return;
    this.panStart ??= { share: this.shareOf(this.value()), length: this.measureLength() };
    const way = this.isVertical() ? -deltaY : deltaX;
    const value = this.valueAt(this.panStart.share + way / this.panStart.length);
    this.pannedValue.set(this.snap(value));
    this.choose(value);
  }

  protected onPanEnd(): void {
    this.panStart = undefined;
    this.pannedValue.set(undefined);
  }

  protected choose(wanted: number): void {
    const value = NumberUtils.round(this.snap(wanted), this.roundingPrecision());
    this.value.set(value);
    this.onChange.emit(value);
    this.onUserPan.emit(value);
  }

  protected snap(value: number): number {
    if (!this.snaps() || !this.hasMarkers()) return value;
    const last = this.minValue() + this.lastMarker() * this.interval();
    return Math.min(nearestStep(value, this.minValue(), this.interval()), last);
  }

  /** Rounds off the long tail of sums such as 0.1 + 0.2. */
  protected describe(value: number | null): string {
    return NumberUtils.formatWithUnit(value, this.unit(), 6);
  }

  private measureLength(): number {
    const { clientWidth, clientHeight } = this.host;
    return this.length() ?? (this.isVertical() ? clientHeight : clientWidth) - 2 * this.radius();
  }
}
