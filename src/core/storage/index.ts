export { type Environment, ENVIRONMENT, localEnvironment } from './environment';
export { globals } from './global-settings';
