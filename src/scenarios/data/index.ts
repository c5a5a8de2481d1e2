export type { Scenario } from './scenario-action-creators';
export { scenariosReducer, type ScenariosState, selectScenarios } from './scenarios.reducer';
