import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { isOnline } from '@hb/platform';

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

  /** Whether the error page shows. Then no login may start, for it would lead to the same error. */
  shown = false;

  /**
   * The key chooses the page's texts: one of `UserErrorType`, or the message of a failed login.
   * Without a network that is what the page speaks of, whatever has failed.
   */
  show(errorKey?: string): void {
    this.shown = true;
    const key = isOnline() === false ? UserErrorType.NETWORK : errorKey;
    // The address stays, so that reloading the page starts the app and not the error again.
    void this.router.navigate(['/error', key ? { errorKey: key } : {}], {
      skipLocationChange: true,
    });
  }
}
