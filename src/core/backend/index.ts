export { HttpMethod, HttpStatus } from './http-result';
export type { HttpErrorEntry, HttpResult } from './http-result';
export * from './media-types';
export { ConnectionEvent, createMessage, renewRequestId } from './message';
export type { Message, MessageHeader, Reply, ReplyBody } from './message';
export { RestEndpoint } from './rest-endpoint';
