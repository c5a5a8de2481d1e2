import { Injectable } from '@angular/core';
import { filter, fromEvent, map, merge, type Observable } from 'rxjs';

const TOKEN_KEY = 'LOCAL_WEB_AUTH_TOKEN';
/** The backend answers this with 401, and that leads to the login. */
const NO_TOKEN = 'invalid';

/** Keeps the login of the browser, where no native shell does it. All tabs share it. */
@Injectable({ providedIn: 'root' })
export class WebAuthTokenService {
  /** What another tab stores later may be somebody else's, and opens nothing here. */
  private token = readToken();

  /** The login, or an empty text, when another tab has changed it. */
  readonly changeElsewhere$: Observable<string> = merge(
    fromEvent(window, 'storage'),
    // Back from the browser's memory, where a page hears of nothing.
    fromEvent(window, 'pageshow'),
  ).pipe(
    map(readToken),
    filter((token) => token !== this.token),
  );

  /** As the authorization header carries it, its scheme in front. */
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

/** What no header can carry is none. */
function readToken(): string {
  const token = localStorage.getItem(TOKEN_KEY) ?? '';
  return /^[ -~]+$/.test(token) ? token : '';
}
