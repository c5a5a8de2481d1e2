import {
  type ApplicationConfig,
  ErrorHandler,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { provideRouter } from '@angular/router';
import { TOAST_CONTAINER } from '@hb/base-ui/navigation';
import { ToastContainerComponent } from '@hb/base-ui/overlays';
import { provideBackend } from '@hb/core/backend';
import { AppErrorHandler, providePreparedApp, routes } from '@hb/core/startup';
import { provideFiles, provideTranslations } from '@hb/core/storage';
import { provideDomainSlice } from '@hb/core/store';
import { providePlacesData } from '@hb/places/data';
import { scenariosReducer } from '@hb/scenarios/data';
import { provideThings } from '@hb/things';
import { provideThingsData } from '@hb/things/data';
import { geofencesReducer } from '@hb/users/data';

/** Puts the app together. A domain adds here what it brings: its slice, screens and start-up steps. */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    { provide: TOAST_CONTAINER, useValue: ToastContainerComponent },
    provideRouter(routes),
    provideBackend(),
    provideFiles(),
    provideTranslations(),
    provideThingsData(),
    provideThings(),
    providePlacesData(),
    provideDomainSlice('scenarios', scenariosReducer),
    provideDomainSlice('geofences', geofencesReducer),
    providePreparedApp(),
  ],
};
