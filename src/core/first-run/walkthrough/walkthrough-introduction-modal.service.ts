/*
 * Tells whether the introduction still has to be offered, opens it in a modal and stores the
 * answer. These are separate steps for the caller: finishing the introduction closes the modal but
 * does not save anything.
 */
import { inject, Injectable } from '@angular/core';
import { ModalService } from '@hb/base-ui/overlays';
import { LocalConfigurationService } from '../../database/local-configuration.service';
import { WalkthroughRegistryService } from '../../registry/registries';
import { WalkthroughIntroductionModalComponent } from './walkthrough-introduction-modal.component';

const ALREADY_READ = 'walkthrough-already-read';

/** Offers the walkthrough, and knows whether the user has answered the offer. */
@Injectable({ providedIn: 'root' })
export class WalkthroughIntroductionModalService {
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly modalService = inject(ModalService);
  private readonly registry = inject(WalkthroughRegistryService);
  /**
   * Set once the modal is created and reset by the callback given to it, so that repeated calls do
   * not stack modals.
   */
  private modalOpen = false;

  /** True also while there is nothing to offer. Undefined when the storage cannot be read. */
  async checkWalkthroughIntroductionRead(): Promise<boolean | undefined> {
    if (!this.registry.has('WalkthroughIntroductionComponent')) return true;
    const reading = this.localConfigurationService.readContent(ALREADY_READ);
    // A value never written becomes false, which keeps it apart from a failed reading.
    return reading.then(Boolean, () => undefined);
  }

  showWalkthroughIntroduction(): void {
    if (this.modalOpen) return;
    // The handler may refer to the modal because it runs only after create has returned: the
    // component waits for the registry first.
    const modal = this.modalService.create(
      WalkthroughIntroductionModalComponent,
      { onFinishHandler: () => modal.close() },
      0,
      () => (this.modalOpen = false),
    );
    this.modalOpen = true;
  }

  saveWalkthroughIntroductionRead(isRead: boolean): void {
    this.localConfigurationService.writeContent(ALREADY_READ, isRead);
  }
}
