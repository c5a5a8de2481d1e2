import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  distinctUntilChanged,
  filter,
  finalize,
  firstValueFrom,
  map,
  merge,
  type Observable,
  skip,
  switchMap,
  take,
  timeout,
} from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService, createMessage, type Reply } from '@hb/core/backend';
import { ErrorToastService } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/storage';
import { LoadStatus, StoreService } from '@hb/core/store';
import type { GeofenceAssignment } from './geofence-assignment';
import { GeofenceAssignmentService } from './geofence-assignment.service';
import {
  areScenariosEqual,
  findStoredScenario,
  getPendingTasks,
  mergeScenario,
} from './open-scenario';
import type { Scenario } from './scenario';
import * as actions from './scenario-action-creators';
import { isLabelChange, prepareScenarioForSaving } from './scenario-rules';
import { transferToScenarioDTO } from './scenario-sending';
import { ScenarioActions } from './scenario.actions';
import { selectScenarios } from './scenarios.reducer';
import { getGeofenceAssignmentsUidsFromScenario, getTasksOfScenario } from './task-finding';

const mediaType = (name: string) =>
  `application/vnd.hearthbloom.scenario.scenario-${name}-request-v1+json`;

interface Attempt {
  /** What the gateway had before, if anything. */
  readonly known: Scenario | undefined;
  /** What it is to have now. Undefined deletes the scenario. */
  readonly wanted?: Scenario;
  readonly changes?: readonly AssignmentChange[];
}

/** An assignment that was made or changed for a task. */
interface AssignmentChange {
  readonly webUid: string | undefined;
  readonly uid: string;
  readonly before: GeofenceAssignment | undefined;
}

/**
 * Saves and deletes scenarios, one after the other, and keeps the assignments of their tasks of
 * presence in step. A task fires only with its assignment, so the gateway gets that before the
 * scenario, and loses it only when no scenario names it any more. If the scenario is refused, the
 * assignments are put back.
 */
