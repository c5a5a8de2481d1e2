export { provideGateway } from './provide-gateway';
