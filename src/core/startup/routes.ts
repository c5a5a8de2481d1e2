import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { GatewaySetupRegistryService } from '../registry/registries';
import { AppComponent } from './app/app.component';
import { ErrorPageComponent } from './error-page/error-page.component';
import { TokenComponent } from './token.component';

const gatewaySetup = 'GatewaySetupModalComponent';

/** The pages of the app. Everything else happens inside the first one. */
export const routes: Routes = [
  { path: '', component: AppComponent },
  { path: 'token', component: TokenComponent },
  {
    path: 'registration',
    canMatch: [() => inject(GatewaySetupRegistryService).has(gatewaySetup)],
    loadComponent: async () =>
      (await inject(GatewaySetupRegistryService).loadComponent(gatewaySetup)) ?? AppComponent,
  },
  {
    path: 'foreign-access',
    loadComponent: () =>
      import('./foreign-access/foreign-access-login-container.component').then(
        (m) => m.ForeignAccessLoginContainerComponent,
      ),
  },
  // Not loaded when needed: it is needed when nothing can be loaded.
  { path: 'error', component: ErrorPageComponent },
  { path: '**', redirectTo: '' },
];
