/*
 * Runs the app's start as a state machine whose state lives in the store. `initialize` subscribes
 * to `app.startupStatus`, `takeStep` looks up each value in `steps`, and the step calls an action,
 * a service or `setStatus`; the status that results comes back through the same subscription. The
 * flag `loggedOut` sits in front of the table and blocks whatever arrives between a lost login and
 * the next one. Most steps after the connection to the backend run through `onceUsable`, which
 * holds them until the gateway is usable and drops them on a logout.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, take, takeUntil } from 'rxjs';
import { Logger, LogLevel, withTimeout } from '@hb/base-ui/util';
import { isAndroid, isNativeShell, nativeLib } from '@hb/platform';
import { CommunicationService } from '../backend/communication.service';
import { ErrorNavigation, UserErrorType } from '../exits/error-navigation';
import { ChangelogService } from '../first-run/changelog/changelog.service';
import { UserDataPolicyModalService } from '../first-run/user-data-policy/user-data-policy-modal.service';
import { WalkthroughIntroductionModalService } from '../first-run/walkthrough/walkthrough-introduction-modal.service';
import { AppActions } from '../store/app.actions';
import { GatewayStatusService } from '../store/gateway-status.service';
import { UserRole } from '../store/permissions';
import { StartupStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { UserPermissionService } from '../store/user-permission.service';
import {
  FirmwareStep,
  GatewayStatusStep,
  LocationPermissionStep,
  ThingTypeStep,
} from './startup-steps';

const TAG = 'StartupService';
/**
 * In ms. A permission check that has not answered by then counts as a no.
 */
const PERMISSION_TIMEOUT = 1000;

/**
 * Leads the app from the login to a usable gateway. Each status of the start has one step, whose
 * outcome is the next status.
 */
@Injectable({ providedIn: 'root' })
export class StartupService {
  private readonly appActions = inject(AppActions);
  private readonly changelogService = inject(ChangelogService);
  private readonly communicationService = inject(CommunicationService);
  private readonly errorNavigation = inject(ErrorNavigation);
  private readonly firmware = inject(FirmwareStep);
  private readonly gatewayStatus = inject(GatewayStatusStep);
  private readonly gatewayStatusService = inject(GatewayStatusService);
  private readonly locationPermission = inject(LocationPermissionStep);
  private readonly store = inject(StoreService);
  private readonly thingTypes = inject(ThingTypeStep);
  private readonly userDataPolicy = inject(UserDataPolicyModalService);
  private readonly userPermissionService = inject(UserPermissionService);
  private readonly walkthrough = inject(WalkthroughIntroductionModalService);

  /**
   * Field initializers run from top to bottom, so this has to stay below `store`, and `lostLogin$`
   * below this.
   */
  private readonly status$ = this.store.select(({ app }) => app.startupStatus);
  private readonly lostLogin$ = this.status$.pipe(
    filter((status) => status === StartupStatus.LOGGED_OUT),
  );
  private isStarted = false;
  /** While the login is lost, late answers belong to the old one: only a new login counts. */
  private loggedOut = false;

  /** Whether there is a home to show. Emits true for each gateway that is selected. */
  readonly isHomeOpen$ = new BehaviorSubject(false);

