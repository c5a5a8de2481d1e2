import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { addLoadCases, type LoadableState, LoadStatus, sliceSelector } from '@hb/core/store';
import * as actions from './geofence-action-creators';
import type { Geofence } from './geofence-action-creators';

export interface GeofencesState extends LoadableState<Geofence> {
  locationPermissionGiven: boolean;
}

export const selectGeofences = sliceSelector<GeofencesState>('geofences');

const initialState: GeofencesState = {
  status: LoadStatus.Uninitialized,
  map: new Map(),
  locationPermissionGiven: false,
};

export const geofencesReducer = createReducer(initialState, (builder) =>
  addLoadCases<Geofence, GeofencesState>(builder, {
    load: actions.getGeofencesInit,
    loaded: actions.getGeofencesFinished,
    failed: actions.getGeofencesError,
    interrupted: actions.getGeofencesInterrupted,
    readCache: actions.getCachedGeofencesInit,
    cacheRead: actions.getCachedGeofencesFinished,
  })
    .addCase(actions.removeGeofenceFinished, ({ map }, { payload: uid }) => {
      map.delete(uid);
    })
    .addCase(actions.changeGeofencePositionFinished, ({ map }, { payload: { uid, lat, lng } }) => {
      if (map.get(uid)) Object.assign(map.get(uid)!, { lat, lng });
    })
    .addCase(actions.changeGeofenceLabelFinished, ({ map }, { payload: { uid, label } }) => {
      if (map.get(uid)) map.get(uid)!.label = label;
    })
    .addCase(actions.changeGeofenceRadiusFinished, ({ map }, { payload: { uid, radius } }) => {
      if (map.get(uid)) map.get(uid)!.radius = radius;
    })
    .addCase(actions.locationPermissionGiven, (state, { payload }) => {
      state.locationPermissionGiven = payload;
    })
    .addMatcher(
      isAnyOf(actions.createGeofenceFinished, actions.updateGeofence),
      ({ map }, { payload: geofence }) => {
        if (geofence.uid) map.set(geofence.uid, geofence);
      },
    ),
);
