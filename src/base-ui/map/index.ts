// Kept apart from `components/`, which is loaded with the first view.
export { MapComponent } from './map.component';
