import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, from, NEVER, Observable, of, switchMap } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ErrorNavigation } from '../exits/error-navigation';
import { PageExit } from '../exits/page-exit';
import { ENVIRONMENT } from '../settings/environment';
import { askAgain } from './ask-again';
import { AuthWrapper, createLoginState, LOGIN_SCOPE, LoginResult } from './auth-wrapper';
import { toBackendAddress } from './backend-address';
import { HttpMethod, type HttpResult, HttpStatus } from './http-result';
import { HttpCall, HttpWrapper } from './http-wrapper';
import { RestEndpoint } from './rest-endpoint';
import { WebAuthTokenService } from './web-auth-token.service';

/** Keys in the storage of the tab, which lasts while the login page takes the place of the app. */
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
  private readonly backendUrl = inject(ENVIRONMENT).backendUrl;
  private readonly settings = inject(ENVIRONMENT).auth;
  private readonly http = inject(HttpWrapper);
  private readonly tokenService = inject(WebAuthTokenService);
  private readonly errorNavigation = inject(ErrorNavigation);
  private readonly pageExit = inject(PageExit);
  private started = false;

  constructor() {
    super();
    this.isNew = takeFromSession(NEW_KEY) !== null;
  }

  authenticate(): Observable<never> {
    if (!this.started) {
      this.started = true;
      void this.leaveForLogin();
    }
    return NEVER;
  }

  saveForeignAccessCode(code: string): Observable<LoginResult> {
    return from(this.enterWith(`ForeignAccess ${code.trim()}`)).pipe(
      switchMap(() => NEVER),
      catchError(() => of({ success: false, message: 'The code lets nobody in' })),
    );
  }

  async logout(): Promise<void> {
    this.tokenService.removeToken();
  }

  /** Turns the code that came back into a token. A second refusal in a row ends at the error page. */
  async finishLogin({ code, state, error }: LoginReturn): Promise<void> {
    const expectedState = takeFromSession(STATE_KEY);
    const refusedBefore = takeFromSession(REFUSED_KEY);
    const isOurs = !error && expectedState && state === expectedState;
    try {
      const token = isOurs ? await this.exchange(code) : null;
      if (token) {
        sessionStorage.setItem(NEW_KEY, 'true');
        this.startWith(`Bearer ${token}`);
        return;
      }
      this.log(LogLevel.ERROR, 'login refused:', error ?? 'not the latest login, or too old');
      if (refusedBefore) return this.errorNavigation.show();
      sessionStorage.setItem(REFUSED_KEY, 'true');
      this.authenticate();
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
    const loginAddress = `${address}&state=${state}`;
    try {
      sessionStorage.setItem(STATE_KEY, state);
      await this.call({ method: HttpMethod.HEAD, url: loginAddress, authorize: false });
      this.pageExit.leaveFor(loginAddress);
    } catch (error) {
      const text = 'error in WebAuthWrapperService, could not load login url: ';
      this.log(LogLevel.FATAL, text + address, error);
      this.errorNavigation.show();
    }
  }

  /** Null for a code that is no longer good, such as one whose token was lost on its way here. */
  private async exchange(code?: string): Promise<string | null> {
    try {
      const { content } = await this.call({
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
    } catch (failure) {
      if ((failure as HttpResult).code === HttpStatus.BAD_REQUEST) return null;
      throw failure;
    }
  }

  /** Tries the code first: with a wrong one, the app would start at the login of the customers. */
  private async enterWith(token: string): Promise<void> {
    await this.call({
      method: HttpMethod.GET,
      url: toBackendAddress(RestEndpoint.USER_CONTEXT, this.backendUrl),
      header: { Authorization: token },
      authorize: false,
    });
    this.startWith(token);
  }

  private call(call: HttpCall): Promise<HttpResult> {
    return firstValueFrom(askAgain(() => this.http.request(call)));
  }

  /** Starts the app anew, so that no late refusal of the former login throws the new one away. */
  private startWith(token: string): void {
    this.tokenService.setToken(token);
    this.pageExit.leaveFor();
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
