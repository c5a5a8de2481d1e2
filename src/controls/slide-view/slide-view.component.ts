import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  DestroyRef,
  ElementRef,
  forwardRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { type Pan, PanDirective } from '@hb/base-ui/components';
import { NumberUtils } from '@hb/base-ui/util';
import { SLIDE_ROW, SlideRow } from './slide-row.token';
import { SlideViewItemComponent } from './slide-view-item.component';
import { SlideViewNavigationComponent } from './slide-view-navigation.component';

/** A drag this fast, in pixels per millisecond, moves by exactly one slide. */
const FLICK_SPEED = 0.3;
/** The browser starts a transition a little after it was asked to. */
const LATE_START_IN_MS = 50;

/** Shows one slide at a time, to be dragged, flicked or moved by the arrow keys. */
@Component({
  selector: 'hbc-slide-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SlideViewNavigationComponent],
  hostDirectives: [PanDirective],
  providers: [{ provide: SLIDE_ROW, useExisting: forwardRef(() => SlideViewComponent) }],
  host: {
    role: 'group',
    tabindex: '0',
    '(keydown.arrowleft)': 'moveByKey($event, -1)',
    '(keydown.arrowright)': 'moveByKey($event, 1)',
  },
  template: `
    <div class="slide-view">
      <div class="slide-view__container">
        <div
          #strip
          class="slide-view__anchor"
          [style.--hbc-slide-width]="slideWidth()"
          [style.--hbc-slide-height]="slideHeight()"
          [style.width]="areaWidth()"
          [style.transform]="'translate3d(' + -100 * position() + '%, 0, 0)'"
          [style.transition-duration]="isMoving() ? transitionDuration() : '0s'"
        >
          <ng-content />
        </div>
      </div>
      @if (indexDisplayStyle(); as displayStyle) {
        <hbc-slide-view-navigation
          class="slide-view__navigation__container"
          [displayStyle]="displayStyle"
          [slides]="slides()"
          [slidesIndex]="slidesIndex()"
        />
      }
    </div>
  `,
  styleUrl: './slide-view.component.scss',
})
export class SlideViewComponent implements SlideRow {
  /** Whether the first slide follows the last one. */
  readonly loops = input(false);
  /** The width of a page. Beside a narrow one, the neighbours show. */
  readonly areaWidth = input('100%');
  readonly slideWidth = input('100%');
  readonly slideHeight = input('100%');
  /** Whether the user cannot move the slides. The screen still can. */
  readonly disabled = input(false);
  readonly transitionDuration = input('0.25s');
  /** "dots", "progress", "stepper", or nothing. */
  readonly indexDisplayStyle = input<string | null>('dots');
  /** The slide to show. Each new value shows its slide at once. */
  readonly index = input<number>();

  /** The current slide, after a move has come to rest. */
  readonly onSlideEnd = output<number>();

  protected readonly slides = contentChildren(SlideViewItemComponent);
  private readonly isRing = computed(() => this.loops() && this.slides().length > 1);

  private readonly page = linkedSignal<number | undefined, number>({
    source: this.index,
    computation: (index, previous) => index ?? previous?.value ?? 0,
  });
  readonly slidesIndex = computed(() => {
    const count = this.slides().length;
    return this.isRing()
      ? NumberUtils.modulo(this.page(), count)
      : NumberUtils.constrainToRange(this.page(), 0, count - 1);
  });

  /** The page where the slides rest, or move to. On a ring the move may lead past the last slide. */
  private readonly target = computed(() => (this.isRing() ? this.page() : this.slidesIndex()));
  /** The page in view, with its fraction while it is dragged. */
  protected readonly position = linkedSignal(this.target);
  protected readonly isMoving = linkedSignal({ source: this.index, computation: () => false });
  private readonly moveStart = signal(0);

  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private drag?: { readonly start: number; readonly pageWidth: number };
  private arrival?: ReturnType<typeof setTimeout>;

  constructor() {
    // Not bound in a template, for that would check the screen at every move.
    const pan = inject(PanDirective);
    pan.hbbPanStart.subscribe(() => this.grab());
    pan.hbbPan.subscribe(({ deltaX }) => this.follow(deltaX));
    pan.hbbPanEnd.subscribe((end) => this.release(end));
    inject(DestroyRef).onDestroy(() => clearTimeout(this.arrival));
  }

  goLeft(): void {
    this.goTo(this.target() - 1);
  }

  goRight(): void {
    this.goTo(this.target() + 1);
  }

  /** Moves to a slide. An instant move is not reported by `onSlideEnd`. */
  goTo(index: number, instant = false): void {
    const start = this.position();
    this.page.set(index);
    this.position.set(this.target());
    if (instant) {
      this.isMoving.set(false);
    } else if (this.position() !== start) {
      this.moveStart.set(start);
      this.isMoving.set(true);
      clearTimeout(this.arrival);
      const duration = milliseconds(this.transitionDuration()) + LATE_START_IN_MS;
      this.arrival = setTimeout(() => this.arrive(), duration);
    }
  }

  /** On a ring, each slide is placed at the turn of the ring that is nearest to the view. */
  offsetOf(slide: SlideViewItemComponent): number {
    if (!this.isRing()) return 0;
    const seen = this.isMoving() ? (this.moveStart() + this.position()) / 2 : this.position();
    const count = this.slides().length;
    return Math.round((seen - this.slides().indexOf(slide)) / count) * count;
  }

  isCurrent(slide: SlideViewItemComponent): boolean {
    return this.slides()[this.slidesIndex()] === slide;
  }

  protected moveByKey(event: Event, step: 1 | -1): void {
    // The keys may belong to a text field on the slide.
    if (this.disabled() || event.target !== event.currentTarget) return;
    event.preventDefault();
    this.goTo(this.target() + step);
  }

  private grab(): void {
    if (this.disabled()) return;
    const strip = this.strip().nativeElement;
    const pageWidth = strip.offsetWidth;
    // The slides may still be moving, so their real position counts.
    const { m41 } = new DOMMatrix(getComputedStyle(strip).transform);
    this.drag = { start: -m41 / pageWidth, pageWidth };
    this.isMoving.set(false);
  }

  private follow(deltaX: number): void {
    if (this.drag) this.position.set(this.drag.start - deltaX / this.drag.pageWidth);
  }

  private release(end: Pan): void {
    if (!this.drag) return;
    this.drag = undefined;
    this.goTo(this.target() + (end.event.type === 'pointercancel' ? 0 : this.pagesFor(end)));
  }

  private pagesFor({ deltaX, velocityX }: Pan): number {
    if (Math.abs(velocityX) <= FLICK_SPEED) {
      return NumberUtils.calculateStepsRounded(this.position() - this.target(), 1);
    }
    // A flick back, against the way of the drag, keeps the slide.
    return deltaX * velocityX < 0 ? 0 : -Math.sign(velocityX);
  }

  private arrive(): void {
    // Meanwhile the screen may have shown another slide, or the user may drag again.
    if (!this.isMoving()) return;
    this.isMoving.set(false);
    this.page.set(this.slidesIndex());
    if (this.slides().length && !this.disabled()) this.onSlideEnd.emit(this.slidesIndex());
  }
}

function milliseconds(time: string): number {
  return parseFloat(time) * (time.endsWith('ms') ? 1 : 1000);
}
