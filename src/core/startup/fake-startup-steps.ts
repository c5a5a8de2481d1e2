import type { AbstractType, Provider } from '@angular/core';
import { EMPTY, of, throwError } from 'rxjs';
import {
  FirmwareStep,
  GatewayLocationStep,
  GatewaySetupStep,
  GatewayStatusStep,
  LocationPermissionStep,
  PushStep,
  ThingTypeStep,
  UserDeviceStep,
  WelcomeStep,
} from './startup-steps';

/** For specs: a start on which nobody is asked anything. */
export function provideFakeStartupSteps(): Provider[] {
  return [
    provideFake(FirmwareStep, { manualFirmwareUpdateCheck: () => of(false) }),
    provideFake(GatewayLocationStep, { setupUserGatewayLocation: unavailable }),
    provideFake(GatewaySetupStep, {
      setupSelectedGateway: unavailable,
      setupUserWithGateway: () => undefined,
      isRegistering: false,
    }),
    provideFake(GatewayStatusStep, { initialize: () => undefined }),
    provideFake(LocationPermissionStep, {
      locationPermissionAlreadyGranted: async () => false,
      showLocationRequestScreen: () => of(undefined),
    }),
    provideFake(PushStep, {
      startPushInitialization: unavailable,
      receivePushMessage: () => EMPTY,
    }),
    provideFake(ThingTypeStep, { loadThingTypeInfos: () => undefined }),
    provideFake(UserDeviceStep, {
      initializeUserDeviceLocal: () => Promise.reject(new Error('not available')),
      setupUserDevice: () => of(null),
    }),
    provideFake(WelcomeStep, { showWelcomeModal: () => of(undefined) }),
  ];
}

const unavailable = () => throwError(() => new Error('not available'));

/** Each spec has its own, which it may change. */
function provideFake<T>(step: AbstractType<T>, fake: T): Provider {
  return { provide: step, useFactory: () => ({ ...fake }) };
}
