import type { HttpResult } from './http-result';

/**
 * For `.then()`: the content of an answer with the expected status. Any other one is a failure, also a
 * success.
 */
export function takeContent(
  expectedCode: number,
): <Content>(result: HttpResult<Content>) => Content {
  return (result) => {
    if (result.code !== expectedCode) throw result;
    return result.content;
  };
}
