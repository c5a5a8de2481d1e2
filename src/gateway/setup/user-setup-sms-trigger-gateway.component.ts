/*
 * Tells the user to press the button of the gateway and then leads on to the customer id page. It
 * sends no request of its own, so it has neither a busy state nor a notice.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { SetupStepBase } from './setup-step-base';
import { UserSetupCustomerIdComponent } from './user-setup-customer-id.component';

/** Asks for a press of the gateway's button, after which the SMS comes. */
@Component({
  selector: 'hb-user-setup-sms-trigger-gateway',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      illustration="gateway_press"
      heading="USER_SETUP_SMS_TRIGGER_GATEWAY.TITLE"
      description="USER_SETUP_SMS_TRIGGER_GATEWAY.DESCRIPTION"
      [animationSize]="220"
    >
      <hb-step-button label="USER_SETUP_SMS_PHONE_NUMBER.BUTTON.LABEL" (pressed)="goOn()" />
    </hb-step-page>
  `,
})
export class UserSetupSmsTriggerGatewayComponent extends SetupStepBase {
  /**
   * Not shown on this page, but required by the next one.
   */
  readonly gatewayUUID = input.required<string>();

  override readonly navigationItem = titleBar(this, 'USER_SETUP_SMS_TRIGGER_GATEWAY.HEADER');

  protected goOn(): void {
    const gatewayUUID = this.gatewayUUID();
    // The flag makes the next page describe the id as one that comes by SMS.
    this.pushStep(UserSetupCustomerIdComponent, { gatewayUUID, isSMSFlow: true });
  }
}
