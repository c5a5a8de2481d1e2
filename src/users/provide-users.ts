/*
 * Ties the core's registries and start steps to what the users' area brings along. Whoever injects
 * one of the five step tokens gets a service from here, and the two registries learn how to load
 * components when they are needed. So the core can name the steps and components without importing
 * their code.
 */
import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  MenuRegistryService,
  provideLazyComponents,
  RecipientRegistryService,
} from '@hb/core/registry';
import {
  GeofencingStep,
  LocationPermissionStep,
  PushStep,
  UserDeviceStep,
  WelcomeStep,
} from '@hb/core/startup';
import { GeofenceService, PushService } from '@hb/users/data';
import { RequestLocationPermissionService } from './location-permission/request-location-permission.service';
import { UserDeviceWizardModalService } from './user-device/user-device-wizard-modal.service';
import { WelcomeModalService } from './welcome/welcome-modal.service';

/** The screens about people and their phones, and the steps of the start that need them. */
export function provideUsers(): EnvironmentProviders {
  // `useExisting` makes each token an alias: injecting PushStep and injecting PushService give the
  // same instance. With `useClass` there would be a second instance with a state of its own.
  return makeEnvironmentProviders([
    { provide: GeofencingStep, useExisting: GeofenceService },
    { provide: LocationPermissionStep, useExisting: RequestLocationPermissionService },
    { provide: PushStep, useExisting: PushService },
    { provide: UserDeviceStep, useExisting: UserDeviceWizardModalService },
    { provide: WelcomeStep, useExisting: WelcomeModalService },
    provideLazyComponents(MenuRegistryService, {
      // The import stands inside a function, so the module is fetched when that function is called
      // and not when the providers are set up.
      ForeignAccessMenuComponent: () => import('./foreign-access/foreign-access-menu.component'),
      GeofenceOverviewComponent: () => import('./geofence/geofence-overview.component'),
      UserAccountComponent: () => import('./account/user-account.component'),
      UserDeviceManagementComponent: () => import('./recipients/user-device-management.component'),
      UserMailManagementComponent: () => import('./recipients/user-mail-management.component'),
    }),
    provideLazyComponents(RecipientRegistryService, {
      UserDeviceWizardModalComponent: () =>
        import('./user-device/user-device-wizard-modal.component'),
    }),
  ]);
}
