import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  filter,
  finalize,
  from,
  map,
  type Observable,
  type ObservableInput,
  of,
  startWith,
  timeout,
  withLatestFrom,
} from 'rxjs';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { isEqual, Logger, LogLevel, translateIfKey } from '@hb/base-ui/util';
import {
  CommunicationService,
  HttpMethod,
  isRefusal,
  isSuccessHttpStatusCode,
  renewRequestId,
} from '@hb/core/backend';
import { ScreenOpener, ThingWizardRegistryService } from '@hb/core/registry';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { BindingActions, selectBinding, selectThingRepository } from './binding.actions';
import { fillAddress, fillFollowUp, fillPlaceholders, type Variables } from './placeholders';
import { type CustomRepositoryAnswer, ThingBindingService } from './thing-binding.service';
import {
  type BackendRequest,
  type ErrorActions,
  type GatewayRequest,
  noAnswer,
  type SavedVariables,
  type ThingWizardAction,
} from './thing-wizard-action';
import { ThingWizardActionService } from './thing-wizard-action.service';
import { type RepositoryThingType, WizardType } from './wizard-document';
import { WizardNoticeService } from './wizard-notice.service';

const TAG = 'ThingWizardService';
const UNMET_CONDITION = 'sendToBackend: successOn conditions not in response content';

const DEFAULT_ERROR = 'default';
/** Stands for silence, and for a call to the backend that has failed. */
const LATE = 'timeout';

/** How a request of the document went. */
interface Outcome {
  readonly content?: unknown;
  /** The reason of a failure, by which the document names what follows. */
  readonly errorKey?: string;
  readonly isRefused?: boolean;
}

/**
 * Carries out the document's actions that open no page: sends its requests, keeps the variables for them,
 * and shows its alerts. Requests may hold what the user has typed, so no log shows their content.
 */
