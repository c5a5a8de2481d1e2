import { computed, DestroyRef, inject, signal } from '@angular/core';

/**
 * Content that a page requests when it opens, and again when it may be old. What is known stays until
 * there is something newer. `hb-content-state` shows how far the first request has come. Create it
 * where `inject()` works.
 */
export class PageContent<T extends object | null> {
  private readonly answer = signal<T | null | undefined>(undefined);
  /** The content. Undefined while it is on its way, null when it could not be had. */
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

  /** Requests the content, and brings it, or null. Without an answer, the former content stays. */
  async load(): Promise<T | null> {
    const number = ++this.latestRequest;
    const counts = () => this.isPageOpen && number === this.latestRequest;
    if (this.hasFailed()) this.answer.set(undefined);
    try {
      const answer = await this.request();
      // An earlier answer may be out of date.
      if (counts()) this.answer.set(answer);
      return answer;
    } catch (error) {
      if (counts()) {
        this.answer.update((known) => known ?? null);
        this.reportFailure(error);
      }
      return null;
    }
  }

  /**
   * Waits for a change of the content, and requests that anew. When the change fails, the new content
   * tells whether only the answer got lost. Fails as the change did when it was not made, or when
   * nobody knows. `apply` makes the change in what is known, where that is possible without asking.
   */
  async change(
    request: Promise<unknown>,
    isMade: (content: T, failure: unknown) => boolean,
    apply?: (content: T) => T,
  ): Promise<void> {
    try {
      await request;
    } catch (failure) {
      const content = await this.load();
      if (content && isMade(content, failure)) return;
      throw failure;
    }
    if (apply) {
      this.answer.update((known) => known && apply(known));
      void this.load();
      return;
    }
    const loading = this.load();
    const number = this.latestRequest;
    // Old content would look as if nothing had changed.
    if (!(await loading) && number === this.latestRequest) this.answer.set(null);
  }
}
