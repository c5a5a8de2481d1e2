import type { Geofence } from './geofence-action-creators';

/** As lists name a place: "Zuhause (400m)". */
export function describeGeofence({ label, radius }: Geofence): string {
  return `${label} (${radius}m)`;
}
