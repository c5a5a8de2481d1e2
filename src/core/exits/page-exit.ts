import { DestroyRef, DOCUMENT, effect, inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, interval, merge, startWith, type Subscription } from 'rxjs';
import { isNativeShell } from '@hb/platform';

/** When the new address has not loaded after this time, it is tried again. */
const PATIENCE_MS = 30_000;

/** Knows whether the app itself leaves this page, for then nobody is asked about what is unsaved. */
@Injectable({ providedIn: 'root' })
export class PageExit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private attempts?: Subscription;

  /** Whether the app is leaving. Then nothing may keep the page open. */
  isUnderWay = false;

  /** Loads the address in place of the app. Left out, the app starts anew. */
  leaveFor(address = this.document.baseURI): void {
    this.isUnderWay = true;
    this.attempts?.unsubscribe();
    this.attempts = merge(
      // Closing the open pages moves through the browser's history, which cancels what is loading.
      fromEvent(window, 'popstate'),
      interval(PATIENCE_MS),
    )
      .pipe(startWith(null), takeUntilDestroyed(this.destroyRef))
      // Replaces the app in the history, so that back does not lead to a page that only waits.
      .subscribe(() => this.document.location.replace(address));
  }

  /** While `isUnsaved` reads true, the browser asks before it closes the page or loads it anew. */
  askWhile(isUnsaved: () => boolean): void {
    if (isNativeShell()) return;
    const window = this.document.defaultView!;
    const ask = (event: Event) => {
      if (!this.isUnderWay) event.preventDefault();
    };
    const follow = (onCleanup: (cleanup: () => void) => void) => {
      if (!isUnsaved()) return;
      window.addEventListener('beforeunload', ask);
      onCleanup(() => window.removeEventListener('beforeunload', ask));
    };
    effect(follow, { injector: this.injector });
  }
}
