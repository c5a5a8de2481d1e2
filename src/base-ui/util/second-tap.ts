import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, fromEvent, take } from 'rxjs';

/** A tap at the same place within this time counts as the second half of a double tap. */
export const SECOND_TAP_MS = 500;

/** The size of the protected place, in px: two fingertips. */
const SHIELD_SIZE = 88;

/**
 * Whatever lets something else come into view calls `shieldTappedPlace`: then the second half of a
 * double tap does nothing there, while taps on all other places count at once.
 */
@Injectable({ providedIn: 'root' })
export class SecondTapService {
  private readonly destroyRef = inject(DestroyRef);
  private lastPress?: PointerEvent;

  constructor() {
    fromEvent<PointerEvent>(window, 'pointerdown', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((press) => (this.lastPress = press));
  }

  shieldTappedPlace(): void {
    if (!this.lastPress) return;
    const { clientX, clientY } = this.lastPress;
    const shield = document.createElement('div');
    Object.assign(shield.style, {
      position: 'fixed',
      left: `${clientX - SHIELD_SIZE / 2}px`,
      top: `${clientY - SHIELD_SIZE / 2}px`,
      width: `${SHIELD_SIZE}px`,
      height: `${SHIELD_SIZE}px`,
      zIndex: `${2 ** 31 - 1}`,
      pointerEvents: 'none',
    });
    // A press on the shield must not take the focus from a field that has just come into view.
    shield.onmousedown = (press) => press.preventDefault();
    document.body.append(shield);
    // An animation, for unlike a timer it begins with the first frame that shows the new content.
    const stand = shield.animate({ pointerEvents: ['auto', 'auto'] }, SECOND_TAP_MS);
    fromEvent(stand, 'finish')
      .pipe(
        take(1),
        takeUntilDestroyed(this.destroyRef),
        finalize(() => shield.remove()),
      )
      .subscribe();
  }
}
