import { Read } from '@hb/base-ui/util';
import type { Geofence, GeofenceChange } from './geofence-action-creators';

/** In metres, as a new geofence has it. */
export const DEFAULT_RADIUS = 400;

/** For changes, which name only what is new. */
export const readGeofenceChange = Read.record<GeofenceChange>({
  uid: Read.text,
  label: Read.text,
  lat: Read.number,
  lng: Read.number,
  radius: Read.number,
});

/** Without a place on the map it is worth nothing. */
export const readGeofence: Read.Reader<Geofence> = (record, path) => {
  const geofence = readGeofenceChange(record, path);
  if (geofence?.lat === undefined || geofence.lng === undefined) return undefined;
  const { lat, lng, label = '', radius = DEFAULT_RADIUS } = geofence;
  return { ...geofence, lat, lng, label, radius };
};
