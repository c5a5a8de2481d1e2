export { provideFakeHome } from './fake-home';
