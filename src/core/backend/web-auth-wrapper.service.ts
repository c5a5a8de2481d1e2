import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NEVER, Observable } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ErrorNavigation } from '../startup/error-navigation';
import { ENVIRONMENT } from '../storage/environment';
import { AuthWrapper, createLoginState, LOGIN_SCOPE } from './auth-wrapper';
import { HttpMethod } from './http-result';
import { HttpWrapper } from './http-wrapper';
import { WebAuthTokenService } from './web-auth-token.service';

/** Kept for the tab while the login has the page. */
const STATE_KEY = 'LOGIN_STATE';
const REFUSED_KEY = 'LOGIN_REFUSED';
const NEW_KEY = 'LOGIN_NEW';

/** What the login service adds to the address at which the app starts again. */
export interface LoginReturn {
  code?: string;
  state?: string;
  error?: string;
}

/** In a browser the login takes the place of the app, which starts again with the token. */
@Injectable({ providedIn: 'root' })
export class WebAuthWrapperService extends AuthWrapper {
  private readonly settings = inject(ENVIRONMENT).auth;
  private readonly http = inject(HttpWrapper);
  private readonly tokenService = inject(WebAuthTokenService);
  private readonly errorNavigation = inject(ErrorNavigation);
  private readonly document = inject(DOCUMENT);
  private started = false;

  override isNew = takeFromSession(NEW_KEY) !== null;

  authenticate(): Observable<never> {
    if (!this.started) {
      this.started = true;
      void this.leaveForLogin();
    }
    return NEVER;
  }

  saveForeignAccessCode(code: string): Observable<never> {
    this.startWith(`ForeignAccess ${code.trim()}`);
    return NEVER;
  }

  async logout(): Promise<void> {
    this.tokenService.removeToken();
  }

  /** Turns the code that came back into a token. A second refusal in a row ends at the error page. */
  async finishLogin({ code, state, error }: LoginReturn): Promise<void> {
    const expectedState = takeFromSession(STATE_KEY);
    const refusedBefore = takeFromSession(REFUSED_KEY);
    if (error || !expectedState || state !== expectedState) {
      this.log(LogLevel.ERROR, 'login refused:', error ?? 'not the state of the latest login');
      if (refusedBefore) return this.errorNavigation.show();
      sessionStorage.setItem(REFUSED_KEY, 'true');
      this.authenticate();
      return;
    }
    try {
      const token = await this.exchange(code);
      sessionStorage.setItem(NEW_KEY, 'true');
      this.startWith(`Bearer ${token}`);
    } catch (failure) {
      this.log(LogLevel.ERROR, 'no token for the login:', failure);
      this.errorNavigation.show();
    }
  }

  private async leaveForLogin(): Promise<void> {
    const { authorizationUrl, clientIdWeb } = this.settings;
    const parameters = new URLSearchParams({
      client_id: clientIdWeb,
      response_type: 'code',
      scope: LOGIN_SCOPE,
    });
    const address = `${authorizationUrl}?${parameters}`;
    const state = createLoginState();
    sessionStorage.setItem(STATE_KEY, state);
    const loginAddress = `${address}&state=${state}`;
    try {
      await this.http.request({ method: HttpMethod.HEAD, url: loginAddress, authorize: false });
      // Replaced, so that the way back from the login does not end at a page that waits for it.
      this.document.location.replace(loginAddress);
    } catch (error) {
      const text = 'error in WebAuthWrapperService, could not load login url: ';
      this.log(LogLevel.FATAL, text + address, error);
      this.errorNavigation.show();
    }
  }

  private async exchange(code?: string): Promise<string> {
    const { content } = await this.http.request({
      method: HttpMethod.POST,
      url: this.settings.accessTokenUrl,
      authorize: false,
      payload: {
        grant_type: 'authorization_code',
        client_id: this.settings.clientIdWeb,
        client_secret: this.settings.clientSecretWeb,
        code,
        redirect_uri: this.settings.redirectUriWeb,
      },
    });
    const token = (content as { access_token?: string } | null)?.access_token;
    if (!token) throw new Error('the answer holds no token');
    return token;
  }

  /** A fresh start, so that no answer to a call with the former login throws the new one away. */
  private startWith(token: string): void {
    this.tokenService.setToken(token);
    this.document.location.replace(this.document.baseURI);
  }

  private log(level: LogLevel, ...values: unknown[]): void {
    Logger.log(level, 'WebAuthWrapperService', ...values);
  }
}

function takeFromSession(key: string): string | null {
  const value = sessionStorage.getItem(key);
  sessionStorage.removeItem(key);
  return value;
}
