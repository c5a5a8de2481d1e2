export { provideScenarios } from './provide-scenarios';