@Injectable({ providedIn: 'root' })
export class ScenarioSavingService {
  private readonly communicationService = inject(CommunicationService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly geofenceAssignmentService = inject(GeofenceAssignmentService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly scenarioActions = inject(ScenarioActions);
  private readonly store = inject(StoreService);

  private readonly state$ = this.store.select(selectScenarios);
  private readonly isLoaded$ = this.state$.pipe(
    map(({ status }) => status === LoadStatus.FromGateway),
    distinctUntilChanged(),
  );
  private latest: Promise<unknown> = Promise.resolve();
  /** Whether the store shows what has come of the latest attempt. */
  private readonly isSettled$ = new BehaviorSubject(true);

  /** Whether the gateway has all of it now. If not, the user has been told and can save it again. */
  saveScenario(scenario: Scenario): Promise<boolean> {
    return this.inTurn(`SCENARIO.${scenario.uid ? 'UPDATE' : 'SAVING'}`, () => this.save(scenario));
  }

  /** Whether it is gone. If not, the user has been told. */
  removeScenario(scenario: Scenario): Promise<boolean> {
    return this.inTurn('SCENARIO.REMOVE', () => {
      const known = findStoredScenario(this.getScenarios(), scenario);
      return this.attempt('remove', { uid: scenario.uid }, { known });
    });
  }

  private async inTurn(errorTexts: string, act: () => Promise<void>): Promise<boolean> {
    const turn = this.latest.then(() => this.settle()).then(act);
    this.latest = turn.catch(() => undefined);
    try {
      await turn;
      return true;
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'ScenarioSavingService', `${errorTexts} has failed:`, error);
      this.errorToastService.showTexts(`${errorTexts}.FAILED_TITLE`, `${errorTexts}.FAILED_TEXT`);
      return false;
    }
  }

  /** After silence, nobody knows what the gateway has. A new scenario could be made twice. */
  private async settle(): Promise<void> {
    if (this.isSettled$.value) return;
    this.scenarioActions.reloadScenarios();
    await firstValueFrom(this.isSettled$.pipe(filter(Boolean), timeout(this.longestWait)));
  }

  private async save(edited: Scenario): Promise<void> {
    const [changes, failures] = await this.saveAssignments(edited);
    const known = findStoredScenario(this.getScenarios(), edited);
    // Tasks that have been stored since then take their uids along.
    const wanted = prepareScenarioForSaving(known ? mergeScenario(edited, known, known) : edited);
    this.store.dispatch(actions.sendScenario(edited));
    const attempt = { known, wanted, changes };
    if (known && isLabelChange(known, wanted)) {
      await this.attempt('label-change', { uid: known.uid, label: wanted.label }, attempt);
    } else {
      await this.attempt(wanted.uid ? 'update' : 'add', transferToScenarioDTO(wanted), attempt);
    }
    // Without its assignment, a task may never fire.
    if (failures.length > 0) throw failures[0];
    this.store.dispatch(actions.saveScenarioFinished(edited));
  }

  /** The scenario follows even if that fails: all else in it is worth saving. */
  private async saveAssignments(
    scenario: Scenario,
  ): Promise<[changes: AssignmentChange[], failures: unknown[]]> {
    const tasks = getPendingTasks(scenario);
    if (tasks.length === 0) return [[], []];
    try {
      const service = this.geofenceAssignmentService;
      const existing = await firstValueFrom(service.getAllGeofenceAssignments());
      const changes = tasks.map(({ webUid, assignment }) => {
        const { uid } = assignment;
        return { webUid, uid, before: existing.find((other) => other.uid === uid) };
      });
      const answers = await Promise.allSettled(
        tasks.map(({ assignment }, index) =>
          firstValueFrom(
            changes[index].before
              ? service.updateGeofenceAssignment(assignment)
              : service.addGeofenceAssignment(assignment),
          ),
        ),
      );
      const failures = answers.flatMap((answer) =>
        answer.status === 'rejected' ? (answer.reason as unknown) : [],
      );
      return [changes, failures];
    } catch (error) {
      return [[], [error]];
    }
  }

  private async attempt(command: string, body: unknown, attempt: Attempt): Promise<void> {
    const { known, wanted } = attempt;
    try {
      await firstValueFrom(
        this.communicationService
          .requestContent(createMessage(mediaType(command), body))
          .pipe(timeout(this.longestWait)),
      );
    } catch (error) {
      const isRefusal = typeof (error as Reply | null)?.status === 'number';
      if (isRefusal) this.tidyAssignments(attempt, known);
      else {
        this.awaitReport(attempt).subscribe((stored) => {
          this.tidyAssignments(attempt, stored);
        });
      }
      throw error;
    }
    this.tidyAssignments(attempt, wanted);
    this.awaitReport(attempt).subscribe();
  }

  /** Brings what the gateway has now, as soon as it has told. */
  private awaitReport({ known, wanted }: Attempt): Observable<Scenario | undefined> {
    this.isSettled$.next(false);
    const stored$ = this.state$.pipe(
      map((state) => findStoredScenario(state.map, wanted ?? known ?? null)),
    );
    const isReported = (stored: Scenario | undefined) =>
      wanted && stored ? areScenariosEqual(stored, wanted) : wanted === stored;
    return merge(
      stored$.pipe(filter(isReported)),
      this.isLoaded$.pipe(
        skip(1),
        filter(Boolean),
        switchMap(() => stored$),
      ),
    ).pipe(
      take(1),
      finalize(() => this.isSettled$.next(true)),
    );
  }

  /** `stored` is what the gateway has now in place of what was known. */
  private tidyAssignments({ known, changes = [] }: Attempt, stored: Scenario | undefined): void {
    const service = this.geofenceAssignmentService;
    const webUids = getTasksOfScenario(stored).map(({ properties }) => properties?.webUid);
    for (const { webUid, uid, before } of changes) {
      if (webUids.includes(webUid)) continue;
      this.send(
        before ? service.updateGeofenceAssignment(before) : service.removeGeofenceAssignment(uid),
      );
    }
    // Another scenario may name one, which this phone knows only once it has them all.
    this.isLoaded$.pipe(filter(Boolean), take(1)).subscribe(() => {
      const others = [...this.getScenarios().values()].filter(({ uid }) => uid !== known?.uid);
      const used = [stored, ...others].flatMap(getGeofenceAssignmentsUidsFromScenario);
      for (const uid of getGeofenceAssignmentsUidsFromScenario(known)) {
        if (!used.includes(uid)) this.send(service.removeGeofenceAssignment(uid));
      }
    });
  }

  private send(request$: Observable<unknown>): void {
    request$.subscribe({
      error: (error) =>
        Logger.log(LogLevel.WARNING, 'ScenarioSavingService', 'An assignment was left:', error),
    });
  }

  private getScenarios(): ReadonlyMap<string, Scenario> {
    return selectScenarios(this.store.getState()).map;
  }
}
