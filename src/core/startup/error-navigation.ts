import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';

/** Reasons that the app itself has for ending at the error page. */
export enum UserErrorType {
  USER_SERVICE_SERVER_ERROR = 'USER_SERVICE_SERVER_ERROR',
  NETWORK = 'NETWORK',
  USER_DATA_POLICY = 'USER_DATA_POLICY',
  IOS_APP_TRANSPARENCY = 'IOS_APP_TRANSPARENCY',
}

/** The only way to the error page. No way leads back from there. */
@Injectable({ providedIn: 'root' })
export class ErrorNavigation {
  private readonly router = inject(Router);

  /** From then on no login may start: it would lead to the same error again. */
  shown = false;

  /** The key chooses the page's texts: one of `UserErrorType`, or the message of a failed login. */
  show(errorKey?: string): void {
    this.shown = true;
    // The address stays, so that reloading the page starts the app and not the error again.
    void this.router.navigate(['/error', errorKey ? { errorKey } : {}], {
      skipLocationChange: true,
    });
  }
}
