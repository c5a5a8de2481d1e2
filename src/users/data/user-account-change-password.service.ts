import { inject, Injectable } from '@angular/core';
import { withTimeout } from '@hb/base-ui/util';
import { CommunicationService, HttpStatus, RestEndpoint, takeContent } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';

export interface PasswordChange {
  readonly currentPassword: string;
  readonly newPassword: string;
}

/** Changes the password of the user who is logged in. */
@Injectable({ providedIn: 'root' })
export class UserAccountChangePasswordService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** Sent once: after a lost answer, the current password may be another one. */
  changePassword(body: PasswordChange): Promise<unknown> {
    const call = this.communicationService.putRequest(RestEndpoint.CHANGE_PASSWORD, body, {
      'Content-Type': 'application/json',
    });
    return withTimeout(call, this.longestWait).then(takeContent(HttpStatus.OK));
  }
}
