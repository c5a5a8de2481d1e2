export { acceptGone } from './accept-gone';
export { CommunicationService } from './communication.service';
export { FakeCommunicationService } from './fake-communication.service';
export {
  HttpMethod,
  HttpStatus,
  isServerErrorHttpStatusCode,
  isSuccessHttpStatusCode,
} from './http-result';
export type { HttpErrorEntry, HttpResult } from './http-result';
export { ConnectionLostError, endWithConnection, lookAfterLoss } from './lost-connection';
export {
  ConnectionEvent,
  createMessage,
  createMessageWithoutRequestId,
  renewRequestId,
} from './message';
export type { Message, MessageHeader, Reply, ReplyBody } from './message';
export { fillAddress } from './fill-address';
export { provideBackend } from './provide-backend';
export { isNotDone, isRefusal, mayHaveWorked, NotDoneError } from './refusal';
export { repeatCall } from './repeat-call';
export { RestEndpoint } from './rest-endpoint';
export { takeContent, takeList } from './take-content';
