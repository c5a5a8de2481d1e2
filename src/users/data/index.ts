export type { Geofence } from './geofence-action-creators';
export { geofencesReducer, type GeofencesState, selectGeofences } from './geofences.reducer';
