import { DOCUMENT, inject, Injectable } from '@angular/core';

/** The way out of this page when the app itself wants it: nobody is asked then, whatever is unsaved. */
@Injectable({ providedIn: 'root' })
export class PageExit {
  private readonly document = inject(DOCUMENT);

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
}
