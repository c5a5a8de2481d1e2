import { inject, Injectable } from '@angular/core';
import { defer, Subscription, switchMap } from 'rxjs';
import { ModalService } from '@hb/base-ui/overlays';

/** Opens the support login over the app. */
@Injectable({ providedIn: 'root' })
export class ForeignAccessLoginModalService {
  private readonly modalService = inject(ModalService);
  private login = Subscription.EMPTY;

  get isOpen(): boolean {
    return !this.login.closed;
  }

  /** Once, until the user is done with it. */
  showForeignAccessLogin(): void {
    if (this.isOpen) return;
    this.login = defer(() => import('./foreign-access-login-container.component'))
      .pipe(
        switchMap(({ ForeignAccessLoginContainerComponent }) =>
          this.modalService.ask<void, unknown>(
            ForeignAccessLoginContainerComponent,
            (onFinishHandler) => ({ onFinishHandler }),
          ),
        ),
      )
      .subscribe();
  }
}
