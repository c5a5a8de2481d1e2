import { NumberUtils } from '@hb/base-ui/util';
import type { Geofence } from './geofence-action-creators';

/** As lists name a place: "Zuhause (400 m)". */
export function describeGeofence({ label, radius }: Pick<Geofence, 'label' | 'radius'>): string {
  return `${label} (${NumberUtils.formatWithUnit(radius, 'm')})`;
}
