export * from './media-types';
export type { ThingCandidate } from './thing-candidate';
export * from './thing-wizard-action';
export { ThingWizardActionService } from './thing-wizard-action.service';
export * from './wizard-document';
export { WizardResources } from './wizard-resources';
