import { Directive, signal } from '@angular/core';
import type { OutletModalComponent } from '@hb/controls';
import { StatusNavigationComponent } from '@hb/core/navigation';

/** The base of pages that fill the window, on a stack of their own, until the user has chosen. */
@Directive()
export abstract class DialogPage extends StatusNavigationComponent {
  /** Set by the modal before the first drawing. */
  parentModal!: OutletModalComponent;
  /** Back closes this page, although a modal is open: the page is in it. */
  override readonly backIgnoresModals = signal(true);

  override navigateBack(): void {
    this.parentModal.close();
  }
}
