import { DestroyRef, inject, signal } from '@angular/core';

/** Between the last move and the command, so that a device is not sent every value on the way. */
const SENDING_DELAY = 800;

/**
 * What a user has chosen by sliding, until it is sent: no news of the device move the slider
 * meanwhile. Leaving the control sends it at once. Create it where `inject()` works.
 */
export class SlidValue {
  private readonly current = signal<number | null>(null);
  private timer = 0;

  /** Null while nothing waits to be sent. */
  readonly value = this.current.asReadonly();

  constructor(private readonly send: (value: number) => void) {
    inject(DestroyRef).onDestroy(() => this.finish());
  }

  choose(value: number): void {
    this.current.set(value);
    clearTimeout(this.timer);
    this.timer = window.setTimeout(() => this.finish(), SENDING_DELAY);
  }

  private finish(): void {
    clearTimeout(this.timer);
    const value = this.current();
    if (value !== null) this.send(value);
    this.current.set(null);
  }
}
