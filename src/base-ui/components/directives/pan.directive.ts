import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { NumberUtils } from '@hb/base-ui/util';
import { followPresses } from './follow-presses';

/** A drag, as it is now. */
export interface Pan {
  /** The way from where the press began, in pixels; to the left and upwards it is negative. */
  readonly deltaX: number;
  readonly deltaY: number;
  /** Where the larger part of that way leads. */
  readonly direction: 'left' | 'right' | 'up' | 'down';
  /** How fast the pointer moved sideways at last, in pixels per millisecond. */
  readonly velocityX: number;
  /** The newest event. At the end its type "pointercancel" tells that the browser broke the pan off. */
  readonly event: PointerEvent;
}

/** What the browser does with a touch: scroll in no direction, only sideways, or only up and down. */
export type TouchAction = 'none' | 'pan-x' | 'pan-y';

/** In pixels. A shorter way is a press with an unsteady hand. */
const MIN_DISTANCE = 5;
/** In milliseconds. Earlier moves say nothing about how fast the finger leaves. */
const SPEED_PERIOD = 100;

/**
 * Reports drags by touch or mouse, also beyond the element's edge, for sliders, swipe rows and pagers:
 *
 *     <div touchAction="none" (hbbPanStart)="grab()" (hbbPan)="move($event.deltaX)" (hbbPanEnd)="drop()">
 *
 * A pan starts once it has come a few pixels along a direction in which the browser does not scroll.
 * Of pans inside each other the first to start gets it, and the inner one before the outer. A mouse drag does not end in a click.
 *
 * An element inside that scrolls needs the same `touch-action` in its styles, or the browser takes
 * the fingers that begin on it.
 */
@Directive({
  selector: '[hbbPan]',
  host: {
    style: 'user-select: none; -webkit-user-select: none',
    '[style.touch-action]': 'touchAction()',
    // The browser would start to drag pictures and links itself, and take the pointer away.
    '(dragstart)': '$event.preventDefault()',
  },
})
export class PanDirective {
  readonly touchAction = input<TouchAction>('pan-y');

  readonly hbbPanStart = output<Pan>();
  /** Every move, the one that starts the pan included. */
  readonly hbbPan = output<Pan>();
  /** Comes after every start, whether the pointer was let go or the pan was broken off. */
  readonly hbbPanEnd = output<Pan>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private start?: PointerEvent;
  private pan?: Pan;
  private recentEvents: readonly PointerEvent[] = [];

  constructor() {
    followPresses(
      {
        start: (event) => {
          this.start = event;
          this.recentEvents = [event];
        },
        move: (event) => this.move(event),
        release: (event) => this.end(event),
        cancel: (event) => this.end(event),
      },
      { lastButton: 0 },
    );
  }

  private move(event: PointerEvent): void {
    if (!this.start) return;
    const pan = this.measure(this.start, event);
    const isStart = !this.pan;
    if (isStart) {
      if (this.isTaken(event)) this.start = undefined;
      if (!this.start || this.distance(pan) < MIN_DISTANCE) return;
      this.host.setPointerCapture(event.pointerId);
      // The finger belongs to the pan now: a button where it began must not count it as a press.
      this.start.target!.dispatchEvent(new Event('touchcancel', { bubbles: true }));
    }
    event.preventDefault();
    this.pan = pan;
    if (isStart) this.hbbPanStart.emit(pan);
    this.hbbPan.emit(pan);
  }

  private end(event: PointerEvent): void {
    const { start, pan } = this;
    this.start = this.pan = undefined;
    if (!start || !pan) return;
    if (event.type === 'pointerup') {
      swallowClick();
      this.hbbPanEnd.emit(this.measure(start, event));
    } else {
      // An event that breaks off the pan has no position, so the last one counts.
      this.hbbPanEnd.emit({ ...pan, event });
    }
  }

  /** Whether a pan inside or around this one has begun with the same pointer. */
  private isTaken(event: PointerEvent): boolean {
    const target = event.target as Element;
    const isCapturedElsewhere =
      !this.host.contains(target) && target.hasPointerCapture(event.pointerId);
    return event.defaultPrevented || isCapturedElsewhere;
  }

  private measure(start: PointerEvent, event: PointerEvent): Pan {
    const deltaX = event.clientX - start.clientX;
    const deltaY = event.clientY - start.clientY;
    const isSideways = Math.abs(deltaX) >= Math.abs(deltaY);
    const direction = isSideways ? (deltaX < 0 ? 'left' : 'right') : deltaY < 0 ? 'up' : 'down';
    const events = [...this.recentEvents, event];
    // The last event before the period tells where the finger was when it began.
    const first = events.findIndex((other) => event.timeStamp - other.timeStamp <= SPEED_PERIOD);
    this.recentEvents = events.slice(Math.max(first - 1, 0));
    const [from] = this.recentEvents;
    const time = NumberUtils.constrainToRange(event.timeStamp - from.timeStamp, 1, SPEED_PERIOD);
    const velocityX = (event.clientX - from.clientX) / time;
    return { deltaX, deltaY, direction, velocityX, event };
  }

  private distance({ deltaX, deltaY }: Pan): number {
    if (this.touchAction() === 'none') return Math.hypot(deltaX, deltaY);
    return Math.abs(this.touchAction() === 'pan-y' ? deltaX : deltaY);
  }
}

/** Stops the click that the browser adds to a mouse drag, right after the pointer is let go. */
function swallowClick(): void {
  const stop = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('click', stop, true);
  setTimeout(() => window.removeEventListener('click', stop, true));
}
