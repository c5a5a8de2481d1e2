import { DestroyRef, DOCUMENT, effect, inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, interval, merge, startWith, type Subscription } from 'rxjs';
import { isNativeShell } from '@hb/platform';

/** A page that has not come by then does not come any more. */
const PATIENCE_MS = 30_000;

/** Knows whether the app itself leaves this page, for then nobody is asked about what is unsaved. */
@Injectable({ providedIn: 'root' })
export class PageExit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private attempts?: Subscription;

  /** From then on, nothing may keep the page open. */
  isUnderWay = false;

  /** Without an address, the app starts anew. */
  leaveFor(address = this.document.baseURI): void {
    this.isUnderWay = true;
    this.attempts?.unsubscribe();
    this.attempts = merge(
      // The history may still be on its way out of the pages that were open, and that ends any other.
      fromEvent(window, 'popstate'),
      interval(PATIENCE_MS),
    )
      .pipe(startWith(null), takeUntilDestroyed(this.destroyRef))
      // Replaced, so that the way back does not end at a page that only waits.
      .subscribe(() => this.document.location.replace(address));
  }

  /** While that reads true, the browser asks whoever closes the page or loads it anew. */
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
