import { ThingArrivalService } from './thing-arrival.service';
import { ThingBindingWaiterService } from './thing-binding-waiter.service';
import { ThingBindingService } from './thing-binding.service';
import { ThingRemovalService } from './thing-removal.service';
import { ThingRepositoryService } from './thing-repository.service';
import { ThingSearchService } from './thing-search.service';
import { ThingWizardActionService } from './thing-wizard-action.service';
import { ThingWizardService } from './thing-wizard.service';
import { WizardNoticeService } from './wizard-notice.service';

/**
 * The services of one open wizard, which provides them all: another open wizard hears nothing of its
 * actions, and late answers end with it.
 */
export const wizardServices = [
  ThingArrivalService,
  ThingBindingService,
  ThingBindingWaiterService,
  ThingRemovalService,
  ThingRepositoryService,
  ThingSearchService,
  ThingWizardActionService,
  ThingWizardService,
  WizardNoticeService,
];
