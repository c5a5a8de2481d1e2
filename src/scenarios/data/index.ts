/* The home's scenarios: `selectScenarios` leads to them, `task-finding.ts` tells what they use. */
export { type GeofenceAssignment, GeofenceStateBehaviour } from './geofence-assignment';
export { GeofenceAssignmentService } from './geofence-assignment.service';
export { areScenariosEqual } from './open-scenario';
export { OpenScenarioService } from './open-scenario.service';
export { provideScenariosData } from './provide-scenarios-data';
export { findTask } from './same-task';
export {
  type MessageLink,
  type Scenario,
  type ScenarioAction,
  ScenarioDurationUnit,
  type ScenarioProperties,
  type ScenarioTask,
  type ScenarioTrigger,
  type TaskConfiguration,
  type TaskDuration,
  type TaskProperties,
} from './scenario';
export { addScenario, type TaskCreationConfig, type TaskDraft } from './scenario-action-creators';
export { getScenarioLook } from './scenario-look';
export { ScenarioRunService } from './scenario-run.service';
export { ScenarioStatus } from './scenario-status';
export { ScenarioSavingService } from './scenario-saving.service';
export { type NamedTaskType, ScenarioTaskTextService } from './scenario-task-text.service';
export { ScenarioUsageService } from './scenario-usage.service';
export { ScenarioActions } from './scenario.actions';
export { ScenarioService } from './scenario.service';
export { selectScenarios } from './scenarios.reducer';
export * from './task-finding';
export * from './task-operations';
export * from './task-types';
export {
  createTaskCreationConfig,
  type ScenarioTemplate,
  type ScenarioTemplateComponent,
  type ScenarioTemplateSection,
  type TaskCreationProcess,
} from './scenario-template';
export { getScenarioTemplate, scenarioTemplates } from './scenario-templates';
