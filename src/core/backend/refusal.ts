import { type HttpResult, HttpStatus } from './http-result';
import type { Reply } from './message';

/** A server on the way says that the one behind it has given no answer. */
const silences: readonly number[] = [HttpStatus.BAD_GATEWAY, HttpStatus.GATEWAY_TIMEOUT];

/**
 * Nothing has happened: the request never left this phone, or the gateway's newest list shows that
 * it got lost.
 */
export class NotDoneError extends Error {}

/**
 * Whether the gateway or the backend has said no. All else leaves open what it has done: silence in
 * any form, a lost connection, an answer that cannot be read, or a login that is no longer accepted.
 */
export function isRefusal(error: unknown): boolean {
  // Some errors of the browser have a `code`, too.
  if (error instanceof Error) return false;
  const { status, code } = (error ?? {}) as Partial<Reply & HttpResult>;
  const answer = status ?? code;
  // Codes from UNKNOWN on are this app's own, for calls without a proper answer.
  if (typeof answer !== 'number' || answer >= HttpStatus.UNKNOWN) return false;
  return answer !== HttpStatus.UNAUTHORIZED && !silences.includes(answer);
}

/** Whether nothing has happened although nobody has said no. */
export function isNotDone(error: unknown): boolean {
  return error instanceof NotDoneError || (error as Partial<HttpResult> | null)?.isUnsent === true;
}

/** Whether a request may have been carried out although it has failed. */
export function mayHaveWorked(error: unknown): boolean {
  return !isRefusal(error) && !isNotDone(error);
}
