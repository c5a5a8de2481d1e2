import { catchError, map, of, type OperatorFunction, throwError } from 'rxjs';
import { type HttpResult, HttpStatus } from './http-result';

/** The content of an answer with the expected status. Any other one is a failure, also a success. */
export function takeContent<Content>(
  expectedCode: number,
): OperatorFunction<HttpResult<Content>, Content> {
  return map((result) => {
    if (result.code !== expectedCode) throw result;
    return result.content;
  });
}

/** For deletions: what is gone is deleted, also when the answer that said so got lost. */
export function acceptGone<T>(): OperatorFunction<T, T | null> {
  return catchError((failure: Partial<HttpResult>) =>
    failure.code === HttpStatus.NOT_FOUND ? of(null) : throwError(() => failure),
  );
}
