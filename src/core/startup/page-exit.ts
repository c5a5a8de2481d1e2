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
    this.document.location.replace(address);
  }
}
