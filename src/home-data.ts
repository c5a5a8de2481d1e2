import type { EnvironmentProviders, Provider } from '@angular/core';
import { providePlacesData } from '@hb/places/data';
import { provideScenariosData } from '@hb/scenarios/data';
import { provideThingsData } from '@hb/things/data';
import { provideUsersData } from '@hb/users/data';

/** What the app knows of a home, all domains together. The things come first: they load first. */
export function provideHomeData(): (EnvironmentProviders | Provider)[] {
  return [provideThingsData(), providePlacesData(), provideScenariosData(), provideUsersData()];
}
