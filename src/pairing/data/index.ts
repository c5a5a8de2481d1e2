export {
  type Binding,
  BindingActions,
  BindingVariableName,
  selectBinding,
  selectThingRepository,
} from './binding.actions';
export { BindingErrorType, BindingType, type WaiterResult } from './binding-outcome';
export * from './media-types';
export { ThingBindingWaiterService } from './thing-binding-waiter.service';
export {
  type CustomRepositoryAnswer,
  ThingBindingService,
  type ThingTypePrerequisites,
} from './thing-binding.service';
export { readWizard } from './read-thing-repository';
export type { ThingCandidate } from './thing-candidate';
export { ThingRemovalService } from './thing-removal.service';
export { ThingRepositoryService } from './thing-repository.service';
export * from './thing-wizard-action';
export { ThingWizardActionService } from './thing-wizard-action.service';
export { ThingWizardService } from './thing-wizard.service';
export * from './wizard-document';
export { calculateMaxSteps } from './wizard-progress';
export { type WizardNotice, WizardNoticeService } from './wizard-notice.service';
export { WizardResources } from './wizard-resources';
export { wizardServices } from './wizard-services';
