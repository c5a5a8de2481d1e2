import { afterNextRender, DestroyRef, inject } from '@angular/core';
import { ForeignAccessLoginModalService } from '../foreign-access/foreign-access-login-modal.service';
import { GatewaySetupStep } from '../startup-steps';
import { followAppLinks, parkAppLinks } from './app-links';

/** Opens what the app's own links name. Others are left alone. */
export function openAppLinks(): void {
  const foreignAccess = inject(ForeignAccessLoginModalService);
  const gatewaySetup = inject(GatewaySetupStep);
  const targets = new Map([
    ['hearthbloom://registration', () => gatewaySetup.setupUserWithGateway()],
    ['hearthbloom://foreign-access', () => foreignAccess.showForeignAccessLogin()],
  ]);
  // Dialogs need the layer that is drawn with the app.
  afterNextRender(() => followAppLinks((link) => targets.get(link)?.()));
  inject(DestroyRef).onDestroy(parkAppLinks);
}