  /**
   * The `Record` type makes the compiler demand an entry for each status, so a new status does not
   * build until its step is decided here.
   */
  private readonly steps: Record<StartupStatus, () => void> = {
    LOGGED_OUT: () => {
      this.closeHome();
      this.appActions.authenticateUser();
    },
    // The flag falls before the request goes out, or `takeStep` would drop the statuses that
    // follow from it.
    LOGGED_IN: () => {
      this.loggedOut = false;
      this.appActions.getUserInfo();
    },
    USER_DATA_FAILED: () => this.appActions.resetLoginState(),
    USER_DATA_RECEIVED: () => this.checkTransparencyTracking(),
    // Only the browser gets here through `checkTransparencyTracking`. The native shell skips this
    // status and calls the same method directly.
    IOS_APP_TRANSPARENCY_ACCEPTED: () => this.handleUserDataPolicyNavigation(),
    IOS_APP_TRANSPARENCY_DECLINED: () =>
      this.errorNavigation.show(UserErrorType.IOS_APP_TRANSPARENCY),
    USER_DATA_POLICY_DECLINED: () => this.errorNavigation.show(UserErrorType.USER_DATA_POLICY),
    // The thing types load alongside. The check of the cache does not wait for them.
    USER_DATA_POLICY_ACCEPTED: () => {
      this.thingTypes.loadThingTypeInfos();
      this.appActions.validateUserCache();
    },
    LOCAL_CACHE_VALIDATION_DONE: () => this.appActions.setGateway(),
    NO_GATEWAY_ATTACHED: () => this.appActions.setupSelectedGateway(),
    // The home opens without waiting for the socket. The subject does not filter equal values, so
    // a change of gateway emits true again.
    GATEWAY_SELECTED: () => {
      this.appActions.establishSocketConnection();
      this.isHomeOpen$.next(true);
    },
    // The check has a status of its own, by which `checkFirmware` can later tell whether it is
    // still pending.
    BACKEND_CONNECTION_ESTABLISHED: () => this.setStatus(StartupStatus.FIRMWARE_UPDATE_CHECK),
    FIRMWARE_UPDATE_CHECK: () => this.checkFirmware(),
    FIRMWARE_UPDATE_CHECK_FINISHED: () => this.appActions.getPushToken(),
    PUSH_TOKEN_RECEIVED: () => this.appActions.getUserDevice(),
    // A missing push token does not stop the start: both outcomes go on with the user's device.
    NO_PUSH_TOKEN_RECEIVED: () => this.appActions.getUserDevice(),
    NO_USER_DEVICE: () => this.onceUsable(() => this.setupUserDevice()),
    USER_DEVICE_CREATED: () => this.onceUsable(() => this.prepareUserGatewayLocation()),
    NO_USER_DEVICE_CREATED: () => this.onceUsable(() => this.prepareUserGatewayLocation()),
    USER_DEVICE_AVAILABLE: () => this.appActions.getUserGatewayLocation(),
    NO_GATEWAY_LOCATION_FOUND: () =>
      this.onceUsable(() => this.appActions.setupUserGatewayLocation()),
    LOCATION_PERMISSION_SHOWN: () =>
      this.onceUsable(() => {
        // Asked for what it does: the answer lets the phone watch the geofences.
        void this.isLocationAllowed();
        this.appActions.getUserGatewayLocation();
      }),
    GATEWAY_LOCATION_SET: () => this.onceUsable(() => this.appActions.displayCustomMessage()),
    GATEWAY_LOCATION_FAILED: () => this.onceUsable(() => this.appActions.displayCustomMessage()),
    // Joins the normal path again once the gateway is usable, at the push token and so without the
    // firmware check.
    BACKEND_CONNECTION_FAILED: () => this.onceUsable(() => this.appActions.getPushToken()),
    CUSTOM_MESSAGE_FINISHED: () => this.onceUsable(() => this.handleWalkthroughNavigation()),
    DONE: () => undefined,
  };

  /** Later calls do nothing. */
  initialize(): void {
    // A second subscription would run each step twice.
    if (this.isStarted) return;
    this.isStarted = true;
    // Steps run only through the subscription below, so this is set up before the first of them.
    this.gatewayStatus.initialize();
    this.status$.subscribe((status) => this.takeStep(status));
  }

  /** Until the next login, nothing of the home shows or answers. */
  closeHome(): void {
    // The flag comes first: subscribers of `isHomeOpen$` run inside `next`, and a status they
    // cause must already meet the closed gate.
    this.loggedOut = true;
    this.isHomeOpen$.next(false);
    this.communicationService.disconnect();
  }

  private takeStep(status: StartupStatus): void {
    // For example, LOGGED_OUT raises the flag, a late USER_DATA_RECEIVED is logged and dropped,
    // then LOGGED_IN passes and lowers the flag. A repeated LOGGED_OUT is dropped too, so the
    // login is not asked for twice.
    if (this.loggedOut && status !== StartupStatus.LOGGED_IN) {
      const text = `first StartupStatus change after LOGGED_OUT must be LOGGED_IN => ignoring StartupStatus change of '${status}'`;
      Logger.log(LogLevel.WARNING, TAG, text);
      return;
    }
    Logger.log(LogLevel.INFO, TAG, `StartupStatus is ${status}`);
    this.steps[status]();
  }

  private setStatus(status: StartupStatus): void {
    this.appActions.setStartupStatus(status);
  }

  /** Runs the step once, as soon as the gateway is usable, but not after a logout meanwhile. */
  private onceUsable(step: () => void): void {
    // `take(1)` keeps the step from running again when the gateway drops out and returns.
    // `takeUntil` stands last, so a logout ends the whole wait and nothing of it carries over into
    // the next login.
    this.gatewayStatusService
      .onAllStatusValid(true)
      .pipe(take(1), takeUntil(this.lostLogin$))
      .subscribe(step);
  }

