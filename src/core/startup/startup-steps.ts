import { Injectable } from '@angular/core';
import { EMPTY, type Observable, of, throwError } from 'rxjs';
import type { PushMessage } from '@hb/platform';
import type { GatewayLocation } from '../store/app-constants';
import type { UserDevice, UserGateway } from '../store/app-state';

/*
 * Steps of the start that belong to the domains. Each answers with the simplest honest result until
 * its domain provides the real one in app.config.ts:
 * `{ provide: WelcomeStep, useExisting: WelcomeModalService }`.
 *
 * When the login is lost, nobody waits for their answers any more: who shows a dialog then closes it.
 */

function notAvailable(step: string): Observable<never> {
  return throwError(() => new Error(`${step} is not available`));
}

/** Greets a user who is new on this phone. */
@Injectable({ providedIn: 'root' })
export class WelcomeStep {
  /** Emits or completes once the greeting is closed. */
  showWelcomeModal(): Observable<unknown> {
    return of(undefined);
  }
}

@Injectable({ providedIn: 'root' })
export class PushStep {
  /** Emits the push token, or fails where there is no push. */
  startPushInitialization(): Observable<string> {
    return notAvailable('push');
  }

  /** Every message that arrives while the app runs. */
  receivePushMessage(): Observable<PushMessage> {
    return EMPTY;
  }
}

/** This phone as a recipient of notifications. */
@Injectable({ providedIn: 'root' })
export class UserDeviceStep {
  /** Emits the recipient that this phone is known as, or fails when it is none. */
  initializeUserDeviceLocal(): Observable<UserDevice> {
    return notAvailable('a stored recipient');
  }

  /** Lets the user make this phone a recipient; null when the user does not want to. */
  setupUserDevice(): Observable<UserDevice | null> {
    return of(null);
  }
}

@Injectable({ providedIn: 'root' })
export class GatewaySetupStep {
  /** Lets a user without a gateway add one, and emits it. */
  setupSelectedGateway(): Observable<UserGateway> {
    return notAvailable('gateway setup');
  }

  /** Lets someone without a login register with a new gateway. */
  setupUserWithGateway(): void {}
}

@Injectable({ providedIn: 'root' })
export class GatewayStatusStep {
  /** From now on a dialog covers the app whenever the gateway cannot be used. */
  initialize(): void {}
}

@Injectable({ providedIn: 'root' })
export class GatewayLocationStep {
  /** Emits the location that the user chose, or fails when none was chosen. */
  setupUserGatewayLocation(): Observable<GatewayLocation> {
    return notAvailable('location setup');
  }
}

@Injectable({ providedIn: 'root' })
export class LocationPermissionStep {
  /** Resolves with what the phone allows, and leaves the answer in the geofences slice. */
  locationPermissionAlreadyGranted(): Promise<boolean> {
    return Promise.resolve(false);
  }

  /** Emits once the user has answered. */
  showLocationRequestScreen(_isFirstLogin: boolean): Observable<unknown> {
    return of(undefined);
  }
}

@Injectable({ providedIn: 'root' })
export class FirmwareStep {
  /** Offers an update of the gateway. False lets the start go on. */
  manualFirmwareUpdateCheck(): Observable<boolean> {
    return of(false);
  }
}

@Injectable({ providedIn: 'root' })
export class ThingTypeStep {
  /** Starts the loading of the catalogue of device types. */
  loadThingTypeInfos(): void {}
}

@Injectable({ providedIn: 'root' })
export class GeofencingStep {
  /** Lets the phone watch these geofences, and no others, and report to the endpoint. */
  setupGeofencing(
    _endpoint: string,
    _deviceUid: string,
    _geofences: readonly unknown[],
  ): Promise<unknown> {
    return Promise.reject(new Error('geofencing is not available'));
  }
}
