import { Injectable } from '@angular/core';
import { type Observable, of, throwError } from 'rxjs';
import type { GatewayLocation } from '../store/app-constants';
import type { UserDevice, UserGateway } from '../store/app-state';

/*
 * Steps of the start that belong to the domains. Each answers with the simplest honest result until
 * its domain provides the real one in app.config.ts:
 * `{ provide: WelcomeStep, useExisting: WelcomeModalService }`.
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
  /** Finds out what the phone allows, and leaves the answer in the geofences slice. */
  locationPermissionAlreadyGranted(): Promise<unknown> {
    return Promise.resolve();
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
