import type { Provider } from '@angular/core';
import { isNativeShell } from '@hb/platform';
import { BrowserFileService } from './browser-file.service';
import { FileService } from './file.service';
import { NativeFileService } from './native-file.service';

export function provideFiles(): Provider {
  return {
    provide: FileService,
    useFactory: () => (isNativeShell() ? new NativeFileService() : new BrowserFileService()),
  };
}
