import * as actions from './geofence-action-creators';
import { geofencesReducer } from './geofences.reducer';

it('follows a geofence, and makes no partial one', () => {
  const home = { uid: 'g1', label: 'Zuhause', lat: 1, lng: 2, radius: 100 };
  const { map } = [
    actions.createGeofenceFinished(home),
    actions.changeGeofencePosition.finished({ uid: 'g1', lat: 0, lng: 3 }),
    actions.changeGeofenceRadius.finished({ uid: 'g1', radius: 200 }),
    actions.changeGeofenceLabel.finished({ uid: 'g2', label: 'Büro' }),
    actions.getGeofencesError(''),
  ].reduce(geofencesReducer, undefined!);
  expect(Object.fromEntries(map)).toEqual({ g1: { ...home, lat: 0, lng: 3, radius: 200 } });
});
