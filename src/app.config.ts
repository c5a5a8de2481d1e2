import {
  type ApplicationConfig,
  ErrorHandler,
  provideBrowserGlobalErrorListeners,
  Sanitizer,
} from '@angular/core';
import { provideRouter } from '@angular/router';
import { TOAST_CONTAINER } from '@hb/base-ui/navigation';
import { ToastContainerComponent } from '@hb/base-ui/overlays';
import { provideBackend } from '@hb/core/backend';
import { AppErrorHandler, providePreparedApp, routes } from '@hb/core/startup';
import { MarkupSanitizer, provideFiles, provideTranslations } from '@hb/core/storage';
// Not imported through `index.ts`, or the first view would load all that a domain offers to others.
import { provideGateway } from './gateway/provide-gateway';
import { provideMenu } from './menu/provide-menu';
import { providePairing } from './pairing/provide-pairing';
import { providePlaces } from './places/provide-places';
import { provideScenarios } from './scenarios/provide-scenarios';
import { provideThings } from './things/provide-things';
import { provideUsers } from './users/provide-users';
import { provideHomeData } from './home-data';

/** Puts the app together. A domain adds its screens and start-up steps here, its data in `home-data.ts`. */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    { provide: Sanitizer, useExisting: MarkupSanitizer },
    { provide: TOAST_CONTAINER, useValue: ToastContainerComponent },
    provideRouter(routes),
    provideBackend(),
    provideFiles(),
    provideTranslations(),
    provideHomeData(),
    provideThings(),
    provideGateway(),
    provideUsers(),
    providePlaces(),
    provideScenarios(),
    providePairing(),
    provideMenu(),
    providePreparedApp(),
  ],
};
