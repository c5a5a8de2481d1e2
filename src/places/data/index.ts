export type { Place } from './place-action-creators';
export { placesReducer, type PlacesState, selectPlaces } from './places.reducer';
