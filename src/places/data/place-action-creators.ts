import { createAction, type EntryMap } from '@hb/core/store';
import type { PlaceLook } from './place-meta-info.service';

export interface Place {
  readonly uid: string;
  readonly label: string;
  /** The uids of the things in the room. */
  readonly things: string[];
  /** True from the request for a new room until the gateway has made it. */
  readonly pending?: boolean;
}

export const getPlacesInit = createAction<unknown>('GET_PLACES_INIT');
export const getPlacesAfter = createAction<EntryMap<Place>>('GET_PLACES_AFTER');
export const getPlacesError = createAction<string>('GET_PLACES_ERROR');
export const getPlacesInterrupted = createAction('GET_PLACES_INTERRUPTED');
export const getCachedPlaces = createAction('GET_CACHED_PLACES');
export const getCachedPlacesFinished = createAction<EntryMap<Place>>('GET_CACHED_PLACES_FINISHED');

export interface NewPlace {
  readonly place: Pick<Place, 'label' | 'things'>;
  readonly metaInfo?: PlaceLook | null;
}

/** Makes a room without its things. They are moved into it once it is there. */
export const createPlace = createAction<NewPlace>('CREATE_PLACE');
export const createPlaceFinished = createAction<Place>('CREATE_PLACE_FINISHED');
/** The room was not made, or if it may come late, is no longer waited for. */
export const createPlaceError = createAction<NewPlace & { readonly mayCome: boolean }>(
  'CREATE_PLACE_ERROR',
);
export const addPlace = createAction<Place>('ADD_PLACE');

export const removePlace = createAction<string>('REMOVE_PLACE');
export const removePlaceFinished = createAction<string>('REMOVE_PLACE_FINISHED');
export const removePlaceError = createAction<string>('REMOVE_PLACE_ERROR');
export const deletePlace = createAction<string>('DELETE_PLACE');

export type LabelChange = Pick<Place, 'uid' | 'label'>;
/** `isLost` tells a name that may never have arrived from one that the gateway does not want. */
export type RefusedLabel = LabelChange & { readonly isLost: boolean };

/** Comes with the name that the room had before. */
export const changeLabel = createAction<LabelChange & { readonly former: string }>('CHANGE_LABEL');
export const changeLabelError = createAction<RefusedLabel>('CHANGE_LABEL_ERROR');
export const updateLabel = createAction<LabelChange>('UPDATE_LABEL');

export interface ThingMove {
  readonly thingUID: string;
  readonly placeUID: string;
  /** How often the move was made before, because somebody else has undone it. */
  readonly repeats?: number;
}

/**
 * Where the thing is in the end: in the new room, at once or only after a silence of the gateway,
 * back in the old one, or unknown.
 */
export type MoveEnd = 'DONE' | 'LATE' | 'BACK' | 'UNKNOWN';

export const moveThing = createAction<ThingMove>('MOVE_THING');
export const moveThingEnded = createAction<ThingMove & { readonly end: MoveEnd }>(
  'MOVE_THING_ENDED',
);
export const updateThings = createAction<Pick<Place, 'uid' | 'things'>>('UPDATE_THINGS');

/** One value for all items of a category in a room, in the form of the items. */
export interface ItemStatesOfPlace {
  readonly uid: string;
  readonly category: string;
  readonly value: unknown;
}

export const updateItemStatesOfPlaceInit = createAction<ItemStatesOfPlace>(
  'UPDATE_ITEM_STATES_OF_PLACE_INIT',
);
export const updateItemStatesOfPlaceSuccess = createAction<ItemStatesOfPlace>(
  'UPDATE_ITEM_STATES_OF_PLACE_SUCCESS',
);
export const updateItemStatesOfPlaceError = createAction<ItemStatesOfPlace>(
  'UPDATE_ITEM_STATES_OF_PLACE_ERROR',
);
