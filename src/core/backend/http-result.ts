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
  UNAUTHORIZED = 401,
  NOT_FOUND = 404,
  INTERNAL_SERVER_ERROR = 500,
  /** The call failed without a status: no network, or an answer that says nothing. */
  UNKNOWN = 900,
}

/** How every call ends, well or badly, whichever way it went. */
export interface HttpResult<Content = unknown> {
  code: number;
  /** Parsed JSON, else the text as it came, else null. A failure has a list of `HttpErrorEntry`. */
  content: Content;
  /** With names in lower case. */
  headers?: Record<string, string>;
}

export interface HttpErrorEntry {
  message: string;
  messageKey: string;
}

/** Stands in for the backend's own list of errors when an answer cannot be read. */
export const unknownHttpError: HttpErrorEntry = {
  message: 'Unknown Error',
  messageKey: 'API-ERROR.GENERAL_INTERNAL_SERVER_ERROR',
};
