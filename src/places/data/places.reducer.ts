import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import {
  addLoadCases,
  type LoadableState,
  type LoadActions,
  LoadStatus,
  sliceSelector,
} from '@hb/core/store';
import * as actions from './place-action-creators';
import type { ItemStatesOfPlace, NewPlace, Place, RefusedLabel } from './place-action-creators';
import { DEFAULT_PLACE } from './place-constants';

/** A requested room stands under "temp_" and its label until the gateway has given it a uid. */
export interface PlacesState extends LoadableState<Place> {
  /** The rooms to which things are on their way, by the uids of the things. */
  moves: Record<string, string>;
  /** The uids of rooms that the gateway has been asked to delete, until it answers. */
  removals: Record<string, true>;
  /** The last room that could not be made, for another try. */
  refusedPlace: NewPlace | null;
  /** The last changes that the gateway did not take, a new record each time. */
  refusedLabel: RefusedLabel | null;
  refusedItemStates: ItemStatesOfPlace | null;
}

export const selectPlaces = sliceSelector<PlacesState>('places');

const initialState: PlacesState = {
  status: LoadStatus.Uninitialized,
  map: new Map(),
  requestError: null,
  moves: {},
  removals: {},
  refusedPlace: null,
  refusedLabel: null,
  refusedItemStates: null,
};

export const placeLoadActions: LoadActions<Place> = {
  load: actions.getPlacesInit,
  loaded: actions.getPlacesAfter,
  failed: actions.getPlacesError,
  interrupted: actions.getPlacesInterrupted,
  readCache: actions.getCachedPlaces,
  cacheRead: actions.getCachedPlacesFinished,
};

export const placesReducer = createReducer(initialState, (builder) =>
  addLoadCases<Place, PlacesState>(builder, placeLoadActions)
    .addCase(actions.createPlace, (state, { payload: { place } }) => {
      const uid = temporaryUid(place);
      state.map.set(uid, { uid, label: place.label, things: [], pending: true });
      state.refusedPlace = null;
    })
    .addCase(actions.createPlaceError, (state, { payload: { place, metaInfo, mayCome } }) => {
      state.map.delete(temporaryUid(place));
      if (!mayCome) state.refusedPlace = { place, metaInfo };
    })
    .addCase(actions.createPlaceFinished, ({ map }, { payload: place }) => add(map, place))
    .addCase(actions.addPlace, ({ map }, { payload: place }) => add(map, place))
    .addCase(actions.removePlace, ({ removals }, { payload: uid }) => {
      removals[uid] = true;
    })
    .addCase(actions.deletePlace, ({ map }, { payload: uid }) => {
      map.delete(uid);
    })
    .addCase(actions.updateLabel, ({ map }, { payload: { uid, label } }) => {
      if (map.get(uid) && label?.trim()) map.get(uid)!.label = label;
    })
    .addCase(actions.updateThings, ({ map }, { payload: { uid, things } }) => {
      if (map.get(uid) && things) map.get(uid)!.things = things;
    })
    .addCase(actions.moveThing, ({ moves }, { payload: { thingUID, placeUID } }) => {
      moves[thingUID] = placeUID;
    })
    .addCase(actions.moveThingEnded, ({ moves }, { payload: { thingUID, placeUID } }) => {
      // Meanwhile the user may have chosen another room.
      if (moves[thingUID] === placeUID) delete moves[thingUID];
    })
    .addCase(actions.changeLabelError, (state, { payload }) => {
      state.refusedLabel = payload;
    })
    .addCase(actions.updateItemStatesOfPlaceError, (state, { payload }) => {
      state.refusedItemStates = payload;
    })
    .addMatcher(
      isAnyOf(actions.removePlaceFinished, actions.removePlaceError),
      ({ removals }, { payload: uid }) => {
        delete removals[uid];
      },
    ),
);

function add(map: Map<string, Place>, place: Place): void {
  if (!isPlaceUid(place.uid)) return;
  map.delete(temporaryUid(place));
  map.set(place.uid, place);
}

function temporaryUid({ label }: Pick<Place, 'label'>): string {
  return `temp_${label}`;
}

/** Whether the uid is that of a real room. The gateway does not know the default place. */
export function isPlaceUid(uid: string | undefined): boolean {
  return Boolean(uid) && uid !== DEFAULT_PLACE.uid;
}
