import { inject, Injectable, signal } from '@angular/core';
import {
  BehaviorSubject,
  delay,
  distinctUntilChanged,
  filter,
  first,
  firstValueFrom,
  map,
  merge,
  type Observable,
  skip,
  skipWhile,
  Subject,
  take,
  takeUntil,
  timeout,
} from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  CommunicationService,
  ConnectionLostError,
  createMessage,
  isRefusal,
  mayHaveWorked,
  NotDoneError,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { LoadStatus, StoreService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { selectThings } from '@hb/things/data';
import { AssignmentSavingService, MissingAssignmentError } from './assignment-saving.service';
import { areScenariosEqual, findStoredScenario, mergeScenario } from './open-scenario';
import type { Scenario } from './scenario';
import * as actions from './scenario-action-creators';
import {
  findSingleChange,
  hasNewTaskForGoneThing,
  prepareScenarioForSaving,
} from './scenario-rules';
import { transferToScenarioDTO } from './scenario-sending';
import { ScenarioActions } from './scenario.actions';
import { type ScenariosState, selectScenarios } from './scenarios.reducer';

const mediaType = (name: string) =>
  `application/vnd.hearthbloom.scenario.scenario-${name}-request-v1+json`;

/** Groups of texts, each with a FAILED_TITLE and a FAILED_TEXT. */
const failures = ['SCENARIO.SAVING', 'SCENARIO.UPDATE', 'SCENARIO.REMOVE'];
const NO_ANSWER = 'APP.NO_ANSWER';

/** How a save has ended. A message has already told the user of all but "done". */
export type Outcome = 'done' | 'failed' | 'unknown';

interface Attempt {
  /** What the gateway had before, if anything. */
  readonly known: Scenario | undefined;
  /** What it is to have now. Undefined deletes the scenario. */
  readonly wanted?: Scenario;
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
  private readonly latestSave = signal<Promise<Outcome> | null>(null);
  private latest: Promise<unknown> = Promise.resolve();
  /** Attempts without an answer: the gateway may have either version of their scenarios. */
  private readonly unanswered = new Set<Attempt>();
  /** Whether the store already shows the result of the latest attempt. */
  private readonly isSettled$ = new BehaviorSubject(true);

  /** The outcome of the save that is under way. Null while there is none. */
  readonly saving = this.latestSave.asReadonly();
  /** The uids of the scenarios that this phone has deleted, or is about to. */
  readonly removedUIDs = signal<ReadonlySet<string | undefined>>(new Set());

  /** Saves the scenario with the assignments of its tasks. */
  async saveScenario(scenario: Scenario): Promise<Outcome> {
    const texts = scenario.uid ? 'SCENARIO.UPDATE' : 'SCENARIO.SAVING';
    const seen = selectScenarios(this.store.getState());
    const outcome = this.inTurn(scenario, texts, () => this.save(scenario, seen));
    this.latestSave.set(outcome);
    await outcome;
    if (this.latestSave() === outcome) this.latestSave.set(null);
    return outcome;
  }

  async removeScenario(scenario: Scenario): Promise<Outcome> {
    const { uid } = scenario;
    this.removedUIDs.update((uids) => new Set([...uids, uid]));
    const outcome = await this.inTurn(scenario, 'SCENARIO.REMOVE', async () => {
      const known = findStoredScenario(await this.scenarioActions.getCurrentScenarios(), scenario);
      // Somebody else, or an earlier tap, has already deleted the scenario.
      if (known) await this.attempt('remove', { uid }, { known });
    });
    // The scenario stays when that has failed, and a backup may bring a deleted one back.
    const isThere$ = this.state$.pipe(map((state) => state.map.has(uid!)));
    isThere$
      .pipe(
        skipWhile((isThere) => isThere && outcome === 'done'),
        first(Boolean),
      )
      .subscribe(() =>
        this.removedUIDs.update((uids) => new Set([...uids].filter((other) => other !== uid))),
      );
    return outcome;
  }

  /** Whether this very scenario was sent, and the gateway has not shown yet what it made of that. */
  mayBeStored(scenario: Scenario): boolean {
    const { sentScenario } = selectScenarios(this.store.getState());
    if (this.isSettled$.value || !sentScenario) return false;
    return areScenariosEqual(sentScenario, scenario);
  }

  private async inTurn(
    scenario: Scenario,
    texts: string,
    act: () => Promise<void>,
  ): Promise<Outcome> {
    const turn = this.latest.then(() => this.settle()).then(act);
    this.latest = turn.catch(() => undefined);
    try {
      await turn;
      this.withdrawFailures();
      return 'done';
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'ScenarioSavingService', `${texts} has failed:`, error);
      if (!this.isSettled$.value) {
        this.errorToastService.show(NO_ANSWER);
        return 'unknown';
      }
      if (this.isGone(scenario)) {
        this.errorToastService.show('SCENARIO.GONE');
        return 'failed';
      }
      const reason = this.findReason(scenario, error) ?? `${texts}.FAILED_TEXT`;
      this.errorToastService.showTexts(`${texts}.FAILED_TITLE`, reason);
      return 'failed';
    }
  }

  /** Names what users can do something about. */
  private findReason(scenario: Scenario, error: unknown): string | undefined {
    const isAboutPresence = error instanceof MissingAssignmentError;
    if (!isRefusal(isAboutPresence ? error.cause : error)) return undefined;
    if (isAboutPresence) return 'SCENARIO.WARNING.PRESENCE';
    const { map: things } = selectThings(this.store.getState());
    return hasNewTaskForGoneThing(scenario, things) ? 'SCENARIO.WARNING.GONE_THING' : undefined;
  }

  /** Whether somebody has deleted the scenario while it was edited. */
  private isGone({ uid }: Scenario): boolean {
    const { map: scenarios, status } = selectScenarios(this.store.getState());
    return uid !== undefined && status === LoadStatus.FromGateway && !scenarios.has(uid);
  }

  private withdrawFailures(): void {
    const titles = failures.map((texts) => `${texts}.FAILED_TITLE`);
    this.errorToastService.withdraw(...titles, `${NO_ANSWER}.TITLE`);
  }

  /** Waits for the result of the last attempt, or a new scenario could be made twice. */
  private async settle(): Promise<void> {
    if (this.isSettled$.value) return;
    this.scenarioActions.reloadScenarios();
    await firstValueFrom(this.isSettled$.pipe(filter(Boolean), timeout(this.longestWait)));
  }

  /** `seen` is what the user's changes build on: the state when they were to be saved. */
  private async save(edited: Scenario, seen: ScenariosState): Promise<void> {
    const findStored = async () =>
      findStoredScenario(await this.scenarioActions.getCurrentScenarios(), edited);
    const known = await findStored();
    if (edited.uid && !known) throw new Error('Somebody has deleted the scenario');
    // What others have changed meanwhile stays, and tasks that are stored by now take their uids along.
    const before = findStoredScenario(seen.map, edited) ?? known;
    const merged = known ? mergeScenario(edited, before, known, seen) : edited;
    const prepared = await this.assignments.prepare(merged, known);
    // Storing the assignments takes a while, and somebody may have changed the scenario.
    let isCurrent = false;
    try {
      isCurrent = (await findStored()) === known;
    } finally {
      if (!isCurrent) this.assignments.tidy([prepared], known);
    }
    if (!isCurrent) return this.save(edited, seen);
    const wanted = prepareScenarioForSaving(prepared);
    this.store.dispatch(actions.sendScenario(prepared));
    const field = known && findSingleChange(known, wanted);
    if (field) {
      const change = { uid: known.uid, [field]: wanted[field] };
      return this.attempt(`${field}-change`, change, { known, wanted });
    }
    const command = wanted.uid ? 'update' : 'add';
    return this.attempt(command, transferToScenarioDTO(wanted), { known, wanted });
  }

  private async attempt(command: string, body: unknown, attempt: Attempt): Promise<void> {
    const { known, wanted } = attempt;
    this.attempts$.next();
    const answer$ = this.communicationService
      .requestContent(createMessage(mediaType(command), body))
      .pipe(timeout(this.longestWait));
    try {
      await firstValueFrom(answer$);
    } catch (error) {
      if (mayHaveWorked(error)) return this.look(attempt, error instanceof ConnectionLostError);
      // The scenario was refused, or never left this phone: the gateway still has the old one.
      this.tidy(attempt, known);
      throw error;
    }
    this.tidy(attempt, wanted);
    this.awaitReport(attempt);
  }

  /** The gateway answers in order: what it has not answered before, it has carried out by now or never will. */
  private tidy(attempt: Attempt, stored: Scenario | undefined): void {
    const attempts = [...this.unanswered, attempt];
    this.unanswered.clear();
    const versions = attempts.flatMap(({ known, wanted }) => [known, wanted]);
    this.assignments.tidy(versions, stored);
  }

  /**
   * After silence, looks at what the gateway has: it may have saved all the same, or do so later. What
   * got lost with the connection does not come later.
   */
  private async look(attempt: Attempt, isLost: boolean): Promise<void> {
    const done$ = this.findOutcome(attempt);
    this.unanswered.add(attempt);
    done$.pipe(takeUntil(this.attempts$)).subscribe(() => {
      this.withdrawFailures();
      this.tidy(attempt, attempt.wanted);
    });
    this.awaitReport(attempt);
    this.scenarioActions.reloadScenarios();
    try {
      const newList$ = this.isSettled$.pipe(
        filter(Boolean),
        delay(0),
        map(() => {
          throw new NotDoneError('The request got lost with the connection');
        }),
      );
      const end$ = isLost ? merge(done$, newList$) : done$;
      await firstValueFrom(end$.pipe(timeout(this.longestWait)));
    } catch (error) {
      throw this.isSettled$.value ? new Error('The gateway does not have it') : error;
    }
  }

  /** The attempt is open until the gateway has told what it has now. */
  private awaitReport(attempt: Attempt): void {
    this.isSettled$.next(false);
    merge(this.findOutcome(attempt), this.isLoaded$.pipe(skip(1), filter(Boolean)))
      .pipe(take(1))
      .subscribe(() => {
        this.store.dispatch(actions.sendScenario(null));
        this.isSettled$.next(true);
      });
  }

  /** Emits once the gateway has what it is to have. */
  private findOutcome({ known, wanted }: Attempt): Observable<unknown> {
    return this.state$.pipe(
      map((state) => findStoredScenario(state.map, wanted ?? known ?? null)),
      filter((stored) =>
        wanted && stored ? areScenariosEqual(stored, wanted) : wanted === stored,
      ),
      take(1),
    );
  }
}
