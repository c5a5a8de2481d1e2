/*
 * Checks whether a typed text has the form of a customer id, and sends the request that makes the
 * account. The check is local and needs no backend, while the request has the same time limit as
 * those of the gateway setup.
 */
import { inject, Injectable } from '@angular/core';
import { withTimeout } from '@hb/base-ui/util';
import { CommunicationService, HttpStatus, RestEndpoint, takeContent } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';

export interface NewUser {
  readonly customerId: string;
  /** The customer's e-mail address. */
  readonly username: string;
  readonly brandRefId: string;
  readonly firstname: string;
  readonly lastname: string;
  readonly password: string;
  readonly gatewayUUID: string;
}

/** Makes an account for a new customer, who has no login yet. */
@Injectable({ providedIn: 'root' })
export class UserSelfRegistrationService {
  private readonly communicationService = inject(CommunicationService);
  private readonly environment = inject(ENVIRONMENT);

  readonly patternCustomerHB = this.environment.customerIdPattern;
  /** The form of customer ids in one edition of the product. */
  readonly patternCustomerVHB = 'HR-[0-9]{4}-[0-9A-Za-z]{6}';
  readonly patternVoucher = 'hearth-[0-9a-zA-Z]{4}-[0-9a-zA-Z]{4}';

  /**
   * Has to stand below the three pattern fields, which it reads while the object is built. The
   * group makes ^ and $ hold for the whole pattern: for 'a|b', '^a|b$' would also accept 'ax'.
   */
  private readonly patterns = [
    this.patternCustomerHB,
    this.patternCustomerVHB,
    this.patternVoucher,
  ].map((pattern) => new RegExp(`^(?:${pattern})$`));

  checkCustomerIDPattern(text: string): boolean {
    // Without the g flag `test` remembers no position, so the expressions can be used again.
    return this.patterns.some((pattern) => pattern.test(text));
  }

  registerNewUser(newUser: NewUser): Promise<unknown> {
    const header = { 'Content-Type': 'application/json' };
    const call = this.communicationService.postRequest(
      RestEndpoint.USERS,
      newUser,
      header,
      undefined,
      false,
    );
    const { gatewayResponseTimeout } = this.environment.globals;
    return withTimeout(call, gatewayResponseTimeout).then(takeContent(HttpStatus.CREATED));
  }
}
