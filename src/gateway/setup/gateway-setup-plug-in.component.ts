/*
 * Shows new customers the first page of the setup and leads on to the scan when they press the
 * button.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { GatewaySetupScanInputComponent } from './gateway-setup-scan-input.component';
import { SetupStepBase } from './setup-step-base';

/** Where new customers begin. */
@Component({
  selector: 'hb-gateway-setup-plug-in',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      illustration="gateway_plug_in"
      heading="GATEWAY_SETUP_PLUG_IN.TITLE"
      description="GATEWAY_SETUP_PLUG_IN.DESCRIPTION"
      [animationSize]="220"
    >
      <hb-step-button label="GATEWAY_SETUP_PLUG_IN.BUTTON" (pressed)="scan()" />
    </hb-step-page>
  `,
})
export class GatewaySetupPlugInComponent extends SetupStepBase {
  override readonly navigationItem = titleBar(this, 'GATEWAY_SETUP_PLUG_IN.HEADER');

  /**
   * This page is the first in the navigation of the setup, so going back ends the registration.
   */
  override navigateBack(): void {
    this.endRegistration();
  }

  protected scan(): void {
    // No input is passed: the scan page's default of true fits, as only new customers come through
    // here.
    this.pushStep(GatewaySetupScanInputComponent);
  }
}
