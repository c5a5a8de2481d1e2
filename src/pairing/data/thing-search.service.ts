import { inject, Injectable, signal } from '@angular/core';
import {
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
import { selectBinding } from './binding.actions';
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
  private readonly found = signal<readonly ThingCandidate[]>([]);
  readonly candidates = this.found.asReadonly();

  forgetCandidates(): void {
    this.found.set([]);
  }

  /** Emits the outcome once, but none when there are candidates: then the user picks one. */
  follow(progress$: Observable<OperationProgress>, isAutomatic: boolean): Observable<WaiterResult> {
    // Where the user picks one, only the one of an earlier attempt can join before that.
    const earlierPick = this.thingBindingService.getSelectedThingCandidate();
    const isMeant = isAutomatic ? undefined : this.createPickTest(earlierPick);
    return defer(() => this.rememberFormer()).pipe(
      switchMap((former) =>
        merge(
          // Its report may get lost with the connection, as while the phone is locked.
          this.thingArrivalService.selectArrival(former, isMeant),
          progress$.pipe(
            switchMap(({ end }) =>
              merge(
                // The gateway does not say for whom a device has joined. While it waits for the user to
                // pick one, and once another phone has ended this search, one of another type is
                // somebody else's.
                isAutomatic && end !== BindingProcessEnd.CANCELLED
                  ? this.thingBindingService.approvedThingUID$
                  : NEVER,
                end ? this.awaitFailure(end, isAutomatic) : this.collectCandidates(isAutomatic),
              ),
            ),
          ),
        ),
      ),
      concatMap((outcome) => this.receive(outcome, isAutomatic)),
      take(1),
    );
  }

  approve(candidate: ThingCandidate | null): Observable<WaiterResult> {
    return defer(() => {
      if (this.thingBindingService.getPairedThingUID()) return of(SUCCESS);
      const failure$ = of(failure(BindingErrorType.PAIRING_FAILED));
      if (!candidate) return failure$;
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
  private createPickTest(picked: ThingCandidate | null): (uid: string) => boolean {
    const { overrideExistingThing } = selectBinding(this.store.getState());
    return (uid) => !!picked && (uid === picked.uid || !!overrideExistingThing);
  }

  /**
   * The things from before the first search for this type. Emits them once they are known. One that
   * joins only after that search has failed counts when the user tries again.
   */
  private async rememberFormer(): Promise<Things> {
    const { chosenThingTypeUID: typeUID } = selectBinding(this.store.getState());
    if (typeUID !== this.former.typeUID) {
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
    return this.found().length > 0 ? NEVER : of(failure(NO_PAIRED_THING));
  }

  /** Keeps what the gateway finds for the user to pick. Emits nothing. */
  private collectCandidates(isAutomatic: boolean): Observable<never> {
    if (isAutomatic) return NEVER;
    const { chosenThingTypeUID } = selectBinding(this.store.getState());
    return this.thingBindingService.thingCandidate$.pipe(
      filter(
        (candidate): candidate is ThingCandidate =>
          !!candidate.uid &&
          candidate.autoApproved === false &&
          thingDefinitionUIDToThingTypeUID(candidate.thingDefinitionUID) === chosenThingTypeUID,
      ),
      tap((candidate) =>
        this.found.update((known) =>
          known.some(({ uid }) => uid === candidate.uid) ? known : [...known, candidate],
        ),
      ),
      ignoreElements(),
    );
  }
}
