import {
  AsyncSubject,
  BehaviorSubject,
  EMPTY,
  finalize,
  fromEvent,
  merge,
  Observable,
  retry,
  Subscription,
  timer,
} from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isSuccessHttpStatusCode } from './http-result';
import { ConnectionEvent, createConnectionEvent, Message, Reply, ReplyBody } from './message';

export const SOCKET_PROTOCOL = 'hearthbloom-v2';

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 30000;

/** What a socket brings: a message's text, or news of the connection. */
export type SocketReport = { message: string } | { event: ConnectionEvent };

/**
 * The one socket to the gateway. It opens again after each loss, until it is closed on purpose or
 * the login is no longer accepted. The variants open it and send.
 */
export abstract class SocketWrapper {
  protected abstract readonly tag: string;
  private readonly event$ = new BehaviorSubject<Message | null>(null);
  private readonly sentContentRequests = new Map<string, AsyncSubject<Reply>>();
  private connection = Subscription.EMPTY;

  connect(endpoint: string, gateway: { uuid: string }): void {
    const address = endpoint.replace('{{GATEWAY_UUID}}', () => encodeURIComponent(gateway.uuid));
    this.connection.unsubscribe();
    this.connection = this.open(address)
      .pipe(retry({ delay: (end, losses) => this.pauseAfter(end, losses), resetOnSuccess: true }))
      .subscribe((report) => {
        if ('message' in report) this.receive(report.message);
        else this.announce(report.event);
      });
  }

  disconnect(): void {
    if (this.connection.closed) return;
    this.connection.unsubscribe();
    this.announce(ConnectionEvent.CLOSED);
  }

  /**
   * Sends at once, and only once. The stream brings the one reply, or fails with it when its status
   * is no success. It also fails when nothing could be sent, and has no time limit.
   */
  requestContent<Result>(message: Message): Observable<Reply<Result>> {
    const id = message.header.requestId!;
    const reply = new AsyncSubject<Reply<Result>>();
    this.sentContentRequests.set(id, reply as AsyncSubject<Reply>);
    this.log(LogLevel.DEBUG, `socket request ${id}:`, message);
    this.send(JSON.stringify(message)).then(
      (answer) => this.log(LogLevel.VERBOSE, `socket request ${id} success:`, answer),
      (error) => {
        this.log(LogLevel.ERROR, `socket request ${id} error:`, error);
        reply.error(error);
      },
    );
    return reply.pipe(finalize(() => this.sentContentRequests.delete(id)));
  }

  sendMessage(message: Message): void {
    this.log(LogLevel.DEBUG, 'socket message:', message);
    this.send(JSON.stringify(message)).then(
      (answer) => this.log(LogLevel.VERBOSE, 'socket message sent:', answer),
      (error) => this.log(LogLevel.ERROR, 'socket message error:', error),
    );
  }

  /** The gateway's events and those of the connection. New subscribers get the latest one. */
  getEventStream(): Observable<Message | null> {
    return this.event$;
  }

  /** Opens a socket for each subscriber and closes it with the subscription. Its end is an error. */
  protected abstract open(address: string): Observable<SocketReport>;

  protected abstract send(text: string): Promise<unknown>;

  protected log(level: LogLevel, ...values: unknown[]): void {
    Logger.log(level, this.tag, ...values);
  }

  /** `end` is an error when the socket could not even be created. */
  private pauseAfter(end: ConnectionEvent | Error, losses: number): Observable<unknown> {
    if (end instanceof Error) this.log(LogLevel.ERROR, 'socket connection error:', end);
    this.announce(end instanceof Error ? ConnectionEvent.CLOSED : end);
    if (end === ConnectionEvent.NOT_AUTHENTICATED) return EMPTY;
    return merge(
      timer(Math.min(FIRST_PAUSE_MS * 2 ** (losses - 1), LONGEST_PAUSE_MS)),
      // Whoever comes back to the app, or to a network, is not kept waiting.
      fromEvent(document, 'visibilitychange'),
      fromEvent(window, 'online'),
    );
  }

  private announce(event: ConnectionEvent): void {
    this.event$.next(createConnectionEvent(event));
  }

  private receive(text: string): void {
    try {
      const { header, body } = JSON.parse(text) as Message<ReplyBody>;
      const request = this.sentContentRequests.get(header.requestId!);
      if (request) {
        this.answer(request, { status: body.status, header, body });
      } else if (typeof header.contentType !== 'string') {
        throw new Error('The message does not say what it is');
      } else {
        this.log(LogLevel.VERBOSE, 'socket event:', { header, body });
        this.event$.next({ header, body });
      }
    } catch (error) {
      this.log(LogLevel.ERROR, 'error in onMessage:', error);
    }
  }

  private answer(request: AsyncSubject<Reply>, reply: Reply): void {
    this.log(LogLevel.DEBUG, `socket response ${reply.header.requestId}:`, reply);
    if (isSuccessHttpStatusCode(reply.status)) {
      request.next(reply);
      request.complete();
    } else {
      request.error(reply);
    }
  }
}

/** The event for a socket's end. With these codes the login is no longer accepted. */
export function eventOfEnd(code: number | undefined): ConnectionEvent {
  return code === 401 || code === 4001 ? ConnectionEvent.NOT_AUTHENTICATED : ConnectionEvent.CLOSED;
}
