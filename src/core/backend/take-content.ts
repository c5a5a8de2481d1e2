import type { Read } from '@hb/base-ui/util';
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

/** For `.then()`: the entries of a list. Without any content there are none; what is no list is a failure. */
export function takeList<T>(
  readList: Read.Reader<T[]>,
  name: string,
): (content: unknown) => readonly T[] {
  return (content) => {
    const list = readList(content ?? [], name);
    if (!list) throw new Error(`The answer is no list of ${name}`);
    return list;
  };
}