  private checkTransparencyTracking(): void {
    if (!isNativeShell()) {
      this.setStatus(StartupStatus.IOS_APP_TRANSPARENCY_ACCEPTED);
      return;
    }
    nativeLib.checkTransparencyState().then(
      (isAllowed) => {
        // Only an explicit false declines. An undefined answer goes on like a yes, and so does a
        // failed check below.
        if (isAllowed === false) this.setStatus(StartupStatus.IOS_APP_TRANSPARENCY_DECLINED);
        else this.handleUserDataPolicyNavigation();
      },
      (error) => {
        Logger.log(LogLevel.ERROR, TAG, 'no answer about the tracking: ', error);
        this.handleUserDataPolicyNavigation();
      },
    );
  }

  /**
   * When the policy has not been read, this only shows it and sets no status, so the start rests
   * here until another status is set.
   */
  private async handleUserDataPolicyNavigation(): Promise<void> {
    if (await this.userDataPolicy.checkUserDataPolicyRead()) {
      this.setStatus(StartupStatus.USER_DATA_POLICY_ACCEPTED);
    } else {
      this.userDataPolicy.showUserDataPolicy();
    }
  }

  private checkFirmware(): void {
    // Both a finished and a failed check end here. The status is read at the time of the answer,
    // so a late or second answer cannot throw a start that has moved on back to an earlier status.
    const goOn = () => {
      // A gateway that reports to be up to date has ended the check already.
      const { startupStatus } = this.store.getState().app;
      if (startupStatus === StartupStatus.FIRMWARE_UPDATE_CHECK) {
        this.setStatus(StartupStatus.FIRMWARE_UPDATE_CHECK_FINISHED);
      }
    };
    const check$ = this.firmware.manualFirmwareUpdateCheck().pipe(takeUntil(this.lostLogin$));
    check$.subscribe({
      // While an update runs, nothing is set and the status stays FIRMWARE_UPDATE_CHECK.
      next: (isUpdating) => !isUpdating && goOn(),
      // A failed check counts as no update, so that it cannot block the start.
      error: (error: unknown) => {
        Logger.log(LogLevel.ERROR, TAG, 'Could not check the firmware: ', error);
        goOn();
      },
    });
  }

  /** Messages and presence are for those who live there, not for those who come to repair something. */
  private setupUserDevice(): void {
    // The support role gets no user device and goes straight to the request that
    // USER_DEVICE_AVAILABLE would make.
    const isGuest = this.userPermissionService.currentUserRole() === UserRole.SUPPORT;
    if (isGuest) this.appActions.getUserGatewayLocation();
    else this.appActions.setupUserDevice();
  }

  /** The permission comes first: with it, the phone can suggest a location where there is none. */
  private async prepareUserGatewayLocation(): Promise<void> {
    // Off Android the check is not even made. On Android a no, an error or a timeout leads to the
    // request screen, and LOCATION_PERMISSION_SHOWN then asks for the location whatever the answer
    // was.
    if (isAndroid() && !(await this.isLocationAllowed())) {
      this.appActions.showLocationRequestScreen();
    } else {
      this.appActions.getUserGatewayLocation();
    }
  }

  private async isLocationAllowed(): Promise<boolean> {
    try {
      const check = this.locationPermission.locationPermissionAlreadyGranted();
      // The `await` matters: without it, a rejection would leave the method past the `catch`
      // instead of becoming false.
      return await withTimeout(check, PERMISSION_TIMEOUT, 'no answer');
    } catch (error) {
      Logger.log(LogLevel.ERROR, TAG, 'error from requestLocationPermissionService: ', error);
      return false;
    }
  }

  /** The start ends here. It does not wait until the user has closed what this shows. */
  private handleWalkthroughNavigation(): void {
    // Three outcomes: true may open the changelog, false shows the introduction, and undefined
    // shows nothing. The callback runs after the current code at the earliest, so DONE is set
    // before either of them opens.
    void this.walkthrough.checkWalkthroughIntroductionRead().then((isRead) => {
      if (isRead) void this.changelogService.openChangelogModalIfNewChanges();
      else if (isRead === false) this.walkthrough.showWalkthroughIntroduction();
    });
    this.setStatus(StartupStatus.DONE);
  }
}
