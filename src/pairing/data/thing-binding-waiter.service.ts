import { inject, Injectable, signal } from '@angular/core';
import { defer, finalize, Observable, of, Subscription, tap } from 'rxjs';
import { ThingService } from '@hb/things/data';
import { BindingActions } from './binding.actions';
import {
  BindingErrorType,
  BindingType,
  failure,
  SUCCESS,
  type WaiterResult,
} from './binding-outcome';
import {
  type GatewayOperation,
  GatewayOperationService,
  type OperationProgress,
} from './gateway-operation.service';
import { ThingBindingService, ThingUnbindMode } from './thing-binding.service';
import type { ThingCandidate } from './thing-candidate';
import { ThingRemovalService } from './thing-removal.service';
import { ThingSearchService } from './thing-search.service';
import { ThingWizardActionService } from './thing-wizard-action.service';
import { type WaiterStep, WizardType } from './wizard-document';

interface Run {
  readonly operation: GatewayOperation;
  /** Turns the operation's progress into outcomes for the user. */
  readonly follow: (progress$: Observable<OperationProgress>) => Observable<WaiterResult>;
  /** What a success is shown as. */
  readonly bindingType: BindingType;
}

/**
 * Has the gateway search for a new thing or remove one, and shows the page with the outcome. One search
 * or removal runs at a time. When the user leaves, it ends without a page.
 */
@Injectable()
export class ThingBindingWaiterService {
  private readonly actionService = inject(ThingWizardActionService);
  private readonly bindingActions = inject(BindingActions);
  private readonly operationService = inject(GatewayOperationService);
  private readonly thingBindingService = inject(ThingBindingService);
  private readonly thingRemovalService = inject(ThingRemovalService);
  private readonly thingSearchService = inject(ThingSearchService);
  private readonly thingService = inject(ThingService);

  private readonly isAtWork = signal(false);
  private run = Subscription.EMPTY;

  /** The devices found so far, for the user to pick one. */
  readonly thingCandidates = this.thingSearchService.candidates;
  /** Whether the gateway is still searching or removing. */
  readonly isRunning = this.isAtWork.asReadonly();

  constructor() {
    this.actionService.getThingWizardAction().subscribe((action) => {
      if (action.type === 'forceUnbind') this.forceUnbind(action.params);
    });
  }

  /** Stops the search or removal, without a page. */
  clearState(): void {
    this.run.unsubscribe();
    this.thingSearchService.forgetCandidates();
  }

  /**
   * Begins the search or removal, and emits once, whether the gateway has begun. Unsubscribing before
   * that stops it. All later outcomes are shown without the caller.
   */
  waiterPreparations(
    wizardType: `${WizardType}`,
    waiterStep?: WaiterStep | null,
  ): Observable<WaiterResult> {
    return defer(() => {
      if (wizardType === WizardType.BINDING) {
        const search = this.createSearch(waiterStep?.autoApprove ?? true);
        return this.begin(BindingErrorType.START_DISCOVERY_FAILED, search);
      }
      if (wizardType !== WizardType.UNBINDING) return of(SUCCESS);
      const uid = this.thingBindingService.getPairedThingUID() ?? '';
      return this.begin(BindingErrorType.START_REMOVE_FAILED, this.createRemoval(uid));
    });
  }

  /** Ends the search with the device that the user has picked. It joins the home after the last step. */
  confirmCandidateSelection(candidate: ThingCandidate): void {
    this.bindingActions.setBindingSelectedThingCandidate(candidate);
    this.run.unsubscribe();
    this.actionService.sendThingWizardAction({ type: 'close' });
  }

  /** Has the picked device join the home. The caller shows the outcome. */
  approveThingCandidate(candidate: ThingCandidate | null): Observable<WaiterResult> {
    return this.thingSearchService.approve(candidate);
  }

  private createSearch(isAutomatic: boolean): Run {
    return {
      operation: {
        ...this.thingBindingService.createDiscovery(),
        // Each candidate is reported once, and the gateway has no list of them to ask for.
        needsReports: () => !isAutomatic && this.thingCandidates().length === 0,
      },
      follow: (progress$) => this.thingSearchService.follow(progress$, isAutomatic),
      bindingType: BindingType.BINDING,
    };
  }

  private createRemoval(uid: string, isForced = false): Run {
    const mode = isForced ? ThingUnbindMode.FORCE : ThingUnbindMode.NORMAL;
    return {
      operation: this.thingBindingService.createRemoval(uid, mode),
      follow: (progress$) => this.thingRemovalService.follow(progress$, uid, isForced),
      bindingType: isForced ? BindingType.UNBINDING_FORCED : BindingType.UNBINDING,
    };
  }

  private forceUnbind(uid: string): void {
    if (!this.thingService.getThing(uid)) {
      // Somebody else has removed it meanwhile.
      return this.thingBindingService.createSuccessSlide(BindingType.UNBINDING);
    }
    this.begin(BindingErrorType.UNKNOWN, this.createRemoval(uid, true)).subscribe((result) => {
      if (!result.success) this.thingBindingService.createFailedSlide(result.errorType);
    });
  }

  /** `errorType` is the outcome when the gateway does not begin. */
  private begin(
    errorType: BindingErrorType,
    { operation, follow, bindingType }: Run,
  ): Observable<WaiterResult> {
    return new Observable((subscriber) => {
      this.clearState();
      // A thing that somebody removed earlier is no outcome of this run.
      this.bindingActions.clearRemovedThing();
      const answer = (result: WaiterResult) => {
        subscriber.next(result);
        subscriber.complete();
      };
      let hasBegun = false;
      const goOn = () => {
        if (hasBegun) return;
        hasBegun = true;
        this.thingBindingService.setGatewayDiscoveringOrRemoving(true);
        answer(SUCCESS);
      };
      const progress$ = this.operationService.run(operation).pipe(
        tap(({ limit }) => {
          this.isAtWork.set(limit !== undefined);
          if (limit === undefined || hasBegun) return;
          this.bindingActions.setBindingGatewayStatusTimeout(limit);
          goOn();
        }),
        finalize(() => this.isAtWork.set(false)),
      );
      const run = follow(progress$).subscribe({
        next: (result) => {
          // The report of the beginning may get lost with the connection. Then the outcome tells of it.
          goOn();
          this.show(result, bindingType);
        },
        error: () => {
          const result = failure(errorType);
          // The caller has had its answer when a search fails to start anew.
          if (hasBegun) this.show(result, bindingType);
          else answer(result);
        },
      });
      this.run = run;
      return () => {
        if (!hasBegun) run.unsubscribe();
      };
    });
  }

  private show(result: WaiterResult, bindingType: BindingType): void {
    if (result.success) this.thingBindingService.createSuccessSlide(bindingType);
    else this.thingBindingService.createFailedSlide(result.errorType);
  }
}
