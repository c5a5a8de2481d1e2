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
import { filterDefined, Logger, LogLevel } from '@hb/base-ui/util';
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
    store.select(({ app }) => app.device?.uuid).pipe(filterDefined()),
    store.select(({ app }) => app.selectedGateway?.uuid).pipe(filterDefined()),
    selectUploadedMap(store),
    store
      .select((state) => selectGeofences(state)?.locationPermissionGiven)
      .pipe(filter((isGiven, index) => isGiven || index === 0)),
  ])
    .pipe(
      filter(() => gatewayStatusService.allStatusValid()),
      debounceTime(QUIET_MS),
      switchMap(([device, gateway, geofences]) =>
        defer(() =>
          geofencing.setupGeofencing(fillAddress(endpoint, { GATEWAY_UUID: gateway }), device, [
            ...geofences.values(),
          ]),
        ).pipe(
          catchError((error: unknown) => {
            Logger.log(LogLevel.ERROR, 'AppComponent', 'error from setupGeofencing: ', error);
            errorToastService.show('APP.GEOFENCE_TRANSFER_ERROR');
            return EMPTY;
          }),
        ),
      ),
      takeUntilDestroyed(),
    )
    .subscribe();
}

/** An empty map counts only after one that was not: then the phone has something to forget. */
function selectUploadedMap(store: StoreService): Observable<ReadonlyMap<string, object>> {
  let hadGeofences = false;
  return store.select(selectGeofences).pipe(
    filterDefined(),
    filter((geofences) => {
      hadGeofences ||= geofences.map.size > 0;
      return hadGeofences && geofences.status === LoadStatus.FromGateway;
    }),
    map((geofences) => geofences.map),
    distinctUntilChanged(),
  );
}
