import { inject, Injectable, WritableSignal } from '@angular/core';
import { WindowService } from './window.service';

/** Moves a scroll position smoothly. */
@Injectable({ providedIn: 'root' })
export class ScrollService {
  private readonly window = inject(WindowService).nativeWindow;

  /**
   * Moves the position from its current value to the target, fast at first. The screen binds it:
   * `[scrollTop]="position()"`.
   */
  scrollToPosition(target: number, position: WritableSignal<number>, duration = 1000): void {
    if (this.window.matchMedia('(prefers-reduced-motion: reduce)').matches) {
      position.set(target);
      return;
    }
    const start = position();
    let startTime: number | undefined;
    const step = (now: number) => {
      startTime ??= now;
      const progress = Math.min((now - startTime) / duration, 1);
      position.set(start + (target - start) * (1 + (progress - 1) ** 3));
      if (progress < 1) this.window.requestAnimationFrame(step);
    };
    this.window.requestAnimationFrame(step);
  }
}
