import { LocationStrategy } from '@angular/common';
import {
  type EnvironmentProviders,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
} from '@angular/core';
import { OrientationService } from '@hb/base-ui/components';
import { Logger } from '@hb/base-ui/util';
import { isNativeShell } from '@hb/platform';
import { ENVIRONMENT } from '../settings/environment';
import { FileService } from '../storage/file.service';
import { BrowserHistoryService, StartAddressStrategy } from './browser-history.service';
import { ColorModeService } from './color-mode.service';
import { localize } from './localize';
import { StoreStarterService } from './store-starter.service';

/** What every page of the app needs, whichever comes first. */
export function providePreparedApp(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: LocationStrategy, useClass: StartAddressStrategy },
    provideAppInitializer(prepareApp),
  ]);
}

function prepareApp(): void {
  const { globals, logAsString, logLevelConsole, logToConsole } = inject(ENVIRONMENT);
  Logger.init(logToConsole, logLevelConsole, logAsString);
  inject(OrientationService).init(globals.maxSmartphoneWidth);
  inject(ColorModeService).initialize();
  localize();
  if (!isNativeShell()) inject(BrowserHistoryService);
  inject(FileService).startup();
  inject(StoreStarterService).initialize();
}
