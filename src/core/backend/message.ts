export interface MessageHeader {
  contentType: string;
  /** Every request carries one, its reply repeats it. Events have none. */
  requestId?: string;
  /** How long the gateway may take for its reply, in ms. */
  timeout?: number;
}

/** What app and gateway exchange over the socket, as JSON. */
export interface Message<Body = unknown> {
  header: MessageHeader;
  body: Body;
}

export interface ReplyBody<Result = unknown> {
  /** Reads like an HTTP status. */
  status: number;
  result?: Result;
  message?: string;
}

/** What a caller gets for its request: the gateway's answer with the status at hand. */
export interface Reply<Result = unknown> extends Message<ReplyBody<Result>> {
  status: number;
}

/** Messages that the app itself puts on the event streams when the connection changes. */
export enum ConnectionEvent {
  ESTABLISHED = 'EVENT_SOCKET_CONNECTION_ESTABLISHED',
  CLOSED = 'EVENT_SOCKET_CONNECTION_CLOSED',
  OFFLINE = 'EVENT_SOCKET_CONNECTION_OFFLINE',
  NOT_AUTHENTICATED = 'EVENT_SOCKET_CONNECTION_NOT_AUTHENTICATED',
  HTTP_NOT_AUTHORIZED = 'CommunicationErrorNotAuthorized',
}

let requestCounter = 0;

export function createMessage<Body = null>(
  contentType: string,
  body: Body = null as Body,
): Message<Body> {
  return { header: { contentType, requestId: `${requestCounter++}` }, body };
}

/** For a command that the gateway never answers. */
export function createMessageWithoutRequestId<Body>(
  contentType: string,
  body: Body,
): Message<Body> {
  return { header: { contentType }, body };
}

/** The same message as a new request, or null when it names no content type. */
export function renewRequestId<Body>(
  message: Message<Body> | null | undefined,
): Message<Body> | null {
  if (message?.header?.contentType == null) return null;
  return { ...message, header: { ...message.header, requestId: `${requestCounter++}` } };
}

export function createConnectionEvent(contentType: ConnectionEvent): Message<null> {
  return { header: { contentType }, body: null };
}
