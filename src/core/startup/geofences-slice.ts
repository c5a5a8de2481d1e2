import { sliceSelector } from '../store/slices';
import type { LoadStatus } from '../store/statuses';

/** What the start reads of the geofences. They are absent until their domain brings them. */
interface Geofences {
  readonly status: LoadStatus;
  readonly map: ReadonlyMap<string, object>;
  readonly locationPermissionGiven: boolean;
}

export const selectGeofences = sliceSelector<Geofences | undefined>('geofences');
