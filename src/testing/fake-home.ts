import {
  type EnvironmentProviders,
  inject,
  provideEnvironmentInitializer,
  type Provider,
} from '@angular/core';
import { provideTranslateService } from '@ngx-translate/core';
import { CommunicationService, FakeCommunicationService } from '@hb/core/backend';
import { LocalConfigurationService } from '@hb/core/database';
import { provideFakeStartupSteps, StoreStarterService } from '@hb/core/startup';
import { provideFiles } from '@hb/core/storage';
import { provideHomeData } from '../home-data';

/**
 * For specs of all domains: an empty home with a store at work, a phone that remembers nothing, and
 * `FakeCommunicationService` in place of backend and gateway. Texts show their keys.
 */
export function provideFakeHome(): (EnvironmentProviders | Provider)[] {
  return [
    provideFiles(),
    provideFakeStartupSteps(),
    provideHomeData(),
    provideTranslateService(),
    { provide: CommunicationService, useExisting: FakeCommunicationService },
    provideEnvironmentInitializer(() => {
      inject(LocalConfigurationService).clear();
      inject(StoreStarterService).initialize();
    }),
  ];
}
