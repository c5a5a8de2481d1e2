import { inject, Injectable, type Signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { StoreService } from '@hb/core/store';
import type { Scenario } from './scenario';
import { scenarioTemplateLooks } from './scenario-look';
import { selectScenarios } from './scenarios.reducer';

/** The keys of the templates' names. */
const templateLabels = Object.keys(scenarioTemplateLooks).map((id) => `SCENARIO.${id}.LABEL`);

/** The scenarios as screens read them. */
@Injectable({ providedIn: 'root' })
export class ScenarioService {
  private readonly store = inject(StoreService);
  private readonly translateService = inject(TranslateService);
  private readonly scenarios = this.store.entries((state) => selectScenarios(state).map);

  /** The uids of all scenarios. It changes when one comes or goes. */
  readonly scenarioUIDs = this.scenarios.list;

  /** The scenario as a signal, the same one for the life of the app, which changes only with it. */
  scenario(uid: string): Signal<Scenario | undefined> {
    return this.scenarios.entry(uid);
  }

  /** The name to show. Without one of its own, a scenario is called after its template. */
  getScenarioLabel({ label, scenarioTemplate }: Scenario): string {
    const hasName = label.trim() !== '';
    const key = hasName ? label : `SCENARIO.${scenarioTemplate}.LABEL`;
    if (templateLabels.includes(key)) return this.translateService.instant(key);
    return hasName ? label : this.translateService.instant('SCENARIO.CUSTOM.LABEL');
  }
}
