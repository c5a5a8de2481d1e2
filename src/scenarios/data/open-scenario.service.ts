import { computed, inject, Injectable } from '@angular/core';
import { StoreService } from '@hb/core/store';
import { areScenariosEqual, findStoredScenario } from './open-scenario';
import { isScenarioValid } from './scenario-rules';
import { selectScenarios } from './scenarios.reducer';

/** What can be said of the scenario that is shown or edited. */
@Injectable({ providedIn: 'root' })
export class OpenScenarioService {
  private readonly store = inject(StoreService);
  private readonly scenarios = this.store.signal((state) => selectScenarios(state).map);
  private readonly begunScenario = this.store.signal(
    (state) => selectScenarios(state).begunScenario,
  );

  /** Null while none is open. It follows what the gateway reports, but for what the user has changed. */
  readonly scenario = this.store.signal((state) => selectScenarios(state).currentScenario);

  /** Whether the scenario differs from the gateway's copy, or a new one from its template. */
  readonly hasChanges = computed(() => {
    const scenario = this.scenario();
    const stored = findStoredScenario(this.scenarios(), scenario);
    const known = stored ?? (scenario?.uid ? null : this.begunScenario());
    return Boolean(scenario && known && !areScenariosEqual(scenario, known));
  });

  /** Whether another scenario has its name. Blanks around it make no other name. */
  readonly isLabelTaken = computed(() => {
    const scenario = this.scenario();
    return [...this.scenarios().values()].some(
      ({ uid, label }) => uid !== scenario?.uid && label.trim() === scenario?.label.trim(),
    );
  });

  readonly canBeSaved = computed(() => {
    const scenario = this.scenario();
    return scenario !== null && isScenarioValid(scenario) && !this.isLabelTaken();
  });
}
