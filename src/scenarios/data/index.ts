/* The home's scenarios: `selectScenarios` leads to them, `task-finding.ts` tells what they use. */
export {
  type GeofenceAssignment,
  GeofenceAssignmentService,
  type GeofenceBinding,
  GeofenceStateBehaviour,
} from './geofence-assignment.service';
export { provideScenariosData } from './provide-scenarios-data';
export type {
  Scenario,
  ScenarioTask,
  ScenarioTrigger,
  TaskConfiguration,
  TaskProperties,
} from './scenario';
export { addScenario } from './scenario-action-creators';
export { getScenarioLook, type ScenarioLook } from './scenario-look';
export { ScenarioRunService } from './scenario-run.service';
export { ScenarioStatus } from './scenario-status';
export { ScenarioUsageService } from './scenario-usage.service';
export { ScenarioActions } from './scenario.actions';
export { ScenarioService } from './scenario.service';
export { type ScenariosState, selectScenarios } from './scenarios.reducer';
export * from './task-finding';
