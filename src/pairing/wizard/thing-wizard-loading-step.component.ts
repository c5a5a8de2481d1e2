import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepPageComponent } from '@hb/core/navigation';
import { ThingWizardStepComponent } from './thing-wizard-step.component';

/** Shows until the list of devices that can be added is loaded. */
@Component({
  selector: 'hb-thing-wizard-loading-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepPageComponent],
  template: `<hb-step-page illustration="spinner-hamster" [animationSize]="280" />`,
})
export class ThingWizardLoadingStepComponent extends ThingWizardStepComponent {}
