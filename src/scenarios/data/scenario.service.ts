import { inject, Injectable, type Signal } from '@angular/core';
import { StoreService } from '@hb/core/store';
import type { Scenario } from './scenario';
import { selectScenarios } from './scenarios.reducer';

/** The scenarios as screens read them. */
@Injectable({ providedIn: 'root' })
export class ScenarioService {
  private readonly store = inject(StoreService);
  private readonly scenarios = this.store.entries((state) => selectScenarios(state).map);

  /** The uids of all scenarios. It changes when one comes or goes. */
  readonly scenarioUIDs = this.scenarios.list;

  /** Changes only with this scenario, and stays the same signal for the life of the app. */
  scenario(uid: string): Signal<Scenario | undefined> {
    return this.scenarios.entry(uid);
  }
}
