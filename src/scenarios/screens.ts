/* All screens of the scenarios are loaded as one file, so that no later tap waits for code. */
export { ScenarioDashboardComponent } from './dashboard/scenario-dashboard.component';
export { ScenarioTemplateCustomComponent } from './page/scenario-template-custom.component';
export { ScenarioTaskRowComponent } from './tasks/scenario-task-row.component';
export { TaskEditorComponent } from './editors/task-editor.component';
export { ScenarioTaskSelectComponent } from './wizard/scenario-task-select.component';
export { ScenarioTaskThingComponent } from './wizard/scenario-task-thing.component';
export { ScenarioTaskUserDeviceComponent } from './wizard/scenario-task-user-device.component';
export { ScenarioTriggerKeyControlComponent } from './editors/key-editor.component';
export { ScenarioTriggerKeyModeComponent } from './editors/key-mode.component';
export { ScenarioActionMessageComponent } from './editors/message-editor.component';
export { ScenarioActionRecipientComponent } from './editors/recipients.component';
export { TemplateConditionStepComponent } from './steps/template-condition-step.component';
export { TemplateTaskStepComponent } from './steps/template-task-step.component';
