import { Read } from '@hb/base-ui/util';
import type { Geofence, GeofenceChange } from './geofence-action-creators';

/** The radius of a new geofence, in metres. */
export const DEFAULT_RADIUS = 400;

/** Reads a change of a geofence, which names only the new values. */
export const readGeofenceChange = Read.record<GeofenceChange>({
  uid: Read.text,
  label: Read.text,
  lat: Read.number,
  lng: Read.number,
  radius: Read.number,
});

/** Reads a whole geofence. One without a place on the map is left out. */
export const readGeofence: Read.Reader<Geofence> = (record, path) => {
  const geofence = readGeofenceChange(record, path);
  if (geofence?.lat === undefined || geofence.lng === undefined) return undefined;
  const { lat, lng, label = '', radius = DEFAULT_RADIUS } = geofence;
  return { ...geofence, lat, lng, label, radius };
};
