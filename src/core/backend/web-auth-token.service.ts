import { Injectable } from '@angular/core';
import { filter, fromEvent, map, merge, type Observable } from 'rxjs';

const TOKEN_KEY = 'LOCAL_WEB_AUTH_TOKEN';
/** Stands in for a missing login: the backend answers it with 401, and that leads to the login. */
const NO_TOKEN = 'invalid';

/** Keeps the login of the browser, where no native shell does it. All tabs share it. */
@Injectable({ providedIn: 'root' })
export class WebAuthTokenService {
  /** Read once, for another tab may later store somebody else's login. */
  private token = readToken();

  /** The login, or an empty text, when another tab has changed it. */
  readonly changeElsewhere$: Observable<string> = merge(
    fromEvent(window, 'storage'),
    // The browser may bring back a frozen page, which has missed the event above.
    fromEvent(window, 'pageshow'),
  ).pipe(
    map(readToken),
    filter((token) => token !== this.token),
  );

  /** The login as the authorization header carries it, its scheme in front. */
  getToken(): string {
    return this.token || NO_TOKEN;
  }

  setToken(token: string): void {
    localStorage.setItem(TOKEN_KEY, token);
    this.token = readToken();
  }

  /** Goes on with the login that another tab has stored. */
  takeOver(token: string): void {
    this.token = token;
  }

  removeToken(): void {
    localStorage.removeItem(TOKEN_KEY);
    this.token = '';
  }
}

/** The stored login. One that no header can carry counts as none. */
function readToken(): string {
  const token = localStorage.getItem(TOKEN_KEY) ?? '';
  return /^[ -~]+$/.test(token) ? token : '';
}
