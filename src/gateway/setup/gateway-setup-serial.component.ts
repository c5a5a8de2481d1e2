/*
 * Takes a typed serial number, hands it to the inherited `goOnWith` and words the notice for a
 * refusal. The template trims each change into `serialNumberInput`, and the button stays disabled
 * while that signal is empty, so an entry of blanks alone cannot be sent. When a request is
 * refused, `describeRefusal` joins a general sentence with a reason, which `findReason` picks from
 * the kind of setup or from the body of the answer.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { findText } from '@hb/base-ui/util';
import { InputComponent } from '@hb/controls';
import type { HttpErrorEntry, HttpResult } from '@hb/core/backend';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { GatewayFindingBase } from './gateway-finding-base';

/** Takes the serial number that is printed on the gateway. */
@Component({
  selector: 'hb-gateway-setup-serial',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page
      illustration="serial_number"
      heading="GATEWAY_SETUP_SERIAL.TITLE"
      description="GATEWAY_SETUP_SERIAL.DESCRIPTION"
      [notice]="notice()"
      [isBusy]="isBusy()"
    >
      <hbc-input
        size="hbc-input-large"
        type="tel"
        [maxLength]="30"
        [label]="'GATEWAY_SETUP_SERIAL.INPUT.LABEL' | translate"
        [placeholder]="'GATEWAY_SETUP_SERIAL.INPUT.PLACEHOLDER' | translate"
        (textChange)="serialNumberInput.set($event.trim())"
      />
      <hb-step-button
        label="GATEWAY_SETUP_SERIAL.BUTTON"
        [isDisabled]="!serialNumberInput()"
        (pressed)="checkSerialNumber()"
      />
    </hb-step-page>
  `,
})
export class GatewaySetupSerialComponent extends GatewayFindingBase {
  private readonly translateService = inject(TranslateService);

  override readonly navigationItem = titleBar(this, 'GATEWAY_SETUP_SERIAL.HEADER');

  protected readonly serialNumberInput = signal('');

  protected checkSerialNumber(): void {
    // The number is known at once, so it is wrapped in a resolved promise to fit `goOnWith`.
    this.goOnWith(Promise.resolve(this.serialNumberInput()));
  }

  protected override describeRefusal(): string {
    const notice = this.translateService.instant('GATEWAY_SETUP_SERIAL.ERROR_NOTICE');
    return `${notice}<br/>${this.findReason()}`;
  }

  private findReason(): string {
    // During a user registration the reason is fixed, and the body of the answer is not read.
    if (this.isUserRegistrationSetup()) {
      return this.translateService.instant('GATEWAY_SETUP_SERIAL.ERROR.TYPE_NOT_FOUND');
    }
    // The body may lack entries or a `messageKey`. The key then ends in `.undefined`, and where
    // `findText` has no text for a key, the UNKNOWN text takes its place.
    const { content } = this.failure() as Partial<HttpResult<Partial<HttpErrorEntry>[]>>;
    const key = `GATEWAY_SETUP_SERIAL.ERROR.${content?.[0]?.messageKey}`;
    return (
      findText(this.translateService, key) ??
      this.translateService.instant('GATEWAY_SETUP_SERIAL.ERROR.UNKNOWN')
    );
  }
}
