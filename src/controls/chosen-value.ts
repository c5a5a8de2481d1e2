import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';

/** The time from the last change to the command, in ms. It spares the device every single step. */
const SENDING_DELAY = 800;

/**
 * The value that a user chooses for a device, until it is sent. Meanwhile the control shows it in
 * place of what the device reports. It is sent at once when the control closes. Create it where
 * `inject()` works.
 */
export class ChosenValue<T = number> {
  private readonly current = signal<T | null>(null);
  private timer = 0;

  /** The value that waits to be sent, or null. */
  readonly value = this.current.asReadonly();

  constructor(
    private readonly send: (value: T) => void,
    private readonly delay = SENDING_DELAY,
  ) {
    inject(DestroyRef).onDestroy(() => this.finish());
    // A phone stops the timers of an app in the background, and would send the value hours later.
    fromEvent(document, 'visibilitychange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.finish());
  }

  choose(value: T): void {
    this.current.set(value);
    clearTimeout(this.timer);
    this.timer = window.setTimeout(() => this.finish(), this.delay);
  }

  /** Sends the value that waits, if there is one. */
  finish(): void {
    const value = this.current();
    if (value !== null) this.send(value);
    this.drop();
  }

  /** Forgets the value that waits. */
  drop(): void {
    clearTimeout(this.timer);
    this.current.set(null);
  }
}
