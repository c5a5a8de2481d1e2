import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import {
  addLoadCases,
  type LoadableState,
  type LoadActions,
  LoadStatus,
  sliceSelector,
} from '@hb/core/store';
import * as actions from './geofence-action-creators';
import type { Geofence, RefusedChange } from './geofence-action-creators';

export interface GeofencesState extends LoadableState<Geofence> {
  locationPermissionGiven: boolean;
  /** The last change that the gateway has refused, a new record each time. */
  refusedChange: RefusedChange | null;
}

export const selectGeofences = sliceSelector<GeofencesState>('geofences');

const initialState: GeofencesState = {
  status: LoadStatus.Uninitialized,
  map: new Map(),
  locationPermissionGiven: false,
  refusedChange: null,
};

export const geofenceLoadActions: LoadActions<Geofence> = {
  load: actions.getGeofencesInit,
  loaded: actions.getGeofencesFinished,
  failed: actions.getGeofencesError,
  interrupted: actions.getGeofencesInterrupted,
  readCache: actions.getCachedGeofencesInit,
  cacheRead: actions.getCachedGeofencesFinished,
};

const { changeGeofencePosition, changeGeofenceLabel, changeGeofenceRadius } = actions;

export const geofencesReducer = createReducer(initialState, (builder) =>
  addLoadCases<Geofence, GeofencesState>(builder, geofenceLoadActions)
    .addCase(actions.removeGeofenceFinished, ({ map }, { payload: uid }) => {
      map.delete(uid);
    })
    .addCase(actions.locationPermissionGiven, (state, { payload }) => {
      state.locationPermissionGiven = payload;
    })
    .addMatcher(
      isAnyOf(actions.createGeofenceFinished, actions.updateGeofence),
      ({ map }, { payload: geofence }) => {
        if (geofence.uid) map.set(geofence.uid, geofence);
      },
    )
    .addMatcher(
      isAnyOf(
        changeGeofencePosition.finished,
        changeGeofenceLabel.finished,
        changeGeofenceRadius.finished,
      ),
      ({ map }, { payload: change }) => {
        const geofence = map.get(change.uid);
        if (geofence) Object.assign(geofence, change);
      },
    )
    .addMatcher(
      isAnyOf(changeGeofencePosition.error, changeGeofenceLabel.error, changeGeofenceRadius.error),
      (state, { payload }) => {
        state.refusedChange = payload;
      },
    ),
);
