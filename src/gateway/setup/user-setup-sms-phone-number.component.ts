/*
 * Takes a phone number and requests an SMS for the gateway, then opens the page that asks for a
 * press of the gateway's button. The field's pattern allows one leading plus sign, digits and
 * blanks, so '+49 170 1' fits and '0170-1' does not. The button needs a text as well as a valid
 * field. The inherited `send` reports progress and failures through `isBusy` and `notice`.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { InputComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { formatPhoneNumberText, GatewaySetupService } from '@hb/gateway/data';
import { SetupStepBase } from './setup-step-base';
import { UserSetupSmsTriggerGatewayComponent } from './user-setup-sms-trigger-gateway.component';

/** Asks where the SMS shall go by which new customers show that the gateway is theirs. */
@Component({
  selector: 'hb-user-setup-sms-phone-number',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page
      illustration="smartphone"
      heading="USER_SETUP_SMS_PHONE_NUMBER.TITLE"
      description="USER_SETUP_SMS_PHONE_NUMBER.DESCRIPTION"
      [notice]="notice()"
      [isBusy]="isBusy()"
    >
      <hbc-input
        #field
        size="hbc-input-large"
        type="tel"
        pattern="^\\+?[0-9 ]+$"
        [patternErrorMessage]="'USER_SETUP_SMS_PHONE_NUMBER.INPUT_PATTERN_NOTICE' | translate"
        [maxLength]="30"
        [label]="'USER_SETUP_SMS_PHONE_NUMBER.INPUT.LABEL' | translate"
        [placeholder]="'USER_SETUP_SMS_PHONE_NUMBER.INPUT.PLACEHOLDER' | translate"
        (textChange)="phoneNumberText.set($event)"
      />
      <hb-step-button
        label="USER_SETUP_SMS_PHONE_NUMBER.BUTTON.LABEL"
        [isDisabled]="!phoneNumberText() || !field.valid()"
        (pressed)="requestSms()"
      />
    </hb-step-page>
  `,
})
export class UserSetupSmsPhoneNumberComponent extends SetupStepBase {
  private readonly gatewaySetupService = inject(GatewaySetupService);

  readonly gatewayUUID = input.required<string>();

  override readonly navigationItem = titleBar(this, 'USER_SETUP_SMS_PHONE_NUMBER.HEADER');

  /**
   * Holds the text just as it was typed, not yet formatted.
   */
  protected readonly phoneNumberText = signal('');

  protected override describeRefusal(): string {
    // This is a translation key, which `notice` returns when the request is refused.
    return 'USER_SETUP_SMS_PHONE_NUMBER.ERROR';
  }

  protected requestSms(): void {
    const gatewayUUID = this.gatewayUUID();
    // The number is formatted when it is sent, so the text in the field does not change under the
    // user's hands.
    const phoneNumber = formatPhoneNumberText(this.phoneNumberText());
    // The next page opens after an answer and not after a failure. It needs the gateway alone, so
    // the phone number is not passed on.
    this.send(this.gatewaySetupService.requestSMSAuthByPhoneNumber(gatewayUUID, phoneNumber), () =>
      this.pushStep(UserSetupSmsTriggerGatewayComponent, { gatewayUUID }),
    );
  }
}
