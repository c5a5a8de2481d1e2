import { DestroyRef, ElementRef, inject } from '@angular/core';

/** What happens to a press. Each one that starts is released or cancelled in the end. */
export interface PressHandlers {
  start(event: PointerEvent): void;
  move?(event: PointerEvent): void;
  /** The press was let go on the element. */
  release(event: PointerEvent): void;
  /** The press was let go elsewhere, taken over by the browser for scrolling, or lost. */
  cancel(event: PointerEvent): void;
}

export interface PressOptions {
  /** The highest mouse button that counts; 0 is the primary one. Touches carry 0. */
  readonly lastButton?: number;
  /** Whether these handlers run before those of other directives on the element. */
  readonly capture?: boolean;
}

/**
 * Follows a press that begins on the directive's element until it ends, wherever that is. Further
 * fingers meanwhile count for nothing. It adds its listeners itself, since host listeners ask for a
 * redraw at every event.
 */
export function followPresses(
  handlers: PressHandlers,
  { lastButton = Infinity, capture = false }: PressOptions = {},
): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let pointerId: number | undefined;

  const begin = (event: PointerEvent) => {
    if (event.button > lastButton) return;
    if (pointerId !== undefined) {
      // Further fingers are not primary. A new primary press means that the last one's end got
      // lost.
      if (!event.isPrimary) return;
      end(event);
    }
    pointerId = event.pointerId;
    // Elements on the way may stop the moves, but the end must arrive, so it is caught first.
    document.addEventListener('pointermove', follow);
    document.addEventListener('pointerup', follow, true);
    document.addEventListener('pointercancel', follow, true);
    handlers.start(event);
  };
  const follow = (event: PointerEvent) => {
    if (event.pointerId !== pointerId) return;
    if (event.type === 'pointermove') handlers.move?.(event);
    else end(event);
  };
  const end = (event: PointerEvent) => {
    stopFollowing();
    if (event.type === 'pointerup' && isOver(event, host)) handlers.release(event);
    else handlers.cancel(event);
  };
  const stopFollowing = () => {
    pointerId = undefined;
    document.removeEventListener('pointermove', follow);
    document.removeEventListener('pointerup', follow, true);
    document.removeEventListener('pointercancel', follow, true);
  };

  host.addEventListener('pointerdown', begin, capture);
  inject(DestroyRef).onDestroy(stopFollowing);
}

function isOver(event: PointerEvent, host: HTMLElement): boolean {
  // A touch reports to the element where it began: only its point tells where it is now.
  const isTouch = event.pointerType === 'touch';
  const target = isTouch ? document.elementFromPoint(event.clientX, event.clientY) : event.target;
  return host.contains(target as Node | null);
}
