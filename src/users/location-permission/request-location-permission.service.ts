import { inject, Injectable } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { ScreenOpener } from '@hb/core/registry';
import { nativeLib } from '@hb/platform';
import { GeofenceActions } from '@hb/users/data';

/** Whether the app may know where an Android phone is, as geofences need it. */
@Injectable({ providedIn: 'root' })
export class RequestLocationPermissionService {
  private readonly geofenceActions = inject(GeofenceActions);
  private readonly screenOpener = inject(ScreenOpener);

  /** Leaves the answer in the geofences slice, too. */
  locationPermissionAlreadyGranted(): Promise<boolean> {
    return nativeLib.getLocationPermissionStatus().then(
      () => this.setPermission(true),
      () => this.setPermission(false),
    );
  }

  /** Emits the user's answer, which goes to the geofences slice, too. */
  showLocationRequestScreen(isFirstLogin: boolean): Observable<boolean> {
    return this.screenOpener
      .askScreen<boolean>(
        () =>
          import('./request-location-permission.component').then(
            (m) => m.RequestLocationPermissionComponent,
          ),
        { isFirstLogin },
      )
      .pipe(tap((isGranted) => this.setPermission(isGranted)));
  }

  private setPermission(isGranted: boolean): boolean {
    this.geofenceActions.setLocationPermissionStatus(isGranted);
    return isGranted;
  }
}
