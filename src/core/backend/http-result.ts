export enum HttpMethod {
  GET = 'GET',
  POST = 'POST',
  DELETE = 'DELETE',
  PUT = 'PUT',
  HEAD = 'HEAD',
}

/** The statuses that the app asks for by name. */
export enum HttpStatus {
  OK = 200,
  CREATED = 201,
  NO_CONTENT = 204,
  BAD_REQUEST = 400,
  UNAUTHORIZED = 401,
  NOT_FOUND = 404,
  INTERNAL_SERVER_ERROR = 500,
  BAD_GATEWAY = 502,
  GATEWAY_TIMEOUT = 504,
  /** The call failed without a status: no network, or an answer that says nothing. */
  UNKNOWN = 900,
  /** There was an answer, but it broke off or makes no sense. */
  UNREADABLE = 999,
}

/** How every call ends, well or badly, in the browser and in the native shell. */
export interface HttpResult<Content = unknown> {
  code: number;
  /** Parsed JSON, else the text as it came, else null. A failure has a list of `HttpErrorEntry`. */
  content: Content;
  /** With names in lower case. */
  headers?: Record<string, string>;
  /** Whether a call that failed never left this phone. */
  isUnsent?: boolean;
}

export interface HttpErrorEntry {
  message: string;
  messageKey: string;
}

/** Stands in for the backend's own list of errors when an answer cannot be read. */
const unknownHttpError: HttpErrorEntry = {
  message: 'Unknown Error',
  messageKey: 'API-ERROR.GENERAL_INTERNAL_SERVER_ERROR',
};

export function isSuccessHttpStatusCode(code: number): boolean {
  return `${code}`.startsWith('2');
}

export function isServerErrorHttpStatusCode(code: number): boolean {
  return `${code}`.startsWith('5');
}

/** A body as callers get it: what is no JSON stays the text that it is. */
export function readBody(text: string): unknown {
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** How a call fails: with the backend's own list of errors, or with one that says as much as is known. */
export function createFailure(code: unknown, body: unknown, message?: string): HttpResult {
  return {
    code: typeof code === 'number' && code > 0 ? code : HttpStatus.UNKNOWN,
    content:
      body != null && typeof body === 'object'
        ? body
        : [{ ...unknownHttpError, message: message || unknownHttpError.message }],
  };
}
