import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  filter,
  map,
  merge,
  type Observable,
  of,
  retry,
  switchMap,
  take,
  tap,
  timeout,
} from 'rxjs';
import { filterDefined, Logger, LogLevel, Read } from '@hb/base-ui/util';
import {
  CommunicationService,
  createMessage,
  isRefusal,
  mayHaveWorked,
  type Message,
  type Reply,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { selectGatewayEvents, StoreService } from '@hb/core/store';
import { getThingCategoryLook, selectThings } from '@hb/things/data';
import { BindingErrorType, BindingType } from './binding-outcome';
import {
  type Binding,
  BindingVariableName,
  selectBinding,
  selectThingRepository,
} from './binding.actions';
import {
  BindingProcessEnd,
  type GatewayOperation,
  GatewayOperationService,
  LONGEST_OPERATION_MS,
} from './gateway-operation.service';
import { BindingRequestType, DiscoveryEventType, GenericResponseType } from './media-types';
import type { ThingCandidate } from './thing-candidate';
import { ThingWizardActionService } from './thing-wizard-action.service';

const TAG = 'ThingBindingService';

export enum ThingUnbindMode {
  NORMAL = 'NORMAL',
  /** Also removes a thing that does not answer. */
  FORCE = 'FORCE',
}

/** What the gateway wants before it searches for a type of thing. */
export interface ThingTypePrerequisites {
  readonly thingTypeUID?: string;
  /** The type of a thing that has to be added first. */
  readonly dependentThingTypeUID?: string | null;
  /** The home can have only one thing of the type, so a new one replaces it. */
  readonly overrideExistingThing?: boolean | null;
  /** Handed back to the gateway with the start of the search. */
  readonly properties?: unknown;
}

export interface CustomRepositoryAnswer {
  readonly success: boolean;
  readonly response?: unknown;
}

/** The reply to a request that takes its time. An event brings the outcome. */
interface DeferredResult {
  readonly operationId?: unknown;
  readonly operationContentType?: string | null;
  /** In seconds. */
  readonly timeout?: number | null;
}

const DEFERRED_ANSWER_SECONDS = 60;
const RETRIES = { count: 3, delay: 2000 };

const LATE_ANSWER: CustomRepositoryAnswer = {
  success: false,
  response: { errorType: 'timeout' },
};

/** Sends the gateway's requests for adding and removing things, and opens the pages with the outcome. */
@Injectable()
export class ThingBindingService {
  private readonly actionService = inject(ThingWizardActionService);
  private readonly communicationService = inject(CommunicationService);
  private readonly operationService = inject(GatewayOperationService);
  private readonly store = inject(StoreService);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly timeForForce = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;

  private isWaiterExpected = false;

  readonly thingCandidate$: Observable<Partial<ThingCandidate>> = this.selectEvents<ThingCandidate>(
    DiscoveryEventType.THING_CANDIDATE_DISCOVERED,
  );
  readonly approvedThingUID$ = this.selectEvents(DiscoveryEventType.THING_APPROVED).pipe(
    map((uid) => Read.text(uid, 'uid')),
    filterDefined(),
  );

  getPairedThingUID(): string | null {
    return this.getBinding().pairedThingUID;
  }

  getSelectedThingCandidate(): ThingCandidate | null {
    return this.getBinding().selectedThingCandidate;
  }

  /** The device that the wizard is about, whether it is part of the home already or not. */
  getThingUID(): string | null {
    return this.getSelectedThingCandidate()?.uid ?? this.getPairedThingUID();
  }

  /** Whether a search or removal has begun that no waiter page has taken over yet. */
  isGatewayDiscoveringOrRemoving(): boolean {
    return this.isWaiterExpected;
  }

  /** Set when a search or removal begins, and taken back by the waiter page that shows it. */
  setGatewayDiscoveringOrRemoving(isWaiterExpected: boolean): void {
    this.isWaiterExpected = isWaiterExpected;
  }

  /** The search for things of the type that is chosen now. */
  createDiscovery(): GatewayOperation {
    const { chosenThingTypeUID: uid, overrideExistingThing, variables } = this.getBinding();
    const properties = variables[BindingVariableName.PREREQUISITE_PROPERTIES];
    const body = {
      thingTypeUID: uid,
      overrideExistingThing,
      ...(properties != null && { properties }),
    };
    return {
      start: () => this.command(BindingRequestType.START_DISCOVERY, body),
      cancel: () => this.command(BindingRequestType.CANCEL_DISCOVERY, uid),
      isRunning: () => this.askWhether(BindingRequestType.IS_DISCOVERING, uid),
      started$: this.selectEvents<{ maxDiscoveryTimeout: number }>(
        DiscoveryEventType.DISCOVERY_STARTED,
      ).pipe(map(({ maxDiscoveryTimeout }) => toLimit(maxDiscoveryTimeout))),
      ended$: this.selectEnds(
        {
          [BindingProcessEnd.FINISHED]: DiscoveryEventType.DISCOVERY_FINISHED,
          [BindingProcessEnd.CANCELLED]: DiscoveryEventType.DISCOVERY_CANCELLED,
          [BindingProcessEnd.FAILED]: DiscoveryEventType.DISCOVERY_FAILED,
        },
        // The search for another type may end late.
        (body, end) =>
          typeof body !== 'string' ||
          body === uid ||
          // A failure may say anything.
          (end === BindingProcessEnd.FAILED && !this.isThingType(body)),
      ),
    };
  }

  createRemoval(thingUID: string, removeMode: ThingUnbindMode): GatewayOperation {
    return {
      rival: this.createDiscovery(),
      ...(removeMode === ThingUnbindMode.FORCE && {
        isEndAwaited: true,
        timeToStart: this.timeForForce,
      }),
      start: () => this.command(BindingRequestType.START_REMOVING, { thingUID, removeMode }),
      cancel: () => this.command(BindingRequestType.CANCEL_REMOVING, thingUID),
      isRunning: () => this.askWhether(BindingRequestType.IS_REMOVING, thingUID),
      started$: this.selectEvents<{ maxRemovalTimeout: number }>(
        DiscoveryEventType.REMOVE_THING_STARTED,
      ).pipe(map(({ maxRemovalTimeout }) => toLimit(maxRemovalTimeout))),
      ended$: this.selectEnds({
        [BindingProcessEnd.FINISHED]: DiscoveryEventType.REMOVE_THING_FINISHED,
        [BindingProcessEnd.CANCELLED]: DiscoveryEventType.REMOVE_THING_CANCELLED,
        [BindingProcessEnd.FAILED]: DiscoveryEventType.REMOVE_THING_FAILED,
      }),
    };
  }

  /** False only when the gateway refuses. */
  gatewayApproveCandidate(uid: string): Observable<boolean> {
    return this.command(BindingRequestType.APPROVE_THING_CANDIDATE, uid);
  }

  /** Null when the gateway has none to tell. Fails when it does not answer. */
  requestThingTypePrerequisites(thingTypeUID: string): Observable<ThingTypePrerequisites | null> {
    const type = BindingRequestType.GET_THING_TYPE_PREREQUISITES;
    const { header, body } = createMessage(type, thingTypeUID);
    const request = { header: { ...header, timeout: this.timeToAnswer }, body };
    return this.request<ThingTypePrerequisites>(request, true).pipe(
      map((reply) => reply.body.result ?? null),
      catchError((error: unknown) => {
        if (isRefusal(error)) return of(null);
        throw error;
      }),
    );
  }

  /**
   * Sends a request of the document, and emits once what has come of it, also when an event brings the
   * outcome. The log does not show it, for it may hold what the user has typed.
   */
  gatewayCustomRepositoryRequest(message: Message): Observable<CustomRepositoryAnswer> {
    const isRemoval = message.header.contentType === BindingRequestType.START_REMOVING;
    // The gateway does one thing at a time.
    const isFree$ = isRemoval
      ? this.operationService.stopEarlier(this.createDiscovery())
      : of(null);
    return isFree$.pipe(
      switchMap(() =>
        this.communicationService
          .requestContent<DeferredResult | null>(message, true)
          .pipe(timeout(this.timeToAnswer)),
      ),
      switchMap(({ body: { result } }) =>
        result?.operationId != null && result.operationContentType != null
          ? this.awaitDeferredAnswer(result)
          : of({ success: true, response: result }),
      ),
      catchError((error: unknown) => of(mayHaveWorked(error) ? LATE_ANSWER : { success: false })),
    );
  }

  /** Shows the page that ends a wizard well. */
  createSuccessSlide(type: `${BindingType}`): void {
    const key = `THING_BINDING.SUCCESS.${type}`;
    const uid = type === BindingType.BINDING ? this.getPairedThingUID() : null;
    const thing = selectThings(this.store.getState()).map.get(uid ?? '');
    const { bindingSuccessMessage } = getThingCategoryLook(thing?.category);
    this.actionService.sendThingWizardAction({
      type: 'createStatusStep',
      params: {
        status: true,
        title: `${key}.TITLE`,
        description: bindingSuccessMessage ?? `${key}.TEXT`,
        descriptionBeforeNext: 'THING_BINDING.SUCCESS.BINDING.TEXT_BEFORE_NEXT',
        // After a removal nothing follows.
        ...(type !== BindingType.BINDING && { proceederText: 'THING_BINDING.BUTTON_DONE' }),
      },
    });
  }

  /** Shows the page that tells what has gone wrong. */
  createFailedSlide(errorType: `${BindingErrorType}`): void {
    const key = `THING_BINDING.ERROR.${errorType}`;
    const canForce = errorType === 'START_REMOVE_FAILED' || errorType === 'NO_REMOVED_THING';
    this.actionService.sendThingWizardAction({
      type: 'createStatusStep',
      params: {
        status: false,
        title: `${key}.TITLE`,
        description: `${key}.TEXT`,
        ...(canForce && { customButtons: [this.createForceButton()] }),
      },
    });
  }

  private createForceButton() {
    return {
      label: 'THING_BINDING.BUTTON_FORCE_REMOVE',
      onClickFunction: () =>
        this.actionService.sendThingWizardAction({
          type: 'forceUnbind',
          params: this.getPairedThingUID() ?? '',
        }),
    };
  }

  private awaitDeferredAnswer(operation: DeferredResult): Observable<CustomRepositoryAnswer> {
    const { operationId, operationContentType, timeout: seconds } = operation;
    const outcome$ = (contentType: string, success: boolean) =>
      this.selectEvents<{ operationId: unknown }>(contentType).pipe(
        filter((body) => body.operationId === operationId),
        map((response) => ({ success, response })),
      );
    return merge(
      outcome$(operationContentType!, true),
      outcome$(GenericResponseType.FAILURE, false),
    ).pipe(take(1), timeout((seconds ?? DEFERRED_ANSWER_SECONDS) * 1000));
  }

  /** False only when the gateway refuses, or never got the request: what it does not answer, it may do. */
  private command(contentType: BindingRequestType, body: unknown): Observable<boolean> {
    return this.request(createMessage(contentType, body)).pipe(
      map(() => true),
      catchError((error: unknown) => of(mayHaveWorked(error))),
    );
  }

  /** Asks whether a search or removal is running, several times if need be. Null without an answer. */
  private askWhether(type: BindingRequestType, uid: string | null): Observable<boolean | null> {
    if (!uid) return of(false);
    return defer(() => this.request<boolean>(createMessage(type, uid))).pipe(
      retry(RETRIES),
      map(({ body: { result } }) => result ?? null),
      catchError(() => of(null)),
    );
  }

  /** With `hasOwnType`, the reply may have another type than the generic one. */
  private request<Result>(message: Message, hasOwnType = false): Observable<Reply<Result>> {
    const { contentType } = message.header;
    return this.communicationService.requestContent<Result>(message).pipe(
      timeout(this.timeToAnswer),
      tap((reply) => {
        if (!hasOwnType && reply.header.contentType !== GenericResponseType.SUCCESS) throw reply;
      }),
      tap({
        error: (error) =>
          Logger.log(LogLevel.WARNING, TAG, `gateway call: ${contentType} failed:`, error),
      }),
    );
  }

  private selectEvents<T>(contentType: string): Observable<Partial<T>> {
    return selectGatewayEvents<T>(this.communicationService, contentType);
  }

  private selectEnds(
    types: Partial<Record<BindingProcessEnd, DiscoveryEventType>>,
    isMeant: (body: unknown, end: BindingProcessEnd) => boolean = () => true,
  ) {
    return merge(
      ...(Object.entries(types) as [BindingProcessEnd, DiscoveryEventType][]).map(([end, type]) =>
        this.selectEvents(type).pipe(
          filter((body) => isMeant(body, end)),
          map(() => end),
        ),
      ),
    );
  }

  private isThingType(text: string): boolean {
    const { categories = [] } = selectThingRepository(this.store.getState()) ?? {};
    return categories.some(({ thingTypes }) => thingTypes.some(({ uid }) => uid === text));
  }

  private getBinding(): Binding {
    return selectBinding(this.store.getState());
  }
}

function toLimit(seconds: number | undefined): number {
  return Number(seconds) * 1000 || LONGEST_OPERATION_MS;
}
