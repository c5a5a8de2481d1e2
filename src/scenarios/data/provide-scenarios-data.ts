/*
 * Bundles the reducer, the epics and the loader of the scenarios slice into one set of environment
 * providers.
 */
import { type EnvironmentProviders, inject, makeEnvironmentProviders } from '@angular/core';
import { provideDomainSlice, provideEpics, provideSliceLoader } from '@hb/core/store';
import { ScenarioActions } from './scenario.actions';
import { scenariosReducer } from './scenarios.reducer';

/** The scenarios of the home in the store. */
export function provideScenariosData(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideDomainSlice('scenarios', scenariosReducer),
    provideEpics(ScenarioActions),
    provideSliceLoader(() => {
      // Injected while the loader is created, as inject needs an injection context, which the two
      // callbacks cannot count on when they run.
      const scenarioActions = inject(ScenarioActions);
      return {
        loadCached: () => scenarioActions.getCachedScenarios(),
        load: () => scenarioActions.getScenarios(),
      };
    }),
  ]);
}
