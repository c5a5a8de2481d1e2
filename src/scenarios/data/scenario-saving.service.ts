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
  Subject,
  switchMap,
  take,
  takeUntil,
  timeout,
} from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService, createMessage, isRefusal } from '@hb/core/backend';
import { ErrorToastService } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/storage';
import { LoadStatus, StoreService, WebsocketStatus } from '@hb/core/store';
import { type AssignmentChange, AssignmentSavingService } from './assignment-saving.service';
import { areScenariosEqual, findStoredScenario, mergeScenario } from './open-scenario';
import type { Scenario } from './scenario';
import * as actions from './scenario-action-creators';
import { isLabelChange, prepareScenarioForSaving } from './scenario-rules';
import { transferToScenarioDTO } from './scenario-sending';
import { ScenarioActions } from './scenario.actions';
import { selectScenarios } from './scenarios.reducer';

const mediaType = (name: string) =>
  `application/vnd.hearthbloom.scenario.scenario-${name}-request-v1+json`;

interface Attempt {
  /** What the gateway had before, if anything. */
  readonly known: Scenario | undefined;
  /** What it is to have now. Undefined deletes the scenario. */
  readonly wanted?: Scenario;
  readonly changes: readonly AssignmentChange[];
}

/**
 * Saves and deletes scenarios, one after the other, with the assignments of their tasks of presence.
 * Until the gateway has said yes, the open scenario keeps all that the user has changed.
 */
@Injectable({ providedIn: 'root' })
export class ScenarioSavingService {
  private readonly assignments = inject(AssignmentSavingService);
  private readonly communicationService = inject(CommunicationService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly scenarioActions = inject(ScenarioActions);
  private readonly store = inject(StoreService);

  private readonly state$ = this.store.select(selectScenarios);
  private readonly isLoaded$ = this.state$.pipe(
    map(({ status }) => status === LoadStatus.FromGateway),
    distinctUntilChanged(),
  );
  private readonly attempts$ = new Subject<void>();
  private latest: Promise<unknown> = Promise.resolve();
  /** Whether the store shows what has come of the latest attempt. */
  private readonly isSettled$ = new BehaviorSubject(true);
  /** After a break, news is missing until the list has come again. */
  private isListOld = false;

  constructor() {
    this.store
      .select(({ app }) => app.websocketStatus !== WebsocketStatus.CONNECTED)
      .pipe(filter(Boolean))
      .subscribe(() => (this.isListOld = true));
    this.isLoaded$.pipe(skip(1), filter(Boolean)).subscribe(() => (this.isListOld = false));
  }

  /** Whether the gateway has all of it now. If not, the user has been told and can save it again. */
  saveScenario(scenario: Scenario): Promise<boolean> {
    return this.inTurn(`SCENARIO.${scenario.uid ? 'UPDATE' : 'SAVING'}`, () => this.save(scenario));
  }

  /** Whether it is gone. If not, the user has been told. */
  removeScenario(scenario: Scenario): Promise<boolean> {
    return this.inTurn('SCENARIO.REMOVE', async () => {
      const known = findStoredScenario(this.getScenarios(), scenario);
      // Somebody else, or an earlier tap, has deleted it.
      if (!known) return;
      await this.attempt('remove', { uid: scenario.uid }, { known, changes: [] });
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
    const seen = findStoredScenario(this.getScenarios(), edited);
    await this.awaitList();
    // The scenario follows even if that fails: all else in it is worth saving.
    const changes = await this.assignments.prepare(edited);
    const known = findStoredScenario(this.getScenarios(), edited);
    // What others have changed meanwhile stays, and tasks that are stored by now take their uids along.
    const merged = known ? mergeScenario(edited, seen ?? known, known) : edited;
    const wanted = prepareScenarioForSaving(merged);
    this.store.dispatch(actions.sendScenario(merged));
    const attempt = { known, wanted, changes };
    if (known && isLabelChange(known, wanted)) {
      await this.attempt('label-change', { uid: known.uid, label: wanted.label }, attempt);
    } else {
      await this.attempt(wanted.uid ? 'update' : 'add', transferToScenarioDTO(wanted), attempt);
    }
    // Without its assignment, a task may never fire.
    if (changes.some(({ isDone }) => !isDone)) throw new Error('An assignment is missing');
  }

  /** Else saving would undo what others have changed. */
  private async awaitList(): Promise<void> {
    const { status } = selectScenarios(this.store.getState());
    if (status === LoadStatus.FromGateway && !this.isListOld) return;
    if (status !== LoadStatus.Loading) this.scenarioActions.reloadScenarios();
    const isOver$ = this.state$.pipe(filter((state) => state.status !== LoadStatus.Loading));
    await firstValueFrom(isOver$.pipe(timeout(this.longestWait)));
  }

  private async attempt(command: string, body: unknown, attempt: Attempt): Promise<void> {
    const { changes, known, wanted } = attempt;
    this.attempts$.next();
    try {
      await firstValueFrom(
        this.communicationService
          .requestContent(createMessage(mediaType(command), body))
          .pipe(timeout(this.longestWait)),
      );
    } catch (error) {
      if (isRefusal(error)) this.assignments.tidy(changes, known, known);
      else this.findOut(attempt);
      throw error;
    }
    this.assignments.tidy(changes, known, wanted);
    this.awaitReport(attempt).subscribe();
  }

  /** Silence says nothing: the gateway may have done it, may do so later, or never. */
  private findOut(attempt: Attempt): void {
    const { changes, known, wanted } = attempt;
    this.awaitReport(attempt).subscribe((stored) => {
      this.assignments.tidy(changes, known, stored);
      if (isOutcome(attempt, stored)) return;
      const late$ = this.getStored(attempt).pipe(filter((later) => isOutcome(attempt, later)));
      late$.pipe(take(1), takeUntil(this.attempts$)).subscribe(async () => {
        const lateChanges = wanted ? await this.assignments.prepare(wanted) : [];
        this.assignments.tidy(lateChanges, known, wanted);
      });
    });
    this.scenarioActions.reloadScenarios();
  }

  /** Brings what the gateway has now, as soon as it has told. */
  private awaitReport(attempt: Attempt): Observable<Scenario | undefined> {
    this.isSettled$.next(false);
    const stored$ = this.getStored(attempt);
    return merge(
      stored$.pipe(filter((stored) => isOutcome(attempt, stored))),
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

  private getStored({ known, wanted }: Attempt): Observable<Scenario | undefined> {
    return this.state$.pipe(map((state) => findStoredScenario(state.map, wanted ?? known ?? null)));
  }

  private getScenarios(): ReadonlyMap<string, Scenario> {
    return selectScenarios(this.store.getState()).map;
  }
}

function isOutcome({ wanted }: Attempt, stored: Scenario | undefined): boolean {
  return wanted && stored ? areScenariosEqual(stored, wanted) : wanted === stored;
}
