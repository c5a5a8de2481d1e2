import { createAction, type EntryMap } from '@hb/core/store';

/** A circle on the map of which phones tell when they enter or leave it. */
export interface Geofence {
  readonly uid: string;
  readonly label: string;
  readonly lat: number;
  readonly lng: number;
  /** In metres. */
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

export const removeGeofenceInit = createAction<string>('REMOVE_GEOFENCE_INIT');
export const removeGeofenceFinished = createAction<string>('REMOVE_GEOFENCE_FINISHED');
export const removeGeofenceError = createAction<unknown>('REMOVE_GEOFENCE_ERROR');

/** What is new of a geofence. */
export type GeofenceChange = Pick<Geofence, 'uid'> & Partial<Geofence>;

export const changeGeofencePosition = createChange('POSITION');
export const changeGeofenceLabel = createChange('LABEL');
export const changeGeofenceRadius = createChange('RADIUS');

export const locationPermissionGiven = createAction<boolean>('LOCATION_PERMISSION_GIVEN');

/** `isLost` tells a change that may never have arrived from one that the gateway does not want. */
export type RefusedChange = GeofenceChange & { readonly isLost: boolean };

/** A change that is asked for, made or refused. */
export type ChangeActions = ReturnType<typeof createChange>;

function createChange(aspect: string) {
  return {
    init: createAction<GeofenceChange>(`CHANGE_GEOFENCE_${aspect}_INIT`),
    finished: createAction<GeofenceChange>(`CHANGE_GEOFENCE_${aspect}_FINISHED`),
    error: createAction<RefusedChange>(`CHANGE_GEOFENCE_${aspect}_ERROR`),
  };
}
