import { type EnvironmentProviders, inject, makeEnvironmentProviders } from '@angular/core';
import { provideDomainSlice, provideEpics, provideSliceLoader } from '@hb/core/store';
import { GeofenceActions } from './geofence.actions';
import { geofencesReducer } from './geofences.reducer';

/** The geofences of the home in the store. */
export function provideUsersData(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideDomainSlice('geofences', geofencesReducer),
    provideEpics(GeofenceActions),
    provideSliceLoader(() => {
      const geofenceActions = inject(GeofenceActions);
      return {
        loadCached: () => geofenceActions.getCachedGeofences(),
        load: () => geofenceActions.getGeofences(),
      };
    }),
  ]);
}
