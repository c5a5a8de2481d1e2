import { HttpMethod, HttpResult } from './http-result';

/** Enough for a picture over a slow network. Browsers and phones themselves may wait for ever. */
export const LONGEST_CALL_MS = 120_000;

export interface HttpCall {
  method: HttpMethod;
  url: string;
  header?: Record<string, string> | null;
  /** Options of the native shell's own client. */
  settings?: Record<string, unknown> | null;
  /** Whether the login goes with the call. */
  authorize: boolean;
  payload?: unknown;
  /** The longest wait for the answer, in ms. Without one, it is `LONGEST_CALL_MS`. */
  limit?: number;
}

/** Makes one call to a server. */
export abstract class HttpWrapper {
  /** What it fails with is an `HttpResult` too. */
  abstract request(call: HttpCall): Promise<HttpResult>;
}
