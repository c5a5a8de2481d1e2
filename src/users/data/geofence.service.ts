import { Injectable } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isAndroid, nativeLib } from '@hb/platform';
import type { Geofence } from './geofence-action-creators';

/** Lets the phone watch the geofences of the home. */
@Injectable({ providedIn: 'root' })
export class GeofenceService {
  /**
   * Without the permission, an Android phone watches nothing. That is the choice of its user and no
   * failure: the geofences are handed over once the permission is there.
   */
  async setupGeofencing(
    endpoint: string,
    deviceUid: string,
    geofences: readonly Geofence[],
  ): Promise<unknown> {
    if (isAndroid()) {
      try {
        await nativeLib.getLocationPermissionStatus();
      } catch {
        Logger.log(LogLevel.INFO, 'GeofenceService', 'No location permission granted');
        return undefined;
      }
    }
    return nativeLib.setupGeofencing(endpoint, deviceUid, geofences);
  }
}
