import { inject } from '@angular/core';
import { defaultIfEmpty, map, type MonoTypeOperatorFunction, type Observable, timeout } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { HttpStatus } from '../backend/http-result';
import { lookAfterLoss } from '../backend/lost-connection';
import { createMessage, type Reply, type ReplyBody } from '../backend/message';
import { ENVIRONMENT } from '../settings/environment';
import { ErrorToastService } from '../toasts/error-toast.service';
import type { Action } from './action';
import { type Epic, respondTo } from './epics';

interface Command<P, R> {
  readonly trigger: { match(action: unknown): action is Action<P> };
  readonly contentType: string;
  /** Makes the body of the request. Without it, that is the trigger's payload. */
  readonly createBody?: (payload: P) => unknown;
  /** Makes the action for a success, and starts what else follows, such as storing a picture. */
  readonly succeed: (body: ReplyBody<R>, payload: P) => Action;
  readonly fail: (payload: P, error: unknown) => Action;
  /**
   * After a lost connection, tells by the list that comes over the next one whether the command was
   * carried out. Without it, that counts as silence.
   */
  readonly isDone?: (payload: P) => Promise<boolean>;
  /** Names what the user gets to read after a refusal. Null says nothing, whatever happens. */
  readonly refusalText?: string | null;
  /** Ends the waiting. After silence, `fail` is called unless this says otherwise. */
  readonly limit?: MonoTypeOperatorFunction<Reply<R>>;
}

/**
 * An effect that tells the gateway to do something. The user gets to know when it fails; what it
 * changes is reported by the gateway as an event. Call it where `inject()` works.
 */
export function createCommandEpic<P, R = unknown>(command: Command<P, R>): Epic {
  const communicationService = inject(CommunicationService);
  const errorToastService = inject(ErrorToastService);
  const { gatewayResponseTimeout } = inject(ENVIRONMENT).globals;
  const { trigger, contentType, succeed, fail, isDone, refusalText } = command;
  const { createBody = (payload: P) => payload, limit = timeout(gatewayResponseTimeout) } = command;
  function send(payload: P): Observable<ReplyBody<R>> {
    const message = createMessage(contentType, createBody(payload));
    const answer$ = communicationService.requestContent<R>(message).pipe(
      limit,
      map(({ body }) => body),
    );
    if (!isDone) return answer$;
    return answer$.pipe(
      lookAfterLoss(() => isDone(payload)),
      defaultIfEmpty({ status: HttpStatus.OK }),
    );
  }

  return respondTo(
    trigger,
    ({ payload }) => send(payload).pipe(map((body) => succeed(body, payload))),
    (action) => action,
    (error, { type, payload }) => {
      Logger.log(LogLevel.ERROR, 'CommandEpic', `${type} failed:`, error);
      if (refusalText !== null) errorToastService.showFailure(error, { refusal: refusalText });
      return fail(payload, error);
    },
  );
}
