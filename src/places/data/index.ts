/*
 * The rooms of the home. `PlaceService` tells which room holds a thing and how the room looks, with
 * signals that change only when the answer does.
 */
export { addPlace, type Place } from './place-action-creators';
export {
  DEFAULT_PLACE,
  defaultRoomColor,
  fallbackRoomColorClass,
  type PlaceColor,
  PlaceColors,
  placeCreationDefaultColor,
  placeIllustrationIds,
} from './place-constants';
export { PlaceActions } from './place.actions';
export {
  type PlaceLook,
  type PlaceMetaInfo,
  PlaceMetaInfoService,
} from './place-meta-info.service';
export { PlaceService } from './place.service';
export { type PlacesState, selectPlaces } from './places.reducer';
export { providePlacesData } from './provide-places-data';
export { aggregateTemperatures } from './room-temperature';
export { groupAllThingsByPlace, groupThingsByPlace } from './things-by-place';
