export { PlaceColorSelectComponent } from './creation/place-color-select.component';
