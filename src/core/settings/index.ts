export { AssetPath } from './asset-path';
export { type Environment, ENVIRONMENT, localEnvironment } from './environment';
export { TrustedOrigins } from './trusted-origins';
