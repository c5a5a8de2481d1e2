import { catchError, of, type OperatorFunction } from 'rxjs';
import { type HttpResult, HttpStatus } from './http-result';

/**
 * For deletions: what is gone already counts as deleted, for the answer to an earlier call may be
 * lost.
 */
export function acceptGone<T>(): OperatorFunction<T, T | null> {
  return catchError((failure: Partial<HttpResult>) => {
    if (failure.code !== HttpStatus.NOT_FOUND) throw failure;
    return of(null);
  });
}
