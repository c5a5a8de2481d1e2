import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  FirmwareUpdateRegistry,
  MenuRegistryService,
  provideLazyComponents,
} from '@hb/core/registry';
import { FirmwareStep, GatewayStatusStep } from '@hb/core/startup';
import { LoadedFirmwareStep, LoadedGatewayStatusStep } from './status/status-steps';

/** The screens about the gateway, and the steps of the start that it needs. */
export function provideGateway(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: GatewayStatusStep, useExisting: LoadedGatewayStatusStep },
    { provide: FirmwareStep, useExisting: LoadedFirmwareStep },
    provideLazyComponents(FirmwareUpdateRegistry, {
      FirmwareUpdateIntroductionComponent: () =>
        import('./status/firmware-update/firmware-update-introduction.component'),
      FirmwareUpdateSuccessComponent: () =>
        import('./status/firmware-update/firmware-update-success.component'),
    }),
    provideLazyComponents(MenuRegistryService, {
      BackupOverviewComponent: () => import('./backup/backup-overview.component'),
      GatewayInformationComponent: () => import('./status/overview/gateway-information.component'),
    }),
  ]);
}
