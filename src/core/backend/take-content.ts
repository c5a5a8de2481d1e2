import { type HttpResult, isSuccessHttpStatusCode } from './http-result';

/**
 * For `.then()`: the content of an answer with an expected status. Any other one is a failure, also a
 * success. Where the backend promises no certain status, leave them out: then every success counts.
 */
export function takeContent(
  ...expectedCodes: readonly number[]
): <Content>(result: HttpResult<Content>) => Content {
  return (result) => {
    const isExpected = expectedCodes.length
      ? expectedCodes.includes(result.code)
      : isSuccessHttpStatusCode(result.code);
    if (!isExpected) throw result;
    return result.content;
  };
}
