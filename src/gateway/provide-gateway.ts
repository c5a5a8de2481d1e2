/*
 * Connects the gateway screens with the rest of the app. The steps of the start are bound to
 * services of this area, and the screens are registered by name with functions that import them,
 * so their code is loaded only when such a function is called.
 */
import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  FirmwareUpdateRegistry,
  GatewaySetupRegistryService,
  MenuRegistryService,
  provideLazyComponents,
} from '@hb/core/registry';
import {
  FirmwareStep,
  GatewayLocationStep,
  GatewaySetupStep,
  GatewayStatusStep,
} from '@hb/core/startup';
import { UserGatewayLocationModalService } from './location/user-gateway-location-modal.service';
import { GatewaySetupModalService } from './setup/gateway-setup-modal.service';
import { LoadedFirmwareStep, LoadedGatewayStatusStep } from './status/status-steps';

/** The screens about the gateway, and the steps of the start that it needs. */
export function provideGateway(): EnvironmentProviders {
  // `useExisting` makes the token and the class share one instance. This matters for
  // `GatewaySetupModalService`, which keeps its running registration in a field: a second instance
  // would not know of it and could open the setup twice.
  return makeEnvironmentProviders([
    { provide: GatewayStatusStep, useExisting: LoadedGatewayStatusStep },
    { provide: FirmwareStep, useExisting: LoadedFirmwareStep },
    { provide: GatewayLocationStep, useExisting: UserGatewayLocationModalService },
    provideLazyComponents(FirmwareUpdateRegistry, {
      FirmwareUpdateIntroductionComponent: () =>
        import('./status/firmware-update/firmware-update-introduction.component'),
      FirmwareUpdateSuccessComponent: () =>
        import('./status/firmware-update/firmware-update-success.component'),
    }),
    { provide: GatewaySetupStep, useExisting: GatewaySetupModalService },
    provideLazyComponents(GatewaySetupRegistryService, {
      // The key must stay equal to the string that `GatewaySetupModalService` asks for.
      GatewaySetupModalComponent: () => import('./setup/gateway-setup-modal.component'),
    }),
    provideLazyComponents(MenuRegistryService, {
      BackupOverviewComponent: () => import('./backup/backup-overview.component'),
      GatewayInformationComponent: () => import('./status/overview/gateway-information.component'),
      UserGatewayLocationSetupComponent: () =>
        import('./location/user-gateway-location-setup.component'),
    }),
  ]);
}
