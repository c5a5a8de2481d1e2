import { Observable } from 'rxjs';

/** How a login has ended, well or badly. */
export interface LoginResult {
  success: boolean;
  /** `LOGIN_LEFT` when the user left the login. That may count as a success, but is no login. */
  message: string;
}

export const LOGIN_LEFT = 'CANCEL';

export const LOGIN_SCOPE = 'home-administration offline_access';

/** How long after a login a refusal counts as one of the login itself. */
const TRIAL_MS = 60_000;

export abstract class AuthWrapper {
  private madeAt = -Infinity;

  /** Whether a login has just been made and has not opened the home yet. */
  get isNew(): boolean {
    return performance.now() - this.madeAt < TRIAL_MS;
  }

  set isNew(isNew: boolean) {
    this.madeAt = isNew ? performance.now() : -Infinity;
  }

  /** Starts a login. Brings one result, or none where the login takes the place of the whole page. */
  abstract authenticate(): Observable<LoginResult>;

  /** Logs a supporter in with the code that a customer gave them. Results as for `authenticate`. */
  abstract saveForeignAccessCode(code: string): Observable<LoginResult>;

  /** Forgets the login. Fails when it is still there. */
  abstract logout(): Promise<void>;
}

/** A value that nobody can guess. It comes back with the login that it was made for. */
export function createLoginState(): string {
  return crypto.getRandomValues(new Uint32Array(4)).join('-');
}
