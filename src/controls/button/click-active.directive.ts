import { computed, Directive, ElementRef, inject, input, output, signal } from '@angular/core';
import { SECOND_TAP_MS } from '@hb/base-ui/util';

const MAX_DRIFT_IN_PX = 20;

/** Press feedback: a class while the host is held down, and one report for each press. */
@Directive({
  selector: '[hbcClickActive]',
  host: {
    '[class]': 'pressedClass()',
    '(touchstart)': 'onTouchStart($event)',
    '(touchend)': 'onTouchEnd($event)',
    '(touchcancel)': 'onTouchCancel()',
    '(mousedown)': 'pressed.set(true)',
    '(mouseup)': 'onMouseUp()',
    '(mouseleave)': 'pressed.set(false)',
    '(click)': 'onPlainClick($event)',
  },
})
export class ClickActiveDirective {
  /** The class that the host carries while it is pressed. */
  readonly hbcClickActive = input<string | null>(null);
  readonly onClick = output<boolean>();

  protected readonly pressed = signal(false);
  protected readonly pressedClass = computed(() => (this.pressed() && this.hbcClickActive()) || '');

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private touchStart?: number;
  private lastPress = -Infinity;

  protected onTouchStart(event: TouchEvent): void {
    this.touchStart = event.changedTouches[0]?.screenY;
    this.pressed.set(true);
  }

  protected onTouchEnd(event: TouchEvent): void {
    this.pressed.set(false);
    const touch = event.changedTouches[0];
    if (this.touchStart == null || !touch) return;
    // A touch that has moved further was a scroll that began on the button.
    if (Math.abs(touch.screenY - this.touchStart) >= MAX_DRIFT_IN_PX) return;
    if (this.isBeside(touch)) return;
    this.reportPress();
    // Keeps the browser from sending a mouse press for the same touch.
    if (event.cancelable) event.preventDefault();
  }

  /** The browser scrolls, or a pan around the button has taken the finger. */
  protected onTouchCancel(): void {
    this.pressed.set(false);
    this.touchStart = undefined;
  }

  protected onMouseUp(): void {
    this.pressed.set(false);
    this.reportPress();
  }

  /** Takes clicks of keyboards and screen readers, which come without a press: `detail` is 0. */
  protected onPlainClick(event: MouseEvent): void {
    if (event.detail === 0) this.reportPress();
  }

  /** Whether the finger has left the button sideways: the user has thought better of it. */
  private isBeside({ clientX }: Touch): boolean {
    const { left, right } = this.host.getBoundingClientRect();
    return clientX <= left - MAX_DRIFT_IN_PX || clientX >= right + MAX_DRIFT_IN_PX;
  }

  private reportPress(): void {
    const now = performance.now();
    if (now - this.lastPress < SECOND_TAP_MS) return;
    this.lastPress = now;
    this.onClick.emit(true);
  }
}
