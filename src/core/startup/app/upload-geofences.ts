import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  catchError,
  combineLatest,
  debounceTime,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  type Observable,
  switchMap,
} from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isNativeShell } from '@hb/platform';
import { fillAddress } from '../../backend/fill-address';
import { ENVIRONMENT } from '../../settings/environment';
import { GatewayStatusService } from '../../store/gateway-status.service';
import { LoadStatus } from '../../store/statuses';
import { StoreService } from '../../store/store.service';
import { ErrorToastService } from '../../toasts/error-toast.service';
import { selectGeofences } from '../geofences-slice';
import { GeofencingStep } from '../startup-steps';

const QUIET_MS = 1000;

/**
 * Lets this phone watch the geofences of the home, anew after each change and once it may know where
 * it is. A browser watches none.
 */
export function uploadGeofences(): void {
  if (!isNativeShell()) return;
  const { endpoint } = inject(ENVIRONMENT).geofence;
  const errorToastService = inject(ErrorToastService);
  const gatewayStatusService = inject(GatewayStatusService);
  const geofencing = inject(GeofencingStep);
  const store = inject(StoreService);

  combineLatest([
    store.select(({ app }) => app.device?.uuid),
    store.select(({ app }) => app.selectedGateway?.uuid),
    selectUploadedMap(store),
    store
      .select((state) => selectGeofences(state)?.locationPermissionGiven)
      .pipe(filter((isGiven, index) => isGiven || index === 0)),
  ])
    .pipe(
      debounceTime(QUIET_MS),
      filter(() => gatewayStatusService.allStatusValid()),
      switchMap(([device, gateway, geofences]) => {
        // After another login, one comes after the other, and nothing of the former user counts.
        if (!device || !gateway || !geofences) return EMPTY;
        const address = fillAddress(endpoint, { GATEWAY_UUID: gateway });
        return defer(() =>
          geofencing.setupGeofencing(address, device, [...geofences.values()]),
        ).pipe(
          catchError((error: unknown) => {
            Logger.log(LogLevel.ERROR, 'UploadGeofences', 'error from setupGeofencing: ', error);
            errorToastService.show('APP.GEOFENCE_TRANSFER_ERROR');
            return EMPTY;
          }),
        );
      }),
      takeUntilDestroyed(),
    )
    .subscribe();
}

/**
 * The geofences as the gateway has told them. An empty map counts only after one that was not: then
 * the phone has something to forget.
 */
function selectUploadedMap(store: StoreService): Observable<ReadonlyMap<string, object> | null> {
  let hadGeofences = false;
  return store.select(selectGeofences).pipe(
    map((geofences) => {
      if (!geofences) return null;
      hadGeofences ||= geofences.map.size > 0;
      return hadGeofences && geofences.status === LoadStatus.FromGateway ? geofences.map : null;
    }),
    distinctUntilChanged(),
  );
}
