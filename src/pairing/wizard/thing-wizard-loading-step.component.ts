import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepPageComponent } from '@hb/core/navigation';
import { ThingWizardStepComponent } from './thing-wizard-step.component';

/** Is there until the wizard knows what it can offer. */
@Component({
  selector: 'hb-thing-wizard-loading-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepPageComponent],
  template: `<hb-step-page illustration="spinner-hamster" [animationSize]="280" />`,
})
export class ThingWizardLoadingStepComponent extends ThingWizardStepComponent {}
