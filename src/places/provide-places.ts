import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  DashboardRegistryService,
  MenuRegistryService,
  provideLazyComponents,
} from '@hb/core/registry';

/** The screens of the rooms, whose code is loaded when they are first opened. */
export function providePlaces(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideLazyComponents(DashboardRegistryService, {
      PlaceDashboardComponent: () => import('./dashboard/place-dashboard.component'),
    }),
    provideLazyComponents(MenuRegistryService, {
      PlaceSelectComponent: () => import('./select/place-select.component'),
    }),
  ]);
}
