/*
 * Carries a serial number that is still being looked for to the next page of the setup. A user who
 * is logged in gets the gateway registered at once. A new customer has no login for that, so the
 * preconditions are requested first and decide the next page.
 */
import { Directive, inject, input } from '@angular/core';
import { from, switchMap } from 'rxjs';
import { GatewaySetupService, RegistrationPrecondition } from '@hb/gateway/data';
import { GatewayUserAssociationSuccessComponent } from './gateway-user-association-success.component';
import { SetupStepBase } from './setup-step-base';
import { UserSetupCustomerIdComponent } from './user-setup-customer-id.component';
import { UserSetupSmsPhoneNumberComponent } from './user-setup-sms-phone-number.component';

/** A page that learns the serial number of a gateway. */
@Directive()
export abstract class GatewayFindingBase extends SetupStepBase {
  protected readonly gatewaySetupService = inject(GatewaySetupService);

  /** False for a user who is logged in and only lacks the gateway. */
  readonly isUserRegistrationSetup = input(true);

  /** Who goes back before the number is known asks for nothing more. */
  protected goOnWith(serialNumber: Promise<string>): void {
    if (this.isUserRegistrationSetup()) this.validateGateway(serialNumber);
    else this.registerGateway(serialNumber);
  }

  private registerGateway(serialNumber: Promise<string>): void {
    // Search and call form one stream. A rejected serial number becomes its error just like a
    // failed call, and unsubscribing early means that `registerGateway` is never called.
    const registration = from(serialNumber).pipe(
      switchMap((serial) => this.gatewaySetupService.registerGateway(serial)),
    );
    this.send(registration, (gateway) =>
      this.pushStep(GatewayUserAssociationSuccessComponent, { gateway }),
    );
  }

  private validateGateway(serialNumber: Promise<string>): void {
    const preconditions = from(serialNumber).pipe(
      switchMap((serial) =>
        this.gatewaySetupService.requestGatewayRegistrationPreconditions(serial),
      ),
    );
    this.send(preconditions, ({ registrationPreconditions, uuid }) => {
      // The service lets only the two known preconditions through, so anything but
      // SMS_VERIFICATION is NO_PRECONDITIONS here and leads to the customer id. The uuid goes
      // along because the SMS request names the gateway by it, not by the serial number.
      const needsSms = registrationPreconditions === RegistrationPrecondition.SMS_VERIFICATION;
      const step = needsSms ? UserSetupSmsPhoneNumberComponent : UserSetupCustomerIdComponent;
      this.pushStep(step, { gatewayUUID: uuid });
    });
  }
}
