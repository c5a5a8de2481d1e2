import { computed, DestroyRef, inject, signal } from '@angular/core';
import { defer, firstValueFrom, type ObservableInput } from 'rxjs';

/**
 * What a page asks for when it opens, and again after a failure; `hb-load-state` shows how that goes.
 * Create it where `inject()` works.
 */
export class PageContent<T extends object | null> {
  private readonly answer = signal<T | null | undefined>(undefined);
  /** Undefined while it is on its way, null when it could not be had. */
  readonly value = this.answer.asReadonly();
  readonly isLoading = computed(() => this.answer() === undefined);
  readonly hasFailed = computed(() => this.answer() === null);

  private latestRequest = 0;
  private isPageOpen = true;

  constructor(
    private readonly request: () => ObservableInput<T>,
    private readonly reportFailure: (error: unknown) => void,
  ) {
    inject(DestroyRef).onDestroy(() => (this.isPageOpen = false));
    void this.load();
  }

  /** What is there stays until the answer has come. */
  async load(): Promise<void> {
    const number = ++this.latestRequest;
    const counts = () => this.isPageOpen && number === this.latestRequest;
    if (this.hasFailed()) this.answer.set(undefined);
    try {
      const answer = await firstValueFrom(defer(this.request));
      // An earlier answer may be out of date.
      if (counts()) this.answer.set(answer);
    } catch (error) {
      if (!counts()) return;
      this.answer.set(null);
      this.reportFailure(error);
    }
  }
}
