import { computed, Injectable, signal } from '@angular/core';

/** The dialogs over the screens. The services for dialogs write it, the back action reads it. */
@Injectable({ providedIn: 'root' })
export class OpenModals {
  readonly count = signal(0);
  /** All dialogs, also those that belong to a screen. The one on top is the last. */
  readonly dialogs = signal<readonly HTMLElement[]>([]);
  readonly top = computed(() => this.dialogs().at(-1));
}
