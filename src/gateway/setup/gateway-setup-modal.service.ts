import { inject, Injectable } from '@angular/core';
import { type Observable, Subscription, tap } from 'rxjs';
import { ErrorNavigation } from '@hb/core/exits';
import { GatewaySetupRegistryService, ScreenOpener } from '@hb/core/registry';
import { GatewaySetupStep } from '@hb/core/startup';
import type { UserGateway } from '@hb/core/store';

/** Opens the gateway setup over the app. */
@Injectable({ providedIn: 'root' })
export class GatewaySetupModalService extends GatewaySetupStep {
  private readonly errorNavigation = inject(ErrorNavigation);
  private readonly screenOpener = inject(ScreenOpener);
  private registration = Subscription.EMPTY;

  override get isRegistering(): boolean {
    return !this.registration.closed;
  }

  override setupSelectedGateway(): Observable<UserGateway> {
    // Without a gateway there is no app behind the dialog. When it cannot open, only the error page
    // is left.
    return this.open<UserGateway>(false).pipe(tap({ error: () => this.errorNavigation.show() }));
  }

  override setupUserWithGateway(): void {
    if (this.isRegistering) return;
    this.registration = this.open<void>(true).subscribe({ error: () => undefined });
  }

  private open<Answer>(isUserRegistrationSetup: boolean): Observable<Answer> {
    return this.screenOpener.ask<Answer>(
      GatewaySetupRegistryService,
      'GatewaySetupModalComponent',
      (onFinishHandler) => ({ isUserRegistrationSetup, onFinishHandler }),
    );
  }
}
