import { inject, Injectable } from '@angular/core';
import { type Observable, timeout } from 'rxjs';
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
  changePassword(body: PasswordChange): Observable<unknown> {
    return this.communicationService
      .putRequest(RestEndpoint.CHANGE_PASSWORD, body, { 'Content-Type': 'application/json' })
      .pipe(timeout(this.longestWait), takeContent(HttpStatus.OK));
  }
}
