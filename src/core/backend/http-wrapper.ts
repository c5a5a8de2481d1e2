import { HttpMethod, HttpResult } from './http-result';

export interface HttpCall {
  method: HttpMethod;
  url: string;
  header?: Record<string, string> | null;
  /** Options of the native shell's own client. */
  settings?: Record<string, unknown> | null;
  /** Whether the login goes with the call. */
  authorize: boolean;
  payload?: unknown;
  /** The time for an answer, in ms. Left out, it is enough for a picture over a slow network. */
  limit?: number;
}

/** Makes one call to a server. */
export abstract class HttpWrapper {
  /** What it fails with is an `HttpResult` too. */
  abstract request(call: HttpCall): Promise<HttpResult>;
}
