export { PlaceColorSelectComponent } from './creation/place-color-select.component';
export { injectPlacesInOrder } from './places-in-order';
