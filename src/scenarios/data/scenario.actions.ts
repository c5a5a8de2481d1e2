import { inject, Injectable } from '@angular/core';
import { Read } from '@hb/base-ui/util';
import { CommunicationService } from '@hb/core/backend';
import { createTopicLoader, type Epic, followGatewayEvents, withBody } from '@hb/core/store';
import type { Scenario } from './scenario';
import * as actions from './scenario-action-creators';
import { transferToScenarioWebModel } from './scenario-transfer';
import { scenarioLoadActions, selectScenarios } from './scenarios.reducer';

/** Some events carry what they tell, others a record that holds it. */
const unwrap =
  <T>(read: Read.Reader<T>): Read.Reader<T> =>
  (body, path) =>
    read((body as { scenario?: unknown } | null)?.scenario ?? body, path);
const readScenario = unwrap(transferToScenarioWebModel);
const readChange = unwrap(
  Read.record<{ uid: string; label: string; active: boolean }>({
    uid: Read.text,
    label: Read.text,
    active: Read.flag,
  }),
);

/** Loads the scenarios. The store follows when the gateway reports what has changed. */
@Injectable({ providedIn: 'root' })
export class ScenarioActions {
  private readonly loader = createTopicLoader<Scenario>({
    name: 'scenarios-v1',
    completeType: 'application/vnd.hearthbloom.scenario.scenarios-complete-v1+json',
    updateType: 'application/vnd.hearthbloom.scenario.scenarios-update-v1+json',
    storageKey: 'scenarios',
    select: selectScenarios,
    actions: scenarioLoadActions,
    errorTitle: 'SCENARIO.GET.FAILED_TITLE',
    errorText: 'SCENARIO.GET.FAILED_TEXT',
    readEntry: transferToScenarioWebModel,
  });

  readonly epics: readonly Epic[] = [
    ...this.loader.epics,
    followGatewayEvents(inject(CommunicationService), {
      'application/vnd.hearthbloom.scenario.scenario-added-event-v1+json': withBody(
        readScenario,
        actions.addScenario,
      ),
      'application/vnd.hearthbloom.scenario.scenario-updated-event-v1+json': withBody(
        readScenario,
        actions.addScenario,
      ),
      'application/vnd.hearthbloom.scenario.scenario-removed-event-v1+json': withBody(
        unwrap(Read.text),
        actions.deleteScenario,
      ),
      'application/vnd.hearthbloom.scenario.scenario-label-changed-event-v1+json': withBody(
        readChange,
        actions.changeScenarioLabel,
      ),
      'application/vnd.hearthbloom.scenario.scenario-active-changed-event-v1+json': withBody(
        readChange,
        actions.changeScenarioActiveState,
      ),
      'application/vnd.hearthbloom.scenario.scenario-status-changed-event-v1+json': withBody(
        readScenario,
        actions.scenarioStatusChangeFinished,
      ),
    }),
  ];

  getCachedScenarios(): void {
    this.loader.loadCached();
  }

  /** Asks the gateway for news, but not more than once in a few seconds. */
  getScenarios(): void {
    this.loader.load();
  }
}
