import { DestroyRef, inject, signal } from '@angular/core';

/** Between the last change and the command, so that a device is not sent every value on the way. */
const SENDING_DELAY = 800;

interface Options {
  readonly delay?: number;
  /** Whether the device still takes the value before, for which the next one waits. */
  readonly isBusy?: () => boolean;
}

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
    private readonly options: Options = {},
  ) {
    inject(DestroyRef).onDestroy(() => this.finish());
  }

  choose(value: T): void {
    this.current.set(value);
    this.wait();
  }

  private wait(): void {
    const { delay = SENDING_DELAY, isBusy } = this.options;
    clearTimeout(this.timer);
    this.timer = window.setTimeout(() => (isBusy?.() ? this.wait() : this.finish()), delay);
  }

  private finish(): void {
    clearTimeout(this.timer);
    const value = this.current();
    if (value !== null) this.send(value);
    this.current.set(null);
  }
}
