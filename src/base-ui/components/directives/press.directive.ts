import { Directive, ElementRef, inject, output } from '@angular/core';
import { EventThrottle } from './event-throttle';
import { followPresses } from './follow-presses';

const TOUCH_MOVE_PAUSE = 50;

/**
 * Reports the bare events of a press. A touch on the element neither scrolls the page nor ends in a
 * click. For drags there is `hbbPan`.
 */
@Directive({
  selector: '[hbbPress]',
  host: {
    style: 'touch-action: none',
    // Cancelling the pointer's events would not keep the browser from making a click of a touch.
    '(touchend)': '!$event.cancelable || $event.preventDefault()',
  },
})
export class PressDirective {
  readonly onPressStart = output<PointerEvent>();
  /** Some of the moves of a touch, and all of the mouse, also without a press. */
  readonly onPressMove = output<PointerEvent>();
  readonly onPressEnd = output<PointerEvent>();
  /** Comes in place of `onPressEnd` when the press was let go elsewhere or broken off. */
  readonly onPressCancel = output<PointerEvent>();

  private readonly touchMoves = new EventThrottle();

  constructor() {
    followPresses({
      start: (event) => this.onPressStart.emit(event),
      release: (event) => this.onPressEnd.emit(event),
      cancel: (event) => this.onPressCancel.emit(event),
    });
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    host.addEventListener('pointermove', (event) => this.reportMove(event));
  }

  private reportMove(event: PointerEvent): void {
    event.stopPropagation();
    if (event.pointerType === 'touch' && !this.touchMoves.passes(event, TOUCH_MOVE_PAUSE)) return;
    this.onPressMove.emit(event);
  }
}
