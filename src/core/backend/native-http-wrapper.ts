/*
 * Turns a call into the matching request of the native shell and brings the shell's answer into
 * the form of an HttpResult. `request` starts the call through `send`, limits the wait and then
 * reads both outcomes with the helpers below: an answer becomes a result, and a rejection becomes
 * a failure with its code and content. Nothing is kept between calls.
 */
import { type NativeHttpAnswer, nativeLib } from '@hb/platform';
import { withTimeout } from '@hb/base-ui/util';
import { createFailure, HttpMethod, HttpResult, HttpStatus, readBody } from './http-result';
import { HttpCall, HttpWrapper, LONGEST_CALL_MS } from './http-wrapper';

/** Calls through the native shell, which adds the login that it keeps. */
export class NativeHttpWrapper extends HttpWrapper {
  request(call: HttpCall): Promise<HttpResult> {
    const answer = withTimeout(this.send(call), call.limit ?? LONGEST_CALL_MS, 'no answer');
    // The second handler stands beside `readAnswer`, not behind it, so it sees rejections of the
    // call alone. The `?.` lets a rejection without any value pass as well.
    return answer.then(readAnswer, (answer: NativeHttpAnswer) =>
      Promise.reject(createFailure(answer?.code, readContent(answer?.body))),
    );
  }

  private send({ method, url, header, settings, authorize, payload }: HttpCall) {
    switch (method) {
      case HttpMethod.GET:
        return nativeLib.get(url, header, settings, authorize);
      case HttpMethod.HEAD:
        return nativeLib.head(url, header, settings, authorize);
      case HttpMethod.POST:
        return nativeLib.post(url, header, settings, authorize, payload);
      case HttpMethod.PUT:
        return nativeLib.put(url, header, settings, authorize, payload);
      case HttpMethod.DELETE:
        return nativeLib.delete(url, header, settings, authorize, payload);
    }
  }
}

/** An answer that cannot be read does not fail the call: it gets a code of its own. */
function readAnswer({ code, headers, body }: NativeHttpAnswer): HttpResult {
  try {
    return { code: code as number, content: readContent(body), headers: readHeaders(headers) };
  } catch {
    return createFailure(HttpStatus.UNREADABLE, null);
  }
}

function readContent(body: unknown): unknown {
  // Text goes through `readBody`; other values stay as they are, also 0 and false, and undefined
  // becomes null.
  return typeof body === 'string' ? readBody(body) : (body ?? null);
}

function readHeaders(headers: unknown): Record<string, string> {
  // `typeof null` is 'object', so null skips the parser and ends as an empty record. Text that is
  // no JSON throws, which `readAnswer` turns into UNREADABLE.
  const record = typeof headers === 'object' ? headers : JSON.parse(headers as string);
  return Object.fromEntries(
    Object.entries<string>(record ?? {}).map(([name, value]) => [name.toLowerCase(), value]),
  );
}
