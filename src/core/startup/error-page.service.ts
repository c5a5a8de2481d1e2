import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';

/** Keys that the app itself gives. The login reports others, which choose texts in the same way. */
export enum UserErrorType {
  USER_SERVICE_SERVER_ERROR = 'USER_SERVICE_SERVER_ERROR',
  NETWORK = 'NETWORK',
  USER_DATA_POLICY = 'USER_DATA_POLICY',
  IOS_APP_TRANSPARENCY = 'IOS_APP_TRANSPARENCY',
}

/** Opens the page on which a start ends that cannot go on. Only a fresh start of the app leaves it. */
@Injectable({ providedIn: 'root' })
export class ErrorPageService {
  private readonly router = inject(Router);
  private opened = false;

  /** True from the call on, before the router is there: no login may start in between. */
  get isOpen(): boolean {
    return this.opened;
  }

  open(errorKey?: string): void {
    this.opened = true;
    // The address stays, so that reloading the page starts the app and not the error again.
    void this.router.navigate(['/error', errorKey ? { errorKey } : {}], {
      skipLocationChange: true,
    });
  }
}
