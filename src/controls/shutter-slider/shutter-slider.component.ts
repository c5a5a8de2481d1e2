import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SvgIconComponent } from '@hb/base-ui/components';
import { NumberUtils } from '@hb/base-ui/util';
import { type Observable, of } from 'rxjs';
import { nearestStep, RangeControl } from '../range-control/range-control';

interface Drag {
  readonly pointerId: number;
  /** The place where the drag began, in px along the way of the handle. */
  readonly from: number;
  /** How far the blind was lowered when the drag began, from 0 to 1. */
  readonly share: number;
  readonly length: number;
}

/**
 * A window with a blind that the user pulls by a handle. The value tells how far the blind is raised.
 * It is reported when the handle is let go, also when it did not move, unless nobody knows where the
 * blind is.
 */
@Component({
  selector: 'hbc-shutter-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  host: {
    '[attr.aria-orientation]': "isVertical() ? 'vertical' : 'horizontal'",
    '(keyup)': 'releaseKey()',
    '(blur)': 'releaseKey()',
  },
  templateUrl: './shutter-slider.component.html',
  styleUrl: './shutter-slider.component.scss',
})
export class ShutterSliderComponent extends RangeControl implements OnInit {
  /** "Y" is a blind that comes from above, anything else one that comes from the left. */
  readonly axis = input('y');
  readonly minValue = input(0);
  readonly maxValue = input(100);
  /** The way of the blind in pixels; without it the window fills its element. */
  readonly length = input<number | null>(null);
  readonly breadth = input(8);
  readonly radius = input(16);
  /** The steps of a drag, counted from the open window. The closed one is always a step too. */
  readonly interval = input(25);
  readonly unit = input('');
  readonly disabled = input(false);
  /** Emits the position of the real blind, or null while nobody knows it. */
  readonly newValueSubject = input<Observable<number | null>>(of(0));
  /** Whether the value shows only while the handle is held. */
  readonly hideValueBox = input(true);

  readonly onChange = output<number>();

  /** How far the blind is lowered, in the units of the value. */
  private readonly loweredValue = signal(0);
  readonly value = computed(() => this.turnRound(this.loweredValue()));

  protected readonly isVertical = computed(() => this.axis().toUpperCase() === 'Y');
  protected readonly isPressed = signal(false);
  private readonly isBlindKnown = signal(true);
  protected readonly isUnknown = computed(() => !this.isBlindKnown() && !this.isPressed());
  protected readonly displayValue = computed(() =>
    NumberUtils.formatWithUnit(this.isUnknown() ? null : this.value(), this.unit()),
  );
  protected readonly keyStep = computed(() => Math.max(this.interval(), 1));
  /** Moves an element that is as long as the window. */
  protected readonly handleTransform = computed(() => this.move(this.loweredShare()));
  protected readonly blindTransform = computed(() => this.move(this.loweredShare() - 1));

  private readonly loweredShare = computed(() => this.shareOf(this.loweredValue()));
  private readonly window = viewChild.required<ElementRef<HTMLElement>>('window');
  private readonly destroyRef = inject(DestroyRef);
  /** The value to go back to when the press is broken off. */
  private valueToRestore = 0;
  private drag?: Drag;

  ngOnInit(): void {
    this.newValueSubject()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((value) => {
        this.isBlindKnown.set(value !== null);
        // From the middle, a blind that may be anywhere can be pulled both ways.
        const lowered = this.fit(this.turnRound(value ?? this.valueAt(0.5)));
        if (this.isPressed()) this.valueToRestore = lowered;
        else this.loweredValue.set(lowered);
      });
  }

  protected startDrag(event: PointerEvent): void {
    if (this.disabled() || this.isPressed() || event.button !== 0) return;
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    this.startPress();
    this.drag = {
      pointerId: event.pointerId,
      from: this.placeOf(event),
      share: this.loweredShare(),
      length: this.measureLength(),
    };
  }

  protected moveHandle(event: PointerEvent): void {
    if (event.pointerId !== this.drag?.pointerId) return;
    event.preventDefault(); // Keeps a row or pager around the window from moving, too.
    const { from, share, length } = this.drag;
    this.lower(this.valueAt(share + (this.placeOf(event) - from) / length));
  }

  /** Ends the drag, but only for the finger that holds the handle. */
  protected endDrag(event: PointerEvent): void {
    if (event.pointerId !== this.drag?.pointerId) return;
    if (event.type === 'pointerup') this.release();
    else this.cancel();
  }

  protected releaseKey(): void {
    if (!this.drag) this.release();
  }

  /** A key that is held down is a press like any other. */
  protected choose(value: number): void {
    if (!this.isPressed()) this.startPress();
    this.lower(this.turnRound(value));
  }

  private startPress(): void {
    this.valueToRestore = this.loweredValue();
    this.isPressed.set(true);
  }

  private release(): void {
    const isMoved = this.isBlindKnown() || this.loweredValue() !== this.valueToRestore;
    if (this.disabled() || !isMoved) return this.cancel();
    if (!this.isPressed()) return;
    this.endPress();
    this.onChange.emit(this.value());
  }

  private cancel(): void {
    if (!this.isPressed()) return;
    this.endPress();
    this.loweredValue.set(this.valueToRestore);
  }

  private endPress(): void {
    this.isPressed.set(false);
    this.drag = undefined;
  }

  private lower(wanted: number): void {
    const [max, interval] = [this.maxValue(), this.interval()];
    const step = interval > 0 ? nearestStep(wanted, this.minValue(), interval) : wanted;
    const isEndNearer = max - wanted < Math.abs(step - wanted);
    this.loweredValue.set(this.fit(isEndNearer ? max : step));
  }

  private fit(value: number): number {
    const rounded = NumberUtils.round(value, 0);
    return NumberUtils.constrainToRange(rounded, this.minValue(), this.maxValue());
  }

  /** Converts between how far the blind is raised and how far it is lowered. */
  private turnRound(value: number): number {
    return this.minValue() + this.maxValue() - value;
  }

  private move(share: number): string {
    return `translate${this.isVertical() ? 'Y' : 'X'}(${share * 100}%)`;
  }

  private placeOf({ clientX, clientY }: PointerEvent): number {
    return this.isVertical() ? clientY : clientX;
  }

  private measureLength(): number {
    const { clientWidth, clientHeight } = this.window().nativeElement;
    return this.isVertical() ? clientHeight : clientWidth;
  }
}
