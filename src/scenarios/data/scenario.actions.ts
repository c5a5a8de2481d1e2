import { inject, Injectable } from '@angular/core';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  from,
  map,
  mergeMap,
  type Observable,
  pairwise,
  startWith,
  switchMap,
} from 'rxjs';
import { Logger, LogLevel, Read } from '@hb/base-ui/util';
import { CommunicationService } from '@hb/core/backend';
import {
  type Action,
  createTopicLoader,
  type Epic,
  followGatewayEvents,
  StoreService,
  WebsocketStatus,
  withBody,
} from '@hb/core/store';
import { GeofenceAssignmentService } from './geofence-assignment.service';
import { findStoredScenario } from './open-scenario';
import type { Scenario, TaskConfiguration } from './scenario';
import * as actions from './scenario-action-creators';
import type { TaskCreationConfig, TaskDraft } from './scenario-action-creators';
import type { ScenarioTemplate } from './scenario-template';
import { transferToScenarioWebModel } from './scenario-transfer';
import { scenarioLoadActions, selectScenarios } from './scenarios.reducer';
import { getGeofenceAssignmentsUidsFromScenario } from './task-finding';
import { createTaskRecord } from './task-operations';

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

/**
 * Loads the scenarios, and keeps the one that is open. The store follows when the gateway reports what
 * has changed. `ScenarioSavingService` saves.
 */
@Injectable({ providedIn: 'root' })
export class ScenarioActions {
  private readonly store = inject(StoreService);
  private readonly geofenceAssignmentService = inject(GeofenceAssignmentService);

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

  /** The gateway's copy of the scenario that is open. */
  private readonly storedScenario$ = this.store.select(selectScenarios).pipe(
    map(({ map, currentScenario }) => findStoredScenario(map, currentScenario)),
    distinctUntilChanged(),
  );

  private readonly isConnected$ = this.store.select(
    ({ app }) => app.websocketStatus === WebsocketStatus.CONNECTED,
  );

  /** The open scenario takes over what is new, and closes when it is deleted. */
  private readonly keepUpEpic: Epic = () =>
    this.storedScenario$.pipe(
      pairwise(),
      mergeMap(([known, newest]) => {
        const { currentScenario: open } = selectScenarios(this.store.getState());
        // None is open any more, or it comes from the store just now.
        if (!open || open === newest || (open.uid && open.uid !== known?.uid)) return [];
        if (newest) return [actions.keepUpWithScenario({ known, newest })];
        return open.uid ? [actions.clearCurrentScenario()] : [];
      }),
    );

  /** The rows of an open scenario tell whose presence it watches, and where. */
  private readonly getAssignmentsEpic: Epic = () =>
    this.storedScenario$.pipe(
      switchMap((scenario) =>
        getGeofenceAssignmentsUidsFromScenario(scenario).length > 0
          ? this.isConnected$.pipe(
              switchMap((isConnected) => (isConnected ? this.requestAssignments() : EMPTY)),
              // Over a new connection, what was known counts until the answer comes.
              startWith(actions.getAssignments()),
            )
          : EMPTY,
      ),
    );

  readonly epics: readonly Epic[] = [
    ...this.loader.epics,
    this.keepUpEpic,
    this.getAssignmentsEpic,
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

  /** As the gateway has them. Fails when they don't come. */
  getCurrentScenarios(): Promise<ReadonlyMap<string, Scenario>> {
    return this.loader.getCurrent();
  }

  /** Brings the assignments of tasks of presence into the store. Fails when they don't come. */
  async loadAssignments(): Promise<void> {
    const assignments = await this.geofenceAssignmentService.getAllGeofenceAssignments();
    this.store.dispatch(actions.getAssignmentsFinished(assignments));
  }

  /** Asks for all of them at once. */
  reloadScenarios(): void {
    void this.loader.reload();
  }

  /** The scenario that is shown or edited. One that is stored comes from the store. */
  setCurrentScenario(scenario: Scenario): void {
    this.store.dispatch(actions.setCurrentScenario(scenario));
  }

  clearCurrentScenario(): void {
    this.store.dispatch(actions.clearCurrentScenario());
  }

  /** The step of its template that is shown. */
  setStepId(stepId: number): void {
    this.store.dispatch(actions.setStepId(stepId));
  }

  /**
   * Begins a new one, at the first step of the template. Its name comes translated. What the step has
   * prepared down to the last detail is part of it from the start.
   */
  createScenarioFromTemplate(
    { id: scenarioTemplate, iconId, color, templateComponents }: ScenarioTemplate,
    label: string,
  ): void {
    const triggers = templateComponents[0].taskCreationProcesses
      .filter(({ defaultValue }) => defaultValue?.getsCreated)
      .map(({ entryPoint, defaultValue }) =>
        createTaskRecord(entryPoint, defaultValue!.taskConfig),
      );
    const properties = { iconId, color };
    const content = { active: true, triggers, actions: [] };
    this.store.dispatch(
      actions.createScenarioFromTemplate({ label, scenarioTemplate, properties, ...content }),
    );
  }

  initializeTaskCreation(config: TaskCreationConfig): void {
    this.store.dispatch(actions.initializeScenarioTaskCreation(config));
  }

  /** Translation keys. */
  setTaskCreationNavigationTitles(title: string, subTitle: string): void {
    this.store.dispatch(actions.setTaskCreationNavigationTitles({ title, subTitle }));
  }

  setTaskCreationTaskType(taskType: string): void {
    this.store.dispatch(actions.setTaskCreationTaskType(taskType));
  }

  setTaskCreationItems(items: NonNullable<TaskConfiguration['items']>): void {
    this.store.dispatch(actions.setTaskCreationThingItems(items));
  }

  /** Keeps what the user has set in an editor, for as long as the wizard is open. */
  changeTaskDraft(taskType: string, fields: TaskDraft): void {
    this.store.dispatch(actions.changeTaskDraft({ taskType, fields }));
  }

  private requestAssignments(): Observable<Action> {
    return from(this.geofenceAssignmentService.getAllGeofenceAssignments()).pipe(
      map(actions.getAssignmentsFinished),
      catchError((error: unknown) => {
        Logger.log(LogLevel.ERROR, 'ScenarioActions', 'No assignments:', error);
        return EMPTY;
      }),
    );
  }
}
