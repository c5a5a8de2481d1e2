import { inject, Injectable, signal } from '@angular/core';
import {
  BehaviorSubject,
  concatMap,
  defer,
  filter,
  ignoreElements,
  merge,
  NEVER,
  type Observable,
  of,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { ThingActions, thingDefinitionUIDToThingTypeUID } from '@hb/things/data';
import { BindingErrorType, failure, SUCCESS, type WaiterResult } from './binding-outcome';
import { BindingActions, selectBinding } from './binding.actions';
import {
  BindingProcessEnd,
  GatewayOperationService,
  type OperationProgress,
} from './gateway-operation.service';
import { ThingArrivalService, type Things } from './thing-arrival.service';
import { ThingBindingService } from './thing-binding.service';
import type { ThingCandidate } from './thing-candidate';

/** Finds out the result of a search: the gateway takes the device by itself, or the user picks one. */
@Injectable()
export class ThingSearchService {
  private readonly bindingActions = inject(BindingActions);
  private readonly operationService = inject(GatewayOperationService);
  private readonly store = inject(StoreService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingArrivalService = inject(ThingArrivalService);
  private readonly thingBindingService = inject(ThingBindingService);
  private readonly timeToApprove = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;

  private former: { readonly typeUID: string | null; readonly things: Things } = {
    typeUID: null,
    things: new Map(),
  };
  /**
   * Devices that the gateway takes by itself although the user could pick one, since the first search
   * for this type.
   */
  private readonly taken$ = new BehaviorSubject<readonly ThingCandidate[]>([]);
  private readonly found = signal<readonly ThingCandidate[]>([]);
  readonly candidates = this.found.asReadonly();

  forgetCandidates(): void {
    this.found.set([]);
  }

  /** Emits the outcome once, but none when there are candidates: then the user picks one. */
  follow(progress$: Observable<OperationProgress>, isAutomatic: boolean): Observable<WaiterResult> {
    // Where the user picks one, only the one of an earlier attempt can join before that, or one that the
    // gateway takes by itself.
    const earlierPick = this.thingBindingService.getSelectedThingCandidate();
    return defer(() => this.rememberFormer()).pipe(
      switchMap((former) =>
        merge(
          // Its report may get lost with the connection, as while the phone is locked.
          this.taken$.pipe(
            switchMap((taken) => {
              const isMeant = isAutomatic ? undefined : this.createPickTest(earlierPick, ...taken);
              return this.thingArrivalService.selectArrival(former, isMeant);
            }),
          ),
          progress$.pipe(
            switchMap(({ end }) =>
              merge(
                // The gateway does not say for whom a device has joined. While it waits for the user to
                // pick one, and once another phone has ended this search, one that it has not announced
                // may be somebody else's.
                this.thingBindingService.approvedThingUID$.pipe(
                  filter(
                    (approved) =>
                      (isAutomatic && end !== BindingProcessEnd.CANCELLED) ||
                      this.taken$.value.some(({ uid }) => uid === approved),
                  ),
                ),
                end ? this.awaitFailure(end, isAutomatic) : this.collectCandidates(isAutomatic),
              ),
            ),
          ),
        ),
      ),
      tap((outcome) => {
        // It takes the place of one that the user has picked before.
        const joined = this.taken$.value.find(({ uid }) => uid === outcome);
        if (joined) this.bindingActions.setBindingSelectedThingCandidate(joined);
      }),
      concatMap((outcome) => this.receive(outcome, isAutomatic)),
      take(1),
    );
  }

  approve(candidate: ThingCandidate | null): Observable<WaiterResult> {
    return defer(() => {
      if (this.thingBindingService.getPairedThingUID()) return of(SUCCESS);
      const failure$ = of(failure(BindingErrorType.PAIRING_FAILED));
      if (!candidate) return failure$;
      // From now on, only the picked one counts.
      this.taken$.next([]);
      const isMeant = this.createPickTest(candidate);
      const arrival$ = this.thingArrivalService.selectArrival(this.former.things, isMeant);
      return merge(
        this.thingBindingService.approvedThingUID$.pipe(filter(isMeant)),
        // The report of the approval may have been lost with the connection.
        this.operationService.reconnected$.pipe(switchMap(() => arrival$)),
        defer(() => this.thingBindingService.gatewayApproveCandidate(candidate.uid)).pipe(
          switchMap((isAccepted) =>
            isAccepted
              ? this.operationService
                  .awaitTime(this.timeToApprove)
                  .pipe(
                    switchMap(() =>
                      merge(
                        arrival$,
                        this.thingArrivalService.awaitFailure(BindingErrorType.PAIRING_FAILED),
                      ),
                    ),
                  )
              : merge(arrival$, failure$),
          ),
        ),
      ).pipe(
        take(1),
        switchMap((outcome) => this.receive(outcome)),
      );
    });
  }

  /** Other phones may add devices, too. One that replaces another may take over its uid. */
  private createPickTest(...picked: (ThingCandidate | null)[]): (uid: string) => boolean {
    const { overrideExistingThing } = selectBinding(this.store.getState());
    return (uid) => picked.some((one) => one && (uid === one.uid || overrideExistingThing));
  }

  /**
   * The things from before the first search for this type. Emits them once they are known. One that
   * joins only after that search has failed counts when the user tries again.
   */
  private async rememberFormer(): Promise<Things> {
    const { chosenThingTypeUID: typeUID } = selectBinding(this.store.getState());
    if (typeUID !== this.former.typeUID) {
      this.taken$.next([]);
      this.former = { typeUID, things: await this.thingActions.getCurrentThings() };
    }
    return this.former.things;
  }

  /** Takes the uid of the device that has joined, or a failure. */
  private receive(outcome: string | WaiterResult, isAutomatic = false): Observable<WaiterResult> {
    return typeof outcome === 'string'
      ? this.thingArrivalService.handleThingApproved(outcome, isAutomatic)
      : of(outcome);
  }

  private awaitFailure(end: BindingProcessEnd, isAutomatic: boolean): Observable<WaiterResult> {
    const { NO_PAIRED_THING, PAIRING_FAILED } = BindingErrorType;
    if (isAutomatic) {
      const hasFailed = end === BindingProcessEnd.FAILED;
      return this.thingArrivalService.awaitFailure(hasFailed ? PAIRING_FAILED : NO_PAIRED_THING);
    }
    if (this.found().length > 0) return NEVER;
    return this.taken$.value.length > 0
      ? this.thingArrivalService.awaitFailure(NO_PAIRED_THING)
      : of(failure(NO_PAIRED_THING));
  }

  /** Keeps what the gateway finds for the user to pick, and what it takes by itself. Emits nothing. */
  private collectCandidates(isAutomatic: boolean): Observable<never> {
    if (isAutomatic) return NEVER;
    const { chosenThingTypeUID } = selectBinding(this.store.getState());
    return this.thingBindingService.thingCandidate$.pipe(
      filter(
        (candidate): candidate is ThingCandidate =>
          !!candidate.uid &&
          typeof candidate.autoApproved === 'boolean' &&
          thingDefinitionUIDToThingTypeUID(candidate.thingDefinitionUID) === chosenThingTypeUID,
      ),
      tap((candidate) => {
        const add = (known: readonly ThingCandidate[]) =>
          known.some(({ uid }) => uid === candidate.uid) ? known : [...known, candidate];
        if (candidate.autoApproved) this.taken$.next(add(this.taken$.value));
        else this.found.update(add);
      }),
      ignoreElements(),
    );
  }
}
