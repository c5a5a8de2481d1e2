import {
  catchError,
  from,
  fromEvent,
  merge,
  mergeMap,
  NEVER,
  type Observable,
  startWith,
  switchMap,
  take,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { globals } from '../settings/global-settings';
import { type HttpResult, HttpStatus } from './http-result';

const PATIENCE = globals.gatewayResponseTimeout;

/**
 * Repeats a call that the start depends on, for single calls get lost: once when there is no
 * answer, and whenever the network comes back. The first answer counts, also a late one. Fails when
 * that is a refusal, or when there is none at all.
 */
export function askAgain<T>(call: () => Promise<T>): Observable<T> {
  return merge(
    fromEvent(window, 'online').pipe(
      startWith(null),
      mergeMap(() =>
        from(call()).pipe(
          catchError((failure: HttpResult) =>
            failure.code === HttpStatus.UNKNOWN ? NEVER : throwError(() => failure),
          ),
        ),
      ),
    ),
    timer(PATIENCE).pipe(switchMap(call)),
  ).pipe(timeout(2 * PATIENCE), take(1));
}
