import { createAction, type EntryMap } from '@hb/core/store';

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

export const createPlace = createAction<{
  place: Pick<Place, 'label' | 'things'>;
  metaInfo?: unknown;
}>('CREATE_PLACE');
/** With the place that could not be made, or with what went wrong. */
export const createPlaceError = createAction<unknown>('CREATE_PLACE_ERROR');
export const addPlace = createAction<Place>('ADD_PLACE');
export const deletePlace = createAction<string>('DELETE_PLACE');
export const updateLabel = createAction<Pick<Place, 'uid' | 'label'>>('UPDATE_LABEL');
export const updateThings = createAction<Pick<Place, 'uid' | 'things'>>('UPDATE_THINGS');
