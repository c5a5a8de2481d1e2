export { PlaceColorSelectComponent } from './creation/place-color-select.component';
export { providePlaces } from './provide-places';
