import { Directive } from '@angular/core';
import { SubscriptionHolder } from '@hb/base-ui/navigation';

/** The base of modals that close themselves. */
@Directive()
export abstract class ModalViewBase extends SubscriptionHolder {
  /** Set by the modal service when it opens the modal. */
  destroy!: () => void;

  close(): void {
    this.destroy();
  }
}
