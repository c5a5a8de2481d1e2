import { inject } from '@angular/core';
import { type MonoTypeOperatorFunction, timeout } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { createMessage, type Reply, type ReplyBody } from '../backend/message';
import { ErrorToastService } from '../navigation/error-toast.service';
import { ENVIRONMENT } from '../storage/environment';
import type { Action } from './action';
import { type Epic, respondTo } from './epics';

interface Command<P> {
  /** Its payload becomes the body of the request. */
  readonly trigger: { match(action: unknown): action is Action<P> };
  readonly contentType: string;
  readonly succeed: (body: ReplyBody) => Action;
  readonly fail: (payload: P) => Action;
  /** Ends the waiting. Silence counts as a failure unless this says otherwise. */
  readonly limit?: MonoTypeOperatorFunction<Reply>;
}

/**
 * An effect that tells the gateway to do something. The user gets to know when it fails; what it
 * changes is reported by the gateway as an event. Call it where `inject()` works.
 */
export function createCommandEpic<P>(command: Command<P>): Epic {
  const communicationService = inject(CommunicationService);
  const errorToastService = inject(ErrorToastService);
  const { gatewayResponseTimeout } = inject(ENVIRONMENT).globals;
  const { trigger, contentType, succeed, fail, limit = timeout(gatewayResponseTimeout) } = command;
  return respondTo(
    trigger,
    ({ payload }) =>
      communicationService.requestContent(createMessage(contentType, payload)).pipe(limit),
    ({ body }) => succeed(body),
    (error, { type, payload }) => {
      Logger.log(LogLevel.ERROR, 'CommandEpic', `${type} failed:`, error);
      errorToastService.show();
      return fail(payload);
    },
  );
}
