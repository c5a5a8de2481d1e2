import { inject, Injectable } from '@angular/core';
import { catchError, defer, type Observable, of, switchMap } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { RecipientRegistryService, ScreenOpener } from '@hb/core/registry';
import type { UserDevice } from '@hb/core/store';
import { UserDeviceService } from '@hb/users/data';

/** What the start does about this phone as a recipient of messages. */
@Injectable({ providedIn: 'root' })
export class UserDeviceWizardModalService {
  private readonly screenOpener = inject(ScreenOpener);
  private readonly userDeviceService = inject(UserDeviceService);

  initializeUserDeviceLocal(): Promise<UserDevice> {
    return this.userDeviceService.initializeUserDeviceLocal();
  }

  /** Emits null when the user does not want to, or when the other phones cannot be had. */
  setupUserDevice(): Observable<UserDevice | null> {
    return defer(() => this.userDeviceService.loadPhones()).pipe(
      switchMap((userDevices) =>
        this.screenOpener.ask<UserDevice | null>(
          RecipientRegistryService,
          'UserDeviceWizardModalComponent',
          (onFinishHandler) => ({ onFinishHandler, userDevices }),
        ),
      ),
      catchError((error: unknown) => {
        const text = 'Could not set up this phone as a recipient:';
        Logger.log(LogLevel.WARNING, 'UserDeviceWizardModalService', text, error);
        return of(null);
      }),
    );
  }
}
