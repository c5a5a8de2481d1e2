import { DOCUMENT, effect, inject, Injectable, Injector } from '@angular/core';
import { isNativeShell } from '@hb/platform';

/** Knows whether the app itself leaves this page, for then nobody is asked about what is unsaved. */
@Injectable({ providedIn: 'root' })
export class PageExit {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);

  /** From then on, nothing may keep the page open. */
  isUnderWay = false;

  /** Without an address, the app starts anew. */
  leaveFor(address = this.document.baseURI): void {
    this.isUnderWay = true;
    // Replaced, so that the way back does not end at a page that only waits.
    const leave = () => this.document.location.replace(address);
    // The history may still be on its way out of the pages that were open, and that ends any other.
    window.addEventListener('popstate', leave);
    leave();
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
