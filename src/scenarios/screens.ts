/* All screens of the scenarios come as one piece, so that no tap has to wait for code. */
export { ScenarioDashboardComponent } from './dashboard/scenario-dashboard.component';
export { ScenarioTemplateCustomComponent } from './page/scenario-template-custom.component';
export { ScenarioTaskRowComponent } from './tasks/scenario-task-row.component';
export * from './creation-screens';
