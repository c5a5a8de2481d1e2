/*
 * Answers actions of the store with the slow work of the start and turns each outcome into a
 * further action. Most epics go through `respondWhileLoggedIn`, which drops work still running
 * once the startup status is LOGGED_OUT, while the login itself uses plain `respondTo`. Two epics
 * wait for no action: they translate messages of the communication service into actions. What the
 * epics share is the store, the error page and the signal `isLoginLeft`, through which the login
 * tells the screen that it waits.
 */
import { inject, Injectable, linkedSignal } from '@angular/core';
import { defaultIfEmpty, delay, filter, from, map, of, switchMap, takeUntil, timeout } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { askAgain } from '../backend/ask-again';
import { LOGIN_LEFT, type LoginResult } from '../backend/auth-wrapper';
import { CommunicationService } from '../backend/communication.service';
import {
  createFailure,
  type HttpResult,
  HttpStatus,
  isServerErrorHttpStatusCode,
} from '../backend/http-result';
import { ConnectionEvent, createMessage } from '../backend/message';
import { RestEndpoint } from '../backend/rest-endpoint';
import { ErrorNavigation, UserErrorType } from '../exits/error-navigation';
import { ENVIRONMENT } from '../settings/environment';
import type { Action } from '../store/action';
import * as actions from '../store/app-action-creators';
import type { GatewayLocation } from '../store/app-constants';
import type { User } from '../store/app-state';
import { type Epic, respondTo } from '../store/epics';
import { type EventActions, selectEventActions } from '../store/gateway-events';
import { StartupStatus, WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { ForeignAccessLoginModalService } from './foreign-access/foreign-access-login-modal.service';
import {
  GatewayLocationStep,
  GatewaySetupStep,
  LocationPermissionStep,
  PushStep,
  UserDeviceStep,
  WelcomeStep,
} from './startup-steps';
import { UserAccountService } from './user-account.service';

/**
 * In ms: how long `getBackendConnectionEpic` waits for a connected socket before it reports a
 * failure.
 */
const SOCKET_TIMEOUT = 3000;
const LOCATION_REQUEST = 'application/vnd.hearthbloom.user.user-location-request-v1+json';

/** What the connection and the gateway tell of themselves. */
const eventActions: EventActions = {
  'application/vnd.hearthbloom.gateway-status-update-event-v2+json': actions.setGatewayStatus,
  'application/vnd.hearthbloom.gateway-status-response-v2+json': actions.setGatewayStatus,
  'application/vnd.hearthbloom.trigger-firmware-update-failed-v1+json':
    actions.triggerFirmwareUpdateError,
  // The entries above hand over an action creator, which gets the message. These ignore the
  // message and stand for one fixed status each.
  [ConnectionEvent.ESTABLISHED]: () => toSocketStatus(WebsocketStatus.CONNECTED),
  [ConnectionEvent.CLOSED]: () => toSocketStatus(WebsocketStatus.DISCONNECTED),
  [ConnectionEvent.OFFLINE]: () => toSocketStatus(WebsocketStatus.OFFLINE),
  // The same action as in `lostLoginEpic`, so a refusal on the socket and a refused HTTP call lead
  // to the same reset.
  [ConnectionEvent.NOT_AUTHENTICATED]: () => actions.resetLoginState(null),
};

/** The long steps of the start. Each ends in an action, whatever happens, so that the start goes on. */
@Injectable({ providedIn: 'root' })
export class AppEpics {
  private readonly communicationService = inject(CommunicationService);
  private readonly errorNavigation = inject(ErrorNavigation);
  private readonly foreignAccess = inject(ForeignAccessLoginModalService);
  private readonly gatewayLocation = inject(GatewayLocationStep);
  private readonly gatewayResponseTimeout = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly gatewaySetup = inject(GatewaySetupStep);
  private readonly locationPermission = inject(LocationPermissionStep);
  private readonly push = inject(PushStep);
  /**
   * Has to stand above `isLoginLeft` and `lostLogin$`: fields are initialized in the order they
   * are written, and those two read the store at once.
   */
  private readonly store = inject(StoreService);
  private readonly userAccountService = inject(UserAccountService);
  private readonly userDevice = inject(UserDeviceStep);
  private readonly welcome = inject(WelcomeStep);

  /** Whether the login waits for a tap: the user has left its page, or another way in covers it. */
  readonly isLoginLeft = linkedSignal({
    source: this.store.signal(({ app }) => app.startupStatus),
    // Runs anew whenever the startup status changes, so a `true` set by `finishLogin` holds no
    // longer than the status it was set in.
    computation: () => false,
  });

  /**
   * `takeUntil` ends on any value, even on `false`. So only the `true` of this comparison may
   * pass, or any other status would cut off the running steps as well.
   */
  private readonly lostLogin$ = this.store
    .select(({ app }) => app.startupStatus === StartupStatus.LOGGED_OUT)
    .pipe(filter(Boolean));

  /** As `respondTo`, but without an answer once the login is lost: the next one starts all anew. */
  private readonly respondWhileLoggedIn: typeof respondTo = (trigger, run, finish, fail) =>
    respondTo(
      trigger,
      (action) => from(run(action)).pipe(takeUntil(this.lostLogin$)),
      finish,
      fail,
    );

  /**
   * `askAgain` gets a function, not a promise, so that each attempt sends a request of its own.
   * Only a failure that `askAgain` passes on gets to the error pages below.
   */
  private readonly getUserInfoEpic = this.respondWhileLoggedIn(
    actions.getUserInfoInit,
    () => askAgain(() => this.getUser()),
    actions.getUserInfoFinished,
    (error) => {
      // Three cases: a server error shows its own page, a 401 shows none, and whatever is left
      // shows the general page. All three return the same action.
      const { code } = error as HttpResult;
      if (isServerErrorHttpStatusCode(code)) {
        this.errorNavigation.show(UserErrorType.USER_SERVICE_SERVER_ERROR);
      } else if (code !== HttpStatus.UNAUTHORIZED) {
        this.errorNavigation.show();
      }
      // Leads to a login, unless the error page shows.
      return actions.getUserInfoError();
    },
  );

  /**
   * Not tied to the login as the other steps are: ending on the logged-out status could cut off
   * the very login that leads out of it.
   */
  private readonly authenticateUserEpic = respondTo(
    actions.authenticateUserInit,
    () => {
      // Where a registration or the dialog for foreign access is open, no login page is started.
      // The made-up result looks like a login that the user has left, so `finishLogin` needs no
      // case of its own for it.
      const isCovered = this.gatewaySetup.isRegistering || this.foreignAccess.isOpen;
      // A new attempt may begin without a change of the startup status, which would otherwise
      // reset the signal. The hint about the left login has to go while the attempt runs.
      this.isLoginLeft.set(false);
      return isCovered
        ? of({ success: true, message: LOGIN_LEFT })
        : this.communicationService.authenticateUser();
    },
    (result) => this.finishLogin(result),
    (error) => {
      log(LogLevel.FATAL, 'error from authenticateUser: ', error);
      this.errorNavigation.show();
      return actions.authenticateUserError();
    },
  );

  /**
   * The welcome dialog is part of this step: for a new user, the action that ends it waits until
   * the dialog's observable gives a value or completes. If nothing is emitted at all,
   * `defaultIfEmpty` still supplies a null, so that the finishing action is sent. A failure sends
   * the same action, so nobody downstream can tell the two apart except by the log.
   */
  private readonly validateUserCacheEpic = this.respondWhileLoggedIn(
    actions.validateUserCacheInit,
    () =>
      // However slow the phone is: the home of a former customer is not for the next one.
      this.userAccountService.validateCachedUserData().pipe(
        switchMap((isNew) => (isNew ? this.welcome.showWelcomeModal() : of(null))),
        defaultIfEmpty(null),
      ),
    () => actions.validateUserCacheFinished(),
    (error) => {
      log(LogLevel.ERROR, 'Could not validate user cache.', error);
      return actions.validateUserCacheFinished();
    },
  );

  /**
   * A failure here opens no error page, unlike one in `getUserInfoEpic`: it is logged and becomes
   * an action that does not carry the error. The steps for push, user device and gateway location
   * follow the same pattern.
   */
  private readonly setupSelectedGatewayEpic = this.respondWhileLoggedIn(
    actions.setupSelectedGatewayInit,
    () => this.gatewaySetup.setupSelectedGateway(),
    actions.setupSelectedGatewayFinished,
    (error) => {
      log(LogLevel.ERROR, 'Could not setup seleceted gateway.', error);
      return actions.setupSelectedGatewayError();
    },
  );

  private readonly getPushTokenEpic = this.respondWhileLoggedIn(
    actions.getPushTokenInit,
    () => this.push.startPushInitialization(),
    actions.getPushTokenFinished,
    (error) => {
      log(LogLevel.ERROR, 'Could not get push token.', error);
      return actions.getPushTokenError();
    },
  );

  private readonly getUserDeviceEpic = this.respondWhileLoggedIn(
    actions.getUserDeviceInit,
    () => this.userDevice.initializeUserDeviceLocal(),
    actions.getUserDeviceFinished,
    (error) => {
      log(LogLevel.WARNING, 'Could not get user device.', error);
      return actions.getUserDeviceError();
    },
  );

  private readonly setupUserDeviceEpic = this.respondWhileLoggedIn(
    actions.setupUserDeviceInit,
    () => this.userDevice.setupUserDevice(),
    actions.setupUserDeviceFinished,
    (error) => {
      log(LogLevel.WARNING, 'Could not setup user device.', error);
      // This error action takes a payload, unlike the others here: after a failed setup the device
      // is explicitly null.
      return actions.setupUserDeviceError({ device: null });
    },
  );

  /**
   * The payload of the action is sent on as the content of the request. An answer later than
   * `gatewayResponseTimeout` counts as an error, while an answer in time but without a full
   * location counts as empty.
   */
  private readonly getUserGatewayLocationEpic = this.respondWhileLoggedIn(
    actions.getUserGatewayLocationInit,
    ({ payload }) =>
      this.communicationService
        .requestContent<GatewayLocation>(createMessage(LOCATION_REQUEST, payload))
        .pipe(timeout(this.gatewayResponseTimeout)),
    ({ body }) => {
      const location = body.result;
      // Compared with null and not just for truth, because 0 is a valid coordinate: lat 0, lng 6.5
      // and a time zone are a full location. With lat 52, lng 13 and no time zone, or with no
      // result at all, the answer is empty.
      return location?.lat != null && location.lng != null && location.timeZone != null
        ? actions.getUserGatewayLocationFinished(location)
        : actions.getUserGatewayLocationEmpty();
    },
    (error) => {
      log(LogLevel.WARNING, 'Could not get user gateway location.', error);
      return actions.getUserGatewayLocationError();
    },
  );

  private readonly setupUserGatewayLocationEpic = this.respondWhileLoggedIn(
    actions.setupUserGatewayLocationInit,
    () => this.gatewayLocation.setupUserGatewayLocation(),
    actions.setupUserGatewayLocationFinished,
    (error) => {
      log(LogLevel.WARNING, 'Could not setup user gateway location.', error);
      return actions.setupUserGatewayLocationError();
    },
  );

  /**
   * Opens nothing itself but waits for the status that `eventsEpic` sets when ESTABLISHED arrives,
   * so it depends on that epic running. The time limit stands behind the filter, so other statuses
   * do not restart the clock. With a connection after 2000 ms it succeeds; with one after 3500 ms
   * it has already failed at 3000, though the status in the store is still updated.
   */
  private readonly getBackendConnectionEpic = this.respondWhileLoggedIn(
    actions.establishSocketConnectionInit,
    () =>
      this.store
        .select(({ app }) => app.websocketStatus)
        .pipe(
          filter((status) => status === WebsocketStatus.CONNECTED),
          timeout(SOCKET_TIMEOUT),
        ),
    () => actions.establishSocketConnectionSuccess(),
    (error) => {
      log(LogLevel.ERROR, 'Could not esatablish backend connection.', error);
      return actions.establishSocketConnectionFailure();
    },
  );

  /**
   * The result of the screen is not passed on, and a failure is not logged: both ends only tell
   * that the step is over.
   */
  private readonly showLocationRequestScreenEpic = this.respondWhileLoggedIn(
    actions.showLocationRequestScreenInit,
    () => this.locationPermission.showLocationRequestScreen(true),
    () => actions.showLocationRequestScreenFinished(null),
    () => actions.showLocationRequestScreenError(),
  );

  /** One by one: as one change, a loss and a new connection would look like nothing. */
  private readonly eventsEpic: Epic = () =>
    selectEventActions(this.communicationService, eventActions);

  private readonly lostLoginEpic: Epic = () =>
    this.communicationService.getHttpEventStream().pipe(
      filter((message) => message?.header.contentType === ConnectionEvent.HTTP_NOT_AUTHORIZED),
      // Whoever made the refused call deals with its failure first.
      delay(0),
      map(() => actions.resetLoginState(null)),
    );

  /**
   * A new epic has to be entered here as well. The list must stay below the fields it reads, since
   * further up they would still be undefined.
   */
  readonly epics = [
    this.getUserInfoEpic,
    this.authenticateUserEpic,
    this.validateUserCacheEpic,
    this.setupSelectedGatewayEpic,
    this.getPushTokenEpic,
    this.getUserDeviceEpic,
    this.setupUserDeviceEpic,
    this.getUserGatewayLocationEpic,
    this.setupUserGatewayLocationEpic,
    this.getBackendConnectionEpic,
    this.showLocationRequestScreenEpic,
    this.eventsEpic,
    this.lostLoginEpic,
  ];

  /**
   * The thrown failure rejects the promise, so an answer without a uuid takes the same way as a
   * rejected request: to `askAgain` first, then to the error branch of `getUserInfoEpic`.
   */
  private async getUser(): Promise<User> {
    const { content } = await this.communicationService.getRequest<User>(RestEndpoint.USER_CONTEXT);
    // Some networks answer everything with a page of their own, which is no answer.
    if (!content?.uuid) throw createFailure(HttpStatus.UNKNOWN, null);
    return content;
  }

  private finishLogin(result: LoginResult): Action {
    log(LogLevel.VERBOSE, 'authenticate user response: ', result);
    if (!result.success) {
      log(LogLevel.FATAL, 'authenticateUser not successful', result);
      this.errorNavigation.show(result.message);
      return actions.authenticateUserError();
    }
    // LOGIN_LEFT comes with `success: true`, so only the message tells it from a real login.
    // Without this check, a login that was left or covered would be reported as finished.
    if (result.message !== LOGIN_LEFT) return actions.authenticateUserFinished();
    this.isLoginLeft.set(true);
    return actions.authenticateUserCancel();
  }
}

function toSocketStatus(status: WebsocketStatus): Action {
  return actions.setSocketConnectionStatus(status);
}

function log(level: LogLevel, ...values: unknown[]): void {
  Logger.log(level, 'AppEpics', ...values);
}