@Injectable()
export class ThingWizardService {
  private readonly actionService = inject(ThingWizardActionService);
  private readonly bindingActions = inject(BindingActions);
  private readonly communicationService = inject(CommunicationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly noticeService = inject(WizardNoticeService);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly store = inject(StoreService);
  private readonly thingBindingService = inject(ThingBindingService);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly translateService = inject(TranslateService);

  private readonly openRequests = signal(0);
  /** Whether the answer to a request is awaited, which may lead on. */
  readonly isAsking = computed(() => this.openRequests() > 0);
  /** What comes of the latest sending of each request, by its name. */
  private readonly latestOutcomes = new Map<string, ObservableInput<Outcome>>();
  private readonly pageLeft$ = this.actionService
    .getThingWizardAction()
    .pipe(filter(({ type }) => ['back', 'cancel', 'retry'].includes(type)));

  constructor() {
    this.actionService
      .getThingWizardAction()
      .pipe(takeUntilDestroyed())
      .subscribe((action) => this.handle(action));
  }

  getRepositoryThingType(uid: string): RepositoryThingType | undefined {
    return selectThingRepository(this.store.getState())
      ?.categories.flatMap(({ thingTypes }) => thingTypes)
      .find((thingType) => thingType.uid === uid);
  }

  /** Tells that a device of another type has joined. The names are translation keys. */
  createThingTypeChangedModal(oldTypeName: string, newTypeName: string): void {
    this.noticeService.show({
      type: 'warning',
      title: 'THING_BINDING.THING_BINDING_WAITER.MODAL_THING_TYPE_CHANGED.TITLE',
      message: 'THING_BINDING.THING_BINDING_WAITER.MODAL_THING_TYPE_CHANGED.TEXT',
      values: {
        oldType: translateIfKey(this.translateService, oldTypeName),
        newType: translateIfKey(this.translateService, newTypeName),
      },
      confirm: 'THING_BINDING.MODAL_CONFIRM',
    });
  }

  /** Opens a wizard that adds another thing, whose page then opens on this stack. */
  createThingBindingWizard(navigationController: NavigationComponent | undefined): Promise<void> {
    return this.screenOpener.openDialog(
      ThingWizardRegistryService,
      'ThingWizardContainerComponent',
      { wizardType: WizardType.BINDING, navigationController },
    );
  }

  /** Sends an action that follows a request or a visit, with its placeholders filled. */
  sendFollowUp(action: ThingWizardAction): void {
    const filled = fillFollowUp(action, this.getVariables());
    this.actionService.sendThingWizardAction(filled ?? { type: 'popup' });
  }

  private handle(action: ThingWizardAction): void {
    switch (action.type) {
      case 'sendToGateway':
        return this.sendToGateway(action.params);
      case 'sendToBackend':
        return this.sendToBackend(action.params);
      case 'saveVariable':
        return this.saveVariable(action.params.key, action.params.value);
      case 'popup':
        return this.noticeService.show({
          type: 'information',
          title: action.params?.title ?? 'THING_BINDING.GENERIC_POPUP_UNKNOWN_ERROR_TITLE',
          message: action.params?.text ?? 'THING_BINDING.GENERIC_POPUP_UNKNOWN_ERROR_TEXT',
          confirm: 'THING_BINDING.GENERIC_POPUP_BUTTON_LABEL',
        });
    }
  }

  private sendToGateway(request: GatewayRequest): void {
    const answer$ = this.ask(request.message);
    if (!answer$) return this.actionService.sendThingWizardAction({ type: 'popup' });
    this.conclude(answer$.pipe(map(readAnswer)), request, request.message.header.contentType);
  }

  /** Sends a message of the document. Undefined when it does not say what it is. */
  private ask(message: GatewayRequest['message']): Observable<CustomRepositoryAnswer> | undefined {
    const filled = fillPlaceholders(message, this.getVariables());
    const request = renewRequestId<unknown>({ body: null, ...filled });
    return request ? this.thingBindingService.gatewayCustomRepositoryRequest(request) : undefined;
  }

  private sendToBackend(request: BackendRequest): void {
    const { withAuthorization = false } = request;
    const method = [HttpMethod.GET, HttpMethod.POST].find((known) => known === request.method);
    const variables = this.getVariables();
    const url = fillAddress(request.url, variables);
    if (!method || url === undefined) {
      const problem = method ? 'unsafe address' : 'method not supported';
      Logger.log(LogLevel.WARNING, TAG, `sendToBackend: ${problem}`, request.method, request.url);
      return this.actionService.sendThingWizardAction({ type: 'popup' });
    }
    const { body, headers, successOn } = fillPlaceholders(
      { body: request.body, headers: request.headers, successOn: request.successOn },
      variables,
    );
    const outcome = this.communicationService
      .requestSecretly(method, url, body, headers, withAuthorization)
      .then(({ code, content }): Outcome => {
        if (!isSuccessHttpStatusCode(code)) return { errorKey: `${code}` };
        return { content, errorKey: meets(content, successOn) ? undefined : UNMET_CONDITION };
      });
    this.conclude(outcome, request, `${method} ${request.url}`);
  }

  /**
   * Saves what the answer brings, and sends the follow-up. Once the user has left the page, the answer
   * leads to nothing, but what has begun by then is stopped. `name` tells the requests apart.
   */
  private conclude(
    outcome$: ObservableInput<Outcome>,
    { saveVariables, onSuccess, onError, onLeave }: GatewayRequest | BackendRequest,
    name: string,
  ): void {
    this.latestOutcomes.set(name, outcome$);
    this.openRequests.update((count) => count + 1);
    const isLeft$ = this.pageLeft$.pipe(
      map(() => true),
      startWith(false),
    );
    from(outcome$)
      .pipe(
        timeout(this.timeToAnswer),
        catchError((error: unknown) => {
          Logger.log(LogLevel.ERROR, TAG, 'No answer in time, or a failure:', name);
          return of<Outcome>({ errorKey: LATE, isRefused: isRefusal(error) });
        }),
        withLatestFrom(isLeft$),
        finalize(() => this.openRequests.update((count) => count - 1)),
      )
      .subscribe(([outcome, isLeft]) => {
        const { content, errorKey } = outcome;
        if (isLeft || this.destroyRef.destroyed) {
          const mayHaveBegun = errorKey === undefined || errorKey === LATE;
          // Once the user has begun it again, stopping it would end the new attempt.
          const isLatest = this.latestOutcomes.get(name) === outcome$;
          if (onLeave && mayHaveBegun && isLatest) this.ask(onLeave)?.subscribe();
          return;
        }
        this.saveVariables(content, fillPlaceholders(saveVariables, this.getVariables()));
        const followUp = errorKey === undefined ? onSuccess : findErrorAction(outcome, onError);
        if (followUp) this.sendFollowUp(followUp);
      });
  }

  private saveVariables(content: unknown, names: SavedVariables | undefined): void {
    if (content == null || !names) return;
    if (typeof names === 'string') {
      if (typeof content !== 'object') this.saveVariable(names, content);
      return;
    }
    if (typeof content !== 'object') return;
    for (const [field, name] of Object.entries(names)) {
      const value = Object.hasOwn(content, field) && (content as Variables)[field];
      if (value) this.saveVariable(name, value);
    }
  }

  private saveVariable(name: string | undefined, value: unknown): void {
    if (name) this.bindingActions.addBindingVariable(name.toUpperCase(), value);
  }

  private getVariables(): Variables {
    return selectBinding(this.store.getState()).variables;
  }
}

function readAnswer({ success, response }: CustomRepositoryAnswer): Outcome {
  if (success) return { content: response || undefined };
  const errorType = (response as { errorType?: unknown } | null | undefined)?.errorType;
  return { errorKey: typeof errorType === 'string' ? errorType : DEFAULT_ERROR };
}

/** Whether the answer has the expected values. One without content always meets them. */
function meets(content: unknown, conditions: BackendRequest['successOn']): boolean {
  return (
    !content ||
    Object.entries(conditions ?? {}).every(([name, expected]) =>
      isEqual((content as Variables)[name], expected),
    )
  );
}

function findErrorAction(
  { errorKey = DEFAULT_ERROR, isRefused }: Outcome,
  { errorTypes = {}, default: other }: ErrorActions = {},
): ThingWizardAction {
  // A refused call has the key of silence, for which there may be a text of its own.
  if (isRefused && other) return other;
  const isNamed = errorKey !== DEFAULT_ERROR && Object.hasOwn(errorTypes, errorKey);
  const isSilence = errorKey === LATE && !isRefused;
  return (isNamed ? errorTypes[errorKey] : other) ?? (isSilence ? noAnswer : { type: 'popup' });
}
