import { inject, Injectable, signal } from '@angular/core';
import {
  defer,
  filter,
  ignoreElements,
  map,
  merge,
  NEVER,
  type Observable,
  of,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { filterDefined } from '@hb/base-ui/util';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { thingDefinitionUIDToThingTypeUID } from '@hb/things/data';
import { BindingErrorType, failure, SUCCESS, type WaiterResult } from './binding-outcome';
import { selectBinding } from './binding.actions';
import {
  BindingProcessEnd,
  GatewayOperationService,
  type OperationProgress,
} from './gateway-operation.service';
import { ThingArrivalService } from './thing-arrival.service';
import { ThingBindingService } from './thing-binding.service';
import type { ThingCandidate } from './thing-candidate';

/** Finds out the result of a search: the gateway takes the device by itself, or the user picks one. */
@Injectable()
export class ThingSearchService {
  private readonly operationService = inject(GatewayOperationService);
  private readonly store = inject(StoreService);
  private readonly thingArrivalService = inject(ThingArrivalService);
  private readonly thingBindingService = inject(ThingBindingService);
  private readonly timeToApprove = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;

  private readonly found = signal<readonly ThingCandidate[]>([]);
  readonly candidates = this.found.asReadonly();

  forgetCandidates(): void {
    this.found.set([]);
  }

  /** Emits the outcome once, but none when there are candidates: then the user picks one. */
  follow(progress$: Observable<OperationProgress>, isAutomatic: boolean): Observable<WaiterResult> {
    const former = this.thingArrivalService.getThings();
    const awaitOutcome = () => {
      if (isAutomatic) return this.thingArrivalService.awaitArrival(former);
      return this.found().length > 0 ? NEVER : of(undefined);
    };
    return progress$.pipe(
      switchMap(({ end }) => {
        const hasFailed = isAutomatic && end === BindingProcessEnd.FAILED;
        const { NO_PAIRED_THING, PAIRING_FAILED } = BindingErrorType;
        // The gateway does not say for whom a device has joined. While it waits for the user to pick
        // one, and once another phone has ended this search, one of another type is somebody else's.
        const mayBeOfAnotherType = isAutomatic && end !== BindingProcessEnd.CANCELLED;
        const joined$ = mayBeOfAnotherType
          ? this.thingBindingService.approvedThingUID$
          : this.thingArrivalService.selectArrival(former);
        return merge(joined$, end ? awaitOutcome() : this.collectCandidates(isAutomatic)).pipe(
          map((uid) => ({ uid, errorType: hasFailed ? PAIRING_FAILED : NO_PAIRED_THING })),
        );
      }),
      take(1),
      switchMap(({ uid, errorType }) => this.receive(uid, errorType)),
    );
  }

  approve(candidate: ThingCandidate | null): Observable<WaiterResult> {
    return defer(() => {
      if (this.thingBindingService.getPairedThingUID()) return of(SUCCESS);
      if (!candidate) return of(failure(BindingErrorType.PAIRING_FAILED));
      const former = this.thingArrivalService.getThings();
      const { overrideExistingThing } = selectBinding(this.store.getState());
      return merge(
        this.thingBindingService.approvedThingUID$.pipe(
          // Other phones may add devices, too. One that replaces another may take over its uid.
          filter((uid) => uid === candidate.uid || overrideExistingThing),
        ),
        defer(() => this.thingBindingService.gatewayApproveCandidate(candidate.uid)).pipe(
          switchMap((isAccepted) =>
            isAccepted
              ? this.operationService
                  .awaitTime(this.timeToApprove)
                  .pipe(switchMap(() => this.thingArrivalService.awaitArrival(former)))
              : of(this.thingArrivalService.findArrival(former)),
          ),
        ),
        // The report of the approval may have been lost with the connection.
        this.operationService.reconnected$.pipe(
          switchMap(() => this.thingArrivalService.awaitArrival(former)),
          filterDefined(),
        ),
      ).pipe(
        take(1),
        switchMap((uid) => this.receive(uid, BindingErrorType.PAIRING_FAILED)),
      );
    });
  }

  private receive(uid: string | undefined, errorType: BindingErrorType): Observable<WaiterResult> {
    return uid ? this.thingArrivalService.handleThingApproved(uid) : of(failure(errorType));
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
