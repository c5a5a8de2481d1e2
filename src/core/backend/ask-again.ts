import {
  catchError,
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
 * For calls that the start depends on, since single ones get lost. Without an answer it calls a
 * second time, and whenever the network comes back. The first answer counts, also a late one. It
 * fails with an answer that is a refusal, and when there is none at all.
 */
export function askAgain<T>(call: () => Observable<T>): Observable<T> {
  return merge(
    fromEvent(window, 'online').pipe(
      startWith(null),
      mergeMap(() =>
        call().pipe(
          catchError((failure: HttpResult) =>
            failure.code === HttpStatus.UNKNOWN ? NEVER : throwError(() => failure),
          ),
        ),
      ),
    ),
    timer(PATIENCE).pipe(switchMap(call)),
  ).pipe(timeout(2 * PATIENCE), take(1));
}
