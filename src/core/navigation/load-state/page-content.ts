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

  /** Requests the content, and brings it, or null. Until the answer comes, the former content stays. */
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
        this.answer.set(null);
        this.reportFailure(error);
      }
      return null;
    }
  }

  /**
   * Waits for a change of the content, and requests that anew. When the change fails, the new content
   * tells whether only the answer got lost. Fails as the change did when it was not made, or when
   * nobody knows.
   */
  async change(
    request: Promise<unknown>,
    isMade: (content: T, failure: unknown) => boolean,
  ): Promise<void> {
    try {
      await request;
    } catch (failure) {
      const content = await this.load();
      if (content && isMade(content, failure)) return;
      throw failure;
    }
    await this.load();
  }
}
