import {
  inject,
  mergeApplicationConfig,
  provideAppInitializer,
  provideCheckNoChangesConfig,
} from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { startApp } from '@hb/core/startup';
import { StoreService } from '@hb/core/store';
import { ScenarioActions, ScenarioSavingService, selectScenarios } from '@hb/scenarios/data';
import { appConfig } from '../../src/app.config';

// The app as the journeys run it, with more checks.
const journeyConfig = mergeApplicationConfig(appConfig, {
  providers: [
    // Reports values that have changed without a signal, and so may not be drawn.
    provideCheckNoChangesConfig({ exhaustive: true, interval: 500 }),
    // For journeys to screens that no entry leads to yet.
    provideAppInitializer(() => {
      const scenarioActions = inject(ScenarioActions);
      const scenarioSaving = inject(ScenarioSavingService);
      const store = inject(StoreService);
      Object.assign(window, {
        saveScenario: async (uid: string, change: object) => {
          const stored$ = store.select((state) => selectScenarios(state).map.get(uid));
          const scenario = { ...(await firstValueFrom(stored$.pipe(filter(Boolean)))), ...change };
          scenarioActions.setCurrentScenario(scenario);
          return scenarioSaving.saveScenario(scenario);
        },
      });
    }),
  ],
});

void startApp(journeyConfig);
