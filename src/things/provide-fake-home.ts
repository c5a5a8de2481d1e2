import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideTranslateService } from '@ngx-translate/core';
import { CommunicationService, FakeCommunicationService } from '@hb/core/backend';
import { provideFiles } from '@hb/core/storage';
import { providePlacesData } from '@hb/places/data';
import { provideThingsData } from '@hb/things/data';

/** For specs of screens: all that a home needs but the gateway. */
export function provideFakeHome(): (EnvironmentProviders | Provider)[] {
  return [
    provideFiles(),
    providePlacesData(),
    provideThingsData(),
    provideTranslateService(),
    { provide: CommunicationService, useExisting: FakeCommunicationService },
  ];
}
