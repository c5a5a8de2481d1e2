import { catchError, EMPTY, from, ignoreElements, type MonoTypeOperatorFunction, tap } from 'rxjs';
import { NotDoneError } from './refusal';

/** The connection was lost before the answer came, and an answer never comes over another one. */
export class ConnectionLostError extends Error {}

/** For who waits for something else, too: the end of the connection ends a request without a word. */
export function endWithConnection<T>(): MonoTypeOperatorFunction<T> {
  return catchError((error: unknown) => {
    if (!(error instanceof ConnectionLostError)) throw error;
    return EMPTY;
  });
}

/**
 * For a request that changes a list: after a lost connection, the list that comes over the next one
 * tells whether it was carried out. Then the stream ends without an answer, else it fails. `isDone` loads
 * that list, and fails when it does not come.
 */
export function lookAfterLoss<T>(isDone: () => Promise<boolean>): MonoTypeOperatorFunction<T> {
  return catchError((error: unknown) => {
    if (!(error instanceof ConnectionLostError)) throw error;
    return from(isDone()).pipe(
      tap((done) => {
        if (!done) throw new NotDoneError('The request got lost with the connection');
      }),
      ignoreElements(),
    );
  });
}
