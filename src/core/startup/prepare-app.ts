import { type EnvironmentProviders, inject, provideAppInitializer } from '@angular/core';
import { OrientationService } from '@hb/base-ui/components';
import { Logger } from '@hb/base-ui/util';
import { ENVIRONMENT } from '../storage/environment';
import { FileService } from '../storage/file.service';
import { StoreStarterService } from '../store/store-starter.service';
import { ColorModeService } from './color-mode.service';
import { localize } from './localize';

/** What every page of the app needs, whichever comes first. */
export function providePreparedApp(): EnvironmentProviders {
  return provideAppInitializer(() => {
    const { globals, logAsString, logLevelConsole, logToConsole } = inject(ENVIRONMENT);
    Logger.init(logToConsole, logLevelConsole, logAsString);
    inject(OrientationService).init(globals.maxSmartphoneWidth);
    inject(ColorModeService).initialize();
    localize();
    inject(FileService).startup();
    inject(StoreStarterService).initialize();
  });
}
