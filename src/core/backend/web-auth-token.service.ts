import { Injectable } from '@angular/core';

const TOKEN_KEY = 'LOCAL_WEB_AUTH_TOKEN';
/** The backend answers this with 401, and that leads to the login. */
const NO_TOKEN = 'invalid';

/** Keeps the login of the browser, where no native shell does it. */
@Injectable({ providedIn: 'root' })
export class WebAuthTokenService {
  /** As the authorization header carries it, its scheme in front. What no header can carry is none. */
  getToken(): string {
    const token = localStorage.getItem(TOKEN_KEY) ?? '';
    return /^[ -~]+$/.test(token) ? token : NO_TOKEN;
  }

  setToken(token: string): void {
    localStorage.setItem(TOKEN_KEY, token);
  }

  removeToken(): void {
    localStorage.removeItem(TOKEN_KEY);
  }
}
