import { computed, DestroyRef, inject, signal } from '@angular/core';

/**
 * Content that a page requests when it opens, and again after a failure. `hb-content-state`
 * shows how far that has come. Create it where `inject()` works.
 */
export class PageContent<T extends object | null> {
  private readonly answer = signal<T | null | undefined>(undefined);
  /** The content. Undefined while it is on its way, null when the request has failed. */
  readonly value = this.answer.asReadonly();
  readonly isLoading = computed(() => this.answer() === undefined);
  readonly hasFailed = computed(() => this.answer() === null);

  private latestRequest = 0;
  private isPageOpen = true;

  constructor(
    private readonly request: () => Promise<T>,
    private readonly reportFailure: (error: unknown) => void,
  ) {
    inject(DestroyRef).onDestroy(() => (this.isPageOpen = false));
    void this.load();
  }

  /** Requests the content. Until the answer comes, the former content stays. */
  async load(): Promise<void> {
    const number = ++this.latestRequest;
    const counts = () => this.isPageOpen && number === this.latestRequest;
    if (this.hasFailed()) this.answer.set(undefined);
    try {
      const answer = await this.request();
      // An earlier answer may be out of date.
      if (counts()) this.answer.set(answer);
    } catch (error) {
      if (!counts()) return;
      this.answer.set(null);
      this.reportFailure(error);
    }
  }
}
