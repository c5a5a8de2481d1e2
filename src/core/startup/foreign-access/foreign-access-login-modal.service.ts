import { inject, Injectable } from '@angular/core';
import { ModalService } from '@hb/base-ui/overlays';

/** Opens the support login over the app. */
@Injectable({ providedIn: 'root' })
export class ForeignAccessLoginModalService {
  private readonly modalService = inject(ModalService);

  async showForeignAccessLogin(): Promise<void> {
    const { ForeignAccessLoginContainerComponent } =
      await import('./foreign-access-login-container.component');
    const modal = this.modalService.create(ForeignAccessLoginContainerComponent, {
      onFinishHandler: () => modal.close(),
    });
  }
}
