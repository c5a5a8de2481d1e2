import type { Observable } from 'rxjs';
import type { PushMessage } from '@hb/platform';
import type { GatewayLocation } from '../store/app-constants';
import type { UserDevice, UserGateway } from '../store/app-state';

/*
 * Steps of the start that belong to the domains. Each domain provides its own:
 * `{ provide: WelcomeStep, useExisting: WelcomeModalService }`. Without one of them, the app does not
 * start.
 *
 * When the login is lost, nobody waits for their answers any more: who shows a dialog then closes it.
 */

/** Greets a user who is new on this phone. */
export abstract class WelcomeStep {
  /** Emits or completes once the greeting is closed. */
  abstract showWelcomeModal(): Observable<unknown>;
}

export abstract class PushStep {
  /** Emits the push token, or fails where there is no push. */
  abstract startPushInitialization(): Observable<string>;

  /** Every message that arrives while the app runs. */
  abstract receivePushMessage(): Observable<PushMessage>;
}

/** This phone as a recipient of notifications. */
export abstract class UserDeviceStep {
  /** Brings the recipient that this phone is known as, or fails when it is none. */
  abstract initializeUserDeviceLocal(): Promise<UserDevice>;

  /** Lets the user make this phone a recipient; null when the user does not want to. */
  abstract setupUserDevice(): Observable<UserDevice | null>;
}

export abstract class GatewaySetupStep {
  /** Lets a user without a gateway add one, and emits it. */
  abstract setupSelectedGateway(): Observable<UserGateway>;

  /** Lets someone without a login register with a new gateway. */
  abstract setupUserWithGateway(): void;

  /** Whether someone is doing so. A login follows by itself. */
  abstract readonly isRegistering: boolean;
}

export abstract class GatewayStatusStep {
  /** From now on a dialog covers the app whenever the gateway cannot be used. */
  abstract initialize(): void;
}

export abstract class GatewayLocationStep {
  /** Emits the location that the user chose, or fails when none was chosen. */
  abstract setupUserGatewayLocation(): Observable<GatewayLocation>;
}

export abstract class LocationPermissionStep {
  /** Resolves with what the phone allows, and leaves the answer in the geofences slice. */
  abstract locationPermissionAlreadyGranted(): Promise<boolean>;

  /** Emits once the user has answered. */
  abstract showLocationRequestScreen(isFirstLogin: boolean): Observable<unknown>;
}

export abstract class FirmwareStep {
  /** Offers an update of the gateway. False lets the start go on. */
  abstract manualFirmwareUpdateCheck(): Observable<boolean>;
}

export abstract class ThingTypeStep {
  /** Starts the loading of the catalogue of device types. */
  abstract loadThingTypeInfos(): void;
}

export abstract class GeofencingStep {
  /** Lets the phone watch these geofences, and no others, and report to the endpoint. */
  abstract setupGeofencing(
    endpoint: string,
    deviceUid: string,
    geofences: readonly unknown[],
  ): Promise<unknown>;
}
