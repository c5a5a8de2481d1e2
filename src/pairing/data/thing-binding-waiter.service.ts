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
  /** Brings each outcome, once the gateway has begun. */
  readonly follow: (progress$: Observable<OperationProgress>) => Observable<WaiterResult>;
  /** What it is good for. */
  readonly bindingType: BindingType;
}

/**
 * Has the gateway search for a new thing or remove one, and makes the page that tells how it went.
 * There is one run at a time. It ends without a page when the user leaves.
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

  /** What the search has found so far, for the user to pick one. */
  readonly thingCandidates = this.thingSearchService.candidates;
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
    this.thingSearchService.forgetCandidates();
  }

  /**
   * Tells whether the gateway has begun. Who unsubscribes before that stops it. All later outcomes make
   * their pages by themselves.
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

  /** Keeps what the user has picked, and leads on. The home takes it in when the wizard ends. */
  confirmCandidateSelection(candidate: ThingCandidate): void {
    this.bindingActions.setBindingSelectedThingCandidate(candidate);
    this.run.unsubscribe();
    this.actionService.sendThingWizardAction({ type: 'close' });
  }

  /** Takes it into the home. The caller makes the page. */
  approveThingCandidate(candidate: ThingCandidate | null): Observable<WaiterResult> {
    return this.thingSearchService.approve(candidate);
  }

  private createSearch(isAutomatic: boolean): Run {
    return {
      operation: {
        ...this.thingBindingService.createDiscovery(),
        // The gateway tells of each candidate once, and has no list of them.
        isWorthless: () => !isAutomatic && this.thingCandidates().length === 0,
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
      // Somebody else was quicker.
      return this.thingBindingService.createSuccessSlide(BindingType.UNBINDING);
    }
    this.begin(BindingErrorType.UNKNOWN, this.createRemoval(uid, true)).subscribe((result) => {
      if (!result.success) this.thingBindingService.createFailedSlide(result.errorType);
    });
  }

  /** The error is for a gateway that does not begin. */
  private begin(
    errorType: BindingErrorType,
    { operation, follow, bindingType }: Run,
  ): Observable<WaiterResult> {
    return new Observable((subscriber) => {
      this.clearState();
      // What somebody else has removed meanwhile does not count.
      this.bindingActions.clearRemovedThing();
      const answer = (result: WaiterResult) => {
        subscriber.next(result);
        subscriber.complete();
      };
      let hasBegun = false;
      const progress$ = this.operationService.run(operation).pipe(
        tap(({ limit }) => {
          this.isAtWork.set(limit !== undefined);
          if (limit === undefined || hasBegun) return;
          hasBegun = true;
          this.bindingActions.setBindingGatewayStatusTimeout(limit);
          this.thingBindingService.setGatewayDiscoveringOrRemoving(true);
          answer(SUCCESS);
        }),
        finalize(() => this.isAtWork.set(false)),
      );
      const run = follow(progress$).subscribe({
        next: (result) => this.show(result, bindingType),
        error: () => {
          const result = failure(errorType);
          // A search that has started anew has long been answered.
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
