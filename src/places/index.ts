export { providePlaces } from './provide-places';
