import {
  inject,
  mergeApplicationConfig,
  provideAppInitializer,
  provideCheckNoChangesConfig,
} from '@angular/core';
import { startApp, UserAccountService } from '@hb/core/startup';
import { appConfig } from '../../src/app.config';

// The app as the journeys run it.
const journeyConfig = mergeApplicationConfig(appConfig, {
  providers: [
    // Reports what has changed without a signal, and so may not be drawn.
    provideCheckNoChangesConfig({ exhaustive: true, interval: 500 }),
    // For journeys that log out, until there is a screen for it.
    provideAppInitializer(() => {
      const account = inject(UserAccountService);
      Object.assign(window, { logOut: () => account.logout() });
    }),
  ],
});

void startApp(journeyConfig);
