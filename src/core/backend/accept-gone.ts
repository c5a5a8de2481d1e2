import { type HttpResult, HttpStatus } from './http-result';

/**
 * For `.catch()` after a deletion: what is gone already counts as deleted, for the answer to an earlier
 * call may be lost.
 */
export function acceptGone(failure: Partial<HttpResult>): null {
  if (failure.code !== HttpStatus.NOT_FOUND) throw failure;
  return null;
}
