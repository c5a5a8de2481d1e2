import { Injectable, signal } from '@angular/core';

/** The dialogs over the screens. The services for dialogs write it, the back action reads it. */
@Injectable({ providedIn: 'root' })
export class OpenModals {
  readonly count = signal(0);
  /** The dialog on top, be it a modal or one that belongs to a screen. */
  readonly top = signal<HTMLElement | undefined>(undefined);
}
