import { DestroyRef, Directive, inject, input, output, signal } from '@angular/core';
import { followPresses } from './follow-presses';

/**
 * Tells long presses from short ones. A press that scrolls, or is let go elsewhere, reports nothing.
 * Meanwhile a touch must not select text or open the browser's menu, which would take the press away.
 */
@Directive({
  selector: '[hbbLongpress]',
  host: {
    style: 'user-select: none; -webkit-user-select: none; -webkit-touch-callout: none',
    '[class.longpress]': 'longPressing()',
    '(contextmenu)': 'timer === undefined || $event.preventDefault()',
  },
})
export class LongpressDirective {
  readonly longpressDuration = input(500);
  /** Reports every press when it is let go, long ones too. */
  readonly fireOnRelease = input(false);

  readonly onPressing = output<void>();
  /** True for a long press, as soon as it is one; false when a short one is let go. */
  readonly onLongPress = output<boolean>();

  protected readonly longPressing = signal(false);
  /** The timer of a press. It is set from the start of the press to its end. */
  protected timer: number | undefined;

  constructor() {
    followPresses(
      {
        start: () => {
          this.onPressing.emit();
          this.timer = window.setTimeout(() => this.becomeLong(), this.longpressDuration());
        },
        release: () => {
          const isLong = this.longPressing();
          this.stop();
          if (!isLong || this.fireOnRelease()) this.onLongPress.emit(isLong);
        },
        cancel: () => this.stop(),
      },
      // Runs before other directives: a keypad must know how long a key was held when it is let go.
      { lastButton: 1, capture: true },
    );
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  private becomeLong(): void {
    this.longPressing.set(true);
    if (!this.fireOnRelease()) this.onLongPress.emit(true);
  }

  private stop(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.longPressing.set(false);
  }
}
