import { map, type OperatorFunction } from 'rxjs';
import type { HttpResult } from './http-result';

/** The content of an answer with the expected status. Any other one is a failure, also a success. */
export function takeContent<Content>(
  expectedCode: number,
): OperatorFunction<HttpResult<Content>, Content> {
  return map((result) => {
    if (result.code !== expectedCode) throw result;
    return result.content;
  });
}
