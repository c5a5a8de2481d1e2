import { inject } from '@angular/core';
import { from, Observable, tap } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { nativeLib } from '@hb/platform';
import { ENVIRONMENT } from '../settings/environment';
import {
  AuthWrapper,
  createLoginState,
  LOGIN_LEFT,
  LOGIN_SCOPE,
  LoginResult,
} from './auth-wrapper';

/** The native shell shows the login screens and keeps the tokens: the app never sees one. */
export class NativeAuthWrapper extends AuthWrapper {
  private readonly settings = inject(ENVIRONMENT).auth;

  authenticate(): Observable<LoginResult> {
    return toResult(
      nativeLib.authenticateOAuth({
        authorizationUrl: this.settings.authorizationUrl,
        accessTokenUrl: this.settings.accessTokenUrl,
        responseType: 'code',
        redirectUri: this.settings.redirectUriNative,
        clientId: this.settings.clientIdNative,
        clientSecret: this.settings.clientSecretNative,
        scope: LOGIN_SCOPE,
        state: createLoginState(),
        logoutUrl: this.settings.logoutUrl,
      }),
    ).pipe(tap(({ success, message }) => (this.isNew = success && message !== LOGIN_LEFT)));
  }

  saveForeignAccessCode(code: string): Observable<LoginResult> {
    return toResult(nativeLib.saveForeignAccessCode(code.trim()));
  }

  async logout(): Promise<void> {
    const answer = await nativeLib.logout();
    Logger.log(LogLevel.INFO, 'NativeAuthWrapper', 'native logout success: ', answer);
  }
}

function toResult(answer: Promise<unknown>): Observable<LoginResult> {
  return from(
    answer.then(
      (message) => ({ success: true, message: message as string }),
      (message) => ({ success: false, message: message as string }),
    ),
  );
}
