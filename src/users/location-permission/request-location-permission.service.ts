import { inject, Injectable } from '@angular/core';
import { defer, type Observable, switchMap, tap } from 'rxjs';
import { ModalService } from '@hb/base-ui/overlays';
import { OutletModalComponent } from '@hb/controls';
import { StoreService } from '@hb/core/store';
import { nativeLib } from '@hb/platform';
import { locationPermissionGiven } from '@hb/users/data';

/** Whether the app may know where an Android phone is, as geofences need it. */
@Injectable({ providedIn: 'root' })
export class RequestLocationPermissionService {
  private readonly modalService = inject(ModalService);
  private readonly store = inject(StoreService);

  /** Leaves the answer in the geofences slice, too. */
  locationPermissionAlreadyGranted(): Promise<boolean> {
    return nativeLib.getLocationPermissionStatus().then(
      () => this.setPermission(true),
      () => this.setPermission(false),
    );
  }

  /** Emits the user's answer, which goes to the geofences slice, too. */
  showLocationRequestScreen(isFirstLogin: boolean): Observable<boolean> {
    return defer(() => import('./request-location-permission.component')).pipe(
      switchMap(({ RequestLocationPermissionComponent }) =>
        this.modalService.ask<boolean, OutletModalComponent>(
          OutletModalComponent,
          (onFinishHandler) => ({
            componentType: RequestLocationPermissionComponent,
            params: { isFirstLogin, onFinishHandler },
          }),
        ),
      ),
      tap((isGranted) => this.setPermission(isGranted)),
    );
  }

  private setPermission(isGranted: boolean): boolean {
    this.store.dispatch(locationPermissionGiven(isGranted));
    return isGranted;
  }
}
