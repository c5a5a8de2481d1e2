import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';

/** Between the last change and the command, so that a device is not sent every value on the way. */
const SENDING_DELAY = 800;

/**
 * What a user has chosen for a device, until it is sent: meanwhile no news of the device move the
 * control. Leaving the control sends it at once. Create it where `inject()` works.
 */
export class ChosenValue<T = number> {
  private readonly current = signal<T | null>(null);
  private timer = 0;

  /** Null while nothing waits to be sent. */
  readonly value = this.current.asReadonly();

  constructor(
    private readonly send: (value: T) => void,
    private readonly delay = SENDING_DELAY,
  ) {
    inject(DestroyRef).onDestroy(() => this.finish());
    // In a pocket a phone stops all timers, and would send the value hours later.
    fromEvent(document, 'visibilitychange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.finish());
  }

  choose(value: T): void {
    this.current.set(value);
    clearTimeout(this.timer);
    this.timer = window.setTimeout(() => this.finish(), this.delay);
  }

  /** Waits no longer. */
  finish(): void {
    const value = this.current();
    if (value !== null) this.send(value);
    this.drop();
  }

  /** The value is not wanted any more. */
  drop(): void {
    clearTimeout(this.timer);
    this.current.set(null);
  }
}
