/*
 * Asks for the customer id, has the backend confirm it and opens the registration form with it.
 * The pattern is checked locally while the user types, and the button waits for a valid text. The
 * gateway's UUID is not used by the page itself but passed on, because the form requires it.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckedText, InputComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { GatewaySetupService, UserSelfRegistrationService } from '@hb/gateway/data';
import { SetupStepBase } from './setup-step-base';
import { UserSelfRegistrationFormComponent } from './user-self-registration-form.component';

/**
 * The registration form checks the same id and shows the same message, so its key is used here
 * too.
 */
const idInvalid = 'USER_SELF_REGISTRATION_FORM.VALIDATION.CUSTOMER_ID.INVALID';

/** Takes the customer id, which new customers have from their contract or from an SMS. */
@Component({
  selector: 'hb-user-setup-customer-id',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page
      illustration="receive_customer_id"
      heading="USER_SETUP_CUSTOMER_ID.TITLE"
      [description]="
        isSMSFlow()
          ? 'USER_SETUP_CUSTOMER_ID.DESCRIPTION_SMS'
          : 'USER_SETUP_CUSTOMER_ID.DESCRIPTION'
      "
      [notice]="notice()"
      [isBusy]="isBusy()"
    >
      <hbc-input
        size="hbc-input-large"
        isAutocapitalized="off"
        [maxLength]="30"
        [label]="'USER_SETUP_CUSTOMER_ID.INPUT.LABEL' | translate"
        [placeholder]="'USER_SETUP_CUSTOMER_ID.INPUT.PLACEHOLDER' | translate"
        [checkedText]="customerID"
      />
      <hb-step-button
        label="USER_SETUP_CUSTOMER_ID.BUTTON.LABEL"
        [isDisabled]="!customerID.valid()"
        (pressed)="checkCustomerID()"
      />
    </hb-step-page>
  `,
})
export class UserSetupCustomerIdComponent extends SetupStepBase {
  private readonly gatewaySetupService = inject(GatewaySetupService);
  private readonly userSelfRegistrationService = inject(UserSelfRegistrationService);

  readonly gatewayUUID = input.required<string>();
  /**
   * Changes just the description. The page that asks for a press of the gateway's button sets it
   * to true.
   */
  readonly isSMSFlow = input(false);

  override readonly navigationItem = titleBar(this, 'USER_SETUP_CUSTOMER_ID.HEADER');

  /**
   * The check has three results: true for a text that fits the pattern, false for an empty one,
   * and the message key for other texts. An empty field is thus invalid and keeps the button
   * disabled, but shows no complaint before the user has typed.
   */
  protected readonly customerID = new CheckedText(
    (text) =>
      this.userSelfRegistrationService.checkCustomerIDPattern(text) || (text !== '' && idInvalid),
    inject(ENVIRONMENT).globals.debounceRegistrationInputTimeMs,
  );

  protected override describeRefusal(): string {
    // `notice` asks for this after a refusal. Without an answer it shows its own text, which does
    // not doubt the number.
    return 'USER_SETUP_CUSTOMER_ID.ERROR_NOTICE';
  }

  protected checkCustomerID(): void {
    // Both values are read before the request starts, so the form gets the very id that was
    // confirmed, even if the field changes in the meantime.
    const gatewayUUID = this.gatewayUUID();
    const customerID = this.customerID.text();
    this.send(this.gatewaySetupService.validateCustomerID(customerID), () =>
      this.pushStep(UserSelfRegistrationFormComponent, { gatewayUUID, customerID }),
    );
  }
}
