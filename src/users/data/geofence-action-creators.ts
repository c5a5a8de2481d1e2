import { createAction, type EntryMap } from '@hb/core/store';

export interface Geofence {
  readonly uid: string;
  readonly label?: string;
  readonly lat: number;
  readonly lng: number;
  readonly radius: number;
}

export const getGeofencesInit = createAction<unknown>('GET_GEOFENCES_INIT');
export const getGeofencesFinished = createAction<EntryMap<Geofence>>('GET_GEOFENCES_FINISHED');
export const getGeofencesError = createAction<string>('GET_GEOFENCES_ERROR');
export const getGeofencesInterrupted = createAction('GET_GEOFENCES_INTERRUPTED');
export const getCachedGeofencesInit = createAction('GET_CACHED_GEOFENCES_INIT');
export const getCachedGeofencesFinished = createAction<EntryMap<Geofence>>(
  'GET_CACHED_GEOFENCES_FINISHED',
);

export const createGeofenceFinished = createAction<Geofence>('CREATE_GEOFENCE_FINISHED');
export const updateGeofence = createAction<Geofence>('UPDATE_GEOFENCE');
export const removeGeofenceFinished = createAction<string>('REMOVE_GEOFENCE_FINISHED');
export const changeGeofencePositionFinished = createAction<Pick<Geofence, 'uid' | 'lat' | 'lng'>>(
  'CHANGE_GEOFENCE_POSITION_FINISHED',
);
export const changeGeofenceLabelFinished = createAction<Pick<Geofence, 'uid' | 'label'>>(
  'CHANGE_GEOFENCE_LABEL_FINISHED',
);
export const changeGeofenceRadiusFinished = createAction<Pick<Geofence, 'uid' | 'radius'>>(
  'CHANGE_GEOFENCE_RADIUS_FINISHED',
);
export const locationPermissionGiven = createAction<boolean>('LOCATION_PERMISSION_GIVEN');
