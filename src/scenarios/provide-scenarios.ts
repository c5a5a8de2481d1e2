import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { DashboardRegistryService, provideLazyComponents } from '@hb/core/registry';

/** The screens of the scenarios, whose code is loaded when they are first opened. */
export function provideScenarios(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideLazyComponents(DashboardRegistryService, {
      ScenarioDashboardComponent: () => import('./dashboard/scenario-dashboard.component'),
    }),
  ]);
}
