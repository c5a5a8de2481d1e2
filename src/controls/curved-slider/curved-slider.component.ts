import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  input,
  linkedSignal,
  OnChanges,
  output,
  signal,
  SimpleChanges,
  untracked,
  viewChild,
} from '@angular/core';
import { Pan, PanDirective } from '@hb/base-ui/components';
import { NumberUtils } from '@hb/base-ui/util';
import { RangeControl, roundingStep } from '../range-control/range-control';

/** The breadth of the ring, as in the styles. */
const BAR_BREADTH = 8;

/**
 * The upper half of a ring with a button that runs along it, for heating setpoints. Screens that send
 * the value to a device listen to `onUserPan`, for `onChange` also repeats each value that the screen
 * itself sets.
 */
@Component({
  selector: 'hbc-curved-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PanDirective],
  templateUrl: './curved-slider.component.html',
  styleUrl: './curved-slider.component.scss',
})
export class CurvedSliderComponent extends RangeControl implements OnChanges {
  readonly minValue = input(4);
  readonly maxValue = input(28);
  /** The radius in pixels. Left out, the arc is as wide as its element. */
  readonly sliderRadius = input<number | null>(null);
  /** The size of the value's text, in points. */
  readonly fontSize = input(45);
  readonly disabled = input(false);
  readonly unit = input('');
  /** The number of decimals, or 0.5 for halves. */
  readonly roundingPrecision = input(0.5);
  /** Shown while there is no value yet. A mark on the ring keeps the first one. */
  readonly initialValue = input<number | null>(12);
  /** Null stands for the lowest value. */
  readonly valueInput = input<number | null>(undefined, { alias: 'value' });

  readonly onChange = output<number>();
  /** Emits each new value while the user drags, and after a key. */
  readonly onUserPan = output<number>();

  readonly value = linkedSignal(() => {
    const value = this.valueInput();
    return this.fit(value === undefined ? this.initialValue() : value);
  });

  protected readonly displayValue = computed(() => {
    const digits = Math.ceil(Math.max(this.roundingPrecision(), 0));
    return NumberUtils.formatWithUnit(this.value(), this.unit(), digits);
  });
  protected readonly keyStep = computed(() => roundingStep(this.roundingPrecision()));
  protected readonly isPanning = signal(false);
  /** The place of the button, in degrees from the left end of the arc, clockwise. */
  protected readonly angle = computed(() => this.shareOf(this.value()) * 180);
  protected readonly markerAngle = computed(
    () => this.shareOf(this.fit(untracked(this.initialValue))) * 180,
  );

  private readonly root = viewChild.required<ElementRef<HTMLElement>>('root');
  /** The button's centre when the drag began, in pixels to the right and upwards from the arc's. */
  private panStart?: { readonly x: number; readonly y: number };

  ngOnChanges(changes: SimpleChanges): void {
    if ('valueInput' in changes) this.onChange.emit(this.value());
  }

  protected buttonPanned({ deltaX, deltaY }: Pan): void {
    if (this.disabled()) return;
    this.panStart ??= this.measureButton();
    this.isPanning.set(true);
    const left = 0 - (this.panStart.x + deltaX);
    const up = Math.max(this.panStart.y - deltaY, 0);
    this.choose(this.valueAt(Math.atan2(up, left) / Math.PI));
  }

  protected buttonPanEnded(): void {
    this.panStart = undefined;
    this.isPanning.set(false);
  }

  protected choose(wanted: number): void {
    const value = this.fit(wanted);
    if (value === this.value()) return;
    this.value.set(value);
    this.onChange.emit(value);
    this.onUserPan.emit(value);
  }

  private fit(value: number | null): number {
    const rounded = NumberUtils.round(value ?? this.minValue(), this.roundingPrecision());
    return NumberUtils.constrainToRange(rounded, this.minValue(), this.maxValue());
  }

  private measureButton(): { x: number; y: number } {
    const radius = (this.root().nativeElement.clientWidth - BAR_BREADTH) / 2;
    const angle = NumberUtils.degreesToRadians(this.angle());
    return { x: -radius * Math.cos(angle), y: radius * Math.sin(angle) };
  }
}
