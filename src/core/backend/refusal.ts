import { type HttpResult, HttpStatus } from './http-result';
import type { Reply } from './message';

/**
 * Whether the gateway or the backend has said no. All else leaves open what it has done: silence in
 * any form, a lost connection, an answer that cannot be read, or a login that is no longer accepted.
 */
export function isRefusal(error: unknown): boolean {
  const { status, code } = (error ?? {}) as Partial<Reply & HttpResult>;
  const answer = status ?? code;
  // Codes from UNKNOWN on are this app's own, for calls without a proper answer.
  const isAnswer = typeof answer === 'number' && answer < HttpStatus.UNKNOWN;
  return isAnswer && answer !== HttpStatus.UNAUTHORIZED;
}
