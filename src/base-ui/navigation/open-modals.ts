import { Injectable, signal } from '@angular/core';

/** How many modals are open. The modal service writes it, the back action reads it. */
@Injectable({ providedIn: 'root' })
export class OpenModals {
  readonly count = signal(0);
}
