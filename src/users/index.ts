export { provideUsers } from './provide-users';
