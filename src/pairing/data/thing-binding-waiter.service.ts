import { inject, Injectable, signal } from '@angular/core';
import {
  defer,
  filter,
  finalize,
  ignoreElements,
  map,
  merge,
  NEVER,
  Observable,
  of,
  Subscription,
  switchMap,
  take,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import { filterDefined } from '@hb/base-ui/util';
import { ENVIRONMENT } from '@hb/core/storage';
import { type Selector, StoreService } from '@hb/core/store';
import {
  selectThings,
  type Thing,
  thingDefinitionUIDToThingTypeUID,
  ThingMetaInfoService,
  ThingViewConfigService,
} from '@hb/things/data';
import { BindingActions, selectBinding } from './binding.actions';
import {
  BindingErrorType,
  BindingType,
  failure,
  SUCCESS,
  type WaiterResult,
} from './binding-outcome';
import {
  BindingProcessEnd,
  type GatewayOperation,
  GatewayOperationService,
  type OperationProgress,
} from './gateway-operation.service';
import { ThingArrivalService } from './thing-arrival.service';
import { ThingBindingService, ThingUnbindMode } from './thing-binding.service';
import type { ThingCandidate } from './thing-candidate';
import { ThingWizardActionService } from './thing-wizard-action.service';
import { type WaiterStep, WizardType } from './wizard-document';
import { WizardNoticeService } from './wizard-notice.service';

type Things = ReadonlyMap<string, Thing>;

/**
 * Has the gateway search for a new thing or remove one, and makes the page that tells how it went.
 * There is one run at a time. It ends without a page when the user leaves.
 */
@Injectable({ providedIn: 'root' })
export class ThingBindingWaiterService {
  private readonly actionService = inject(ThingWizardActionService);
  private readonly bindingActions = inject(BindingActions);
  private readonly noticeService = inject(WizardNoticeService);
  private readonly operationService = inject(GatewayOperationService);
  private readonly store = inject(StoreService);
  private readonly thingArrivalService = inject(ThingArrivalService);
  private readonly thingBindingService = inject(ThingBindingService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingViewConfigService = inject(ThingViewConfigService);
  private readonly timeToApprove = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;

  private readonly candidates = signal<readonly ThingCandidate[]>([]);
  private readonly isAtWork = signal(false);
  private run = Subscription.EMPTY;

  /** What the search has found so far, for the user to pick one. */
  readonly thingCandidates = this.candidates.asReadonly();
  /** Whether the gateway is still searching or removing. */
  readonly isRunning = this.isAtWork.asReadonly();

  constructor() {
    this.actionService.getThingWizardAction().subscribe((action) => {
      if (action.type === 'forceUnbind') this.forceUnbind(action.params);
    });
  }

  /** Ends the run without a page, and stops the gateway. */
  clearState(): void {
    this.run.unsubscribe();
    this.candidates.set([]);
  }

  /**
   * Tells whether the gateway has begun. Who unsubscribes before that stops it. All later outcomes make
   * their pages by themselves.
   */
  waiterPreparations(
    wizardType: `${WizardType}`,
    waiterStep?: WaiterStep,
  ): Observable<WaiterResult> {
    return defer(() => {
      switch (wizardType) {
        case WizardType.BINDING:
          return this.beginDiscovery(waiterStep?.autoApprove ?? true);
        case WizardType.UNBINDING:
          return this.beginRemoval(this.thingBindingService.getPairedThingUID() ?? '');
        default:
          return of(SUCCESS);
      }
    });
  }

  /** Keeps what the user has picked, and leads on. The home takes it in when the wizard ends. */
  confirmCandidateSelection(candidate: ThingCandidate): void {
    this.bindingActions.setBindingSelectedThingCandidate(candidate);
    this.run.unsubscribe();
    this.actionService.sendThingWizardAction({ type: 'close' });
  }

  /** Takes it into the home. The caller makes the page. */
  approveThingCandidate(candidate: ThingCandidate | null): Observable<WaiterResult> {
    return defer(() => {
      if (this.thingBindingService.getPairedThingUID()) return of(SUCCESS);
      if (!candidate) return of(failure(BindingErrorType.PAIRING_FAILED));
      const former = this.thingArrivalService.getThings();
      const findArrival = () => this.thingArrivalService.findArrival(former);
      const isRefused$ = defer(() =>
        this.thingBindingService.gatewayApproveCandidate(candidate.uid),
      ).pipe(switchMap((isAccepted) => timer(isAccepted ? this.timeToApprove : 0)));
      return merge(
        this.thingBindingService.approvedThingUID$,
        isRefused$.pipe(map(findArrival)),
        // The report may have been lost with the connection.
        this.operationService.reconnected$.pipe(
          switchMap(() => this.thingArrivalService.awaitThings()),
          map(findArrival),
          filterDefined(),
        ),
      ).pipe(
        take(1),
        switchMap((uid) => this.welcome(uid, BindingErrorType.PAIRING_FAILED)),
      );
    });
  }

  private beginDiscovery(isAutomatic: boolean): Observable<WaiterResult> {
    const discovery = this.thingBindingService.createDiscovery();
    const former = this.thingArrivalService.getThings();
    return this.begin(discovery, BindingErrorType.START_DISCOVERY_FAILED, (progress$) =>
      progress$.pipe(
        switchMap((progress) => {
          const end = 'end' in progress ? progress.end : null;
          return merge(
            this.thingBindingService.approvedThingUID$,
            end ? this.awaitArrival(former, isAutomatic) : this.collectCandidates(isAutomatic),
          ).pipe(map((uid) => ({ uid, end })));
        }),
        take(1),
        switchMap(({ uid, end }) =>
          this.welcome(
            uid,
            isAutomatic && end === BindingProcessEnd.FAILED
              ? BindingErrorType.PAIRING_FAILED
              : BindingErrorType.NO_PAIRED_THING,
          ),
        ),
        tap((result) => {
          if (result.success) this.thingBindingService.createSuccessSlide(BindingType.BINDING);
          else this.thingBindingService.createFailedSlide(result.errorType);
        }),
      ),
    );
  }

  /** Emits nothing. */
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
        this.candidates.update((known) => [
          ...known.filter(({ uid }) => uid !== candidate.uid),
          candidate,
        ]),
      ),
      ignoreElements(),
    );
  }

  /** After the search: the uid of what has joined the home, or undefined. */
  private awaitArrival(former: Things, isAutomatic: boolean): Observable<string | undefined> {
    if (!isAutomatic) return this.candidates().length > 0 ? NEVER : of(undefined);
    return this.thingArrivalService
      .awaitThings()
      .pipe(map(() => this.thingArrivalService.findArrival(former)));
  }

  private welcome(uid: string | undefined, errorType: BindingErrorType): Observable<WaiterResult> {
    return uid ? this.thingArrivalService.handleThingApproved(uid) : of(failure(errorType));
  }

  private beginRemoval(uid: string, mode = ThingUnbindMode.NORMAL): Observable<WaiterResult> {
    const isForced = mode === ThingUnbindMode.FORCE;
    const removal = this.thingBindingService.createRemoval(uid, mode);
    const thing = this.thingArrivalService.getThings().get(uid);
    const selectGone: Selector<Thing | null | undefined> = (state) => {
      const { removedThing } = selectBinding(state);
      if (removedThing && (!isForced || removedThing.uid === uid)) return removedThing;
      // Its removal was not seen.
      return selectThings(state).map.has(uid) ? null : thing;
    };
    const gone$ = this.store.select(selectGone).pipe(filterDefined());
    const errorType = isForced ? BindingErrorType.UNKNOWN : BindingErrorType.START_REMOVE_FAILED;
    return this.begin(removal, errorType, (progress$) =>
      progress$.pipe(
        switchMap((progress) =>
          merge(
            gone$,
            'end' in progress ? this.awaitRemovalFailure(progress.end, isForced) : NEVER,
          ),
        ),
        // A thing may be gone after a failure, too.
        takeWhile((outcome) => typeof outcome === 'string', true),
        tap((outcome) => {
          if (typeof outcome === 'string') this.thingBindingService.createFailedSlide(outcome);
          else this.handleThingRemoved(outcome, uid, isForced);
        }),
      ),
    );
  }

  private awaitRemovalFailure(
    end: BindingProcessEnd,
    isForced: boolean,
  ): Observable<BindingErrorType> {
    let errorType = BindingErrorType.NO_REMOVED_THING;
    if (end === BindingProcessEnd.FAILED) errorType = BindingErrorType.REMOVAL_FAILED;
    if (isForced) errorType = BindingErrorType.UNKNOWN;
    const isKnown$: Observable<unknown> =
      end === BindingProcessEnd.UNSEEN ? this.thingArrivalService.awaitThings() : of(null);
    return isKnown$.pipe(map(() => errorType));
  }

  private handleThingRemoved(removed: Thing, chosenUID: string, isForced: boolean): void {
    const chosen = this.thingArrivalService.getThings().get(chosenUID);
    if (chosen && chosenUID !== removed.uid) this.tellOfOtherThing(chosen, removed);
    const { uid } = removed;
    this.actionService.sendThingWizardAction({ type: 'removeThingDetailView', params: uid });
    void this.thingMetaInfoService.deleteMetaInfo(uid);
    this.thingBindingService.createSuccessSlide(
      isForced ? BindingType.UNBINDING_FORCED : BindingType.UNBINDING,
    );
  }

  private tellOfOtherThing(chosen: Thing, removed: Thing): void {
    this.noticeService.show({
      type: 'warning',
      title: 'THING_BINDING.THING_UNBINDING_WAITER.MODAL_DIFFERENT_THING_REMOVED.TITLE',
      message: 'THING_BINDING.THING_UNBINDING_WAITER.MODAL_DIFFERENT_THING_REMOVED.TEXT',
      values: {
        oldLabel: this.thingViewConfigService.getLabelOfThing(chosen),
        newLabel: this.thingViewConfigService.getLabelOfThing(removed),
      },
      confirm: 'THING_BINDING.MODAL_CONFIRM',
    });
  }

  private forceUnbind(uid: string): void {
    this.beginRemoval(uid, ThingUnbindMode.FORCE).subscribe((result) => {
      if (!result.success) this.thingBindingService.createFailedSlide(result.errorType);
    });
  }

  private begin(
    operation: GatewayOperation,
    errorType: BindingErrorType,
    follow: (progress$: Observable<OperationProgress>) => Observable<unknown>,
  ): Observable<WaiterResult> {
    return new Observable((subscriber) => {
      this.clearState();
      // What somebody else has removed meanwhile does not count.
      this.bindingActions.clearRemovedThing();
      let hasBegun = false;
      const progress$ = this.operationService.run(operation).pipe(
        tap((progress) => {
          this.isAtWork.set('limit' in progress);
          if (!('limit' in progress)) return;
          hasBegun = true;
          this.bindingActions.setBindingGatewayStatusTimeout(progress.limit);
          this.thingBindingService.setGatewayDiscoveringOrRemoving(true);
          subscriber.next(SUCCESS);
          subscriber.complete();
        }),
        finalize(() => this.isAtWork.set(false)),
      );
      const run = follow(progress$).subscribe({
        error: () => {
          subscriber.next(failure(errorType));
          subscriber.complete();
        },
      });
      this.run = run;
      return () => {
        if (!hasBegun) run.unsubscribe();
      };
    });
  }
}
