import {
  AsyncSubject,
  BehaviorSubject,
  defer,
  filter,
  finalize,
  fromEvent,
  merge,
  Observable,
  retry,
  startWith,
  Subject,
  Subscription,
  switchMap,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isNativeShell } from '@hb/platform';
import { fillAddress } from './fill-address';
import { isSuccessHttpStatusCode } from './http-result';
import { ConnectionLostError } from './lost-connection';
import {
  ConnectionEvent,
  createConnectionEvent,
  createMessage,
  Message,
  Reply,
  ReplyBody,
} from './message';
import { NotDoneError } from './refusal';

export const SOCKET_PROTOCOL = 'hearthbloom-v2';

const STATUS_REQUEST = 'application/vnd.hearthbloom.gateway-status-request-v2+json';

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 30000;
/** How long a socket may take to open. Browsers themselves would wait for minutes. */
const OPENING_TIME_MS = 10000;
/** Only a request that has waited this long in vain hints at a dead connection. */
const SHORTEST_PATIENCE_MS = 9000;

/** What a socket brings: a message's text, or news of the connection. */
export type SocketReport = { message: string } | { event: ConnectionEvent };

/** When the user comes back to the app, or the network returns, a lost socket opens at once. */
const return$ = merge(
  fromEvent(window, 'online'),
  // In the native shell, the shell's own event leads to a new connection.
  fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden && !isNativeShell())),
);

interface SentRequest {
  readonly reply: AsyncSubject<Reply>;
  /** Whether the log shows only the headers, and no content. */
  readonly isSecret: boolean;
}

/**
 * The one socket to the gateway. It opens again after each loss, until it is closed on purpose or
 * the login is no longer accepted. Subclasses open the socket of the browser or the native shell.
 */
export abstract class SocketWrapper {
  protected abstract readonly tag: string;
  private readonly event$ = new BehaviorSubject<Message | null>(null);
  private readonly sentContentRequests = new Map<string, SentRequest>();
  private readonly silence$ = new Subject<void>();
  private readonly unopened$ = new Subject<void>();
  private connection = Subscription.EMPTY;
  private isOpen = false;
  /** The time when the latest message came, or when the latest socket began to open. */
  private lastSign = 0;

  connect(endpoint: string, gateway: { uuid: string }): void {
    const address = fillAddress(endpoint, { GATEWAY_UUID: gateway.uuid });
    this.connection.unsubscribe();
    // The old socket is gone: its requests get no answer, and its subscriptions have ended.
    if (this.isOpen) this.lose(ConnectionEvent.CLOSED);
    const comeback$ = return$.pipe(
      tap(() => this.isOpen && this.askForSign()),
      filter(() => !this.isOpen),
    );
    this.connection = merge(this.silence$, comeback$)
      .pipe(
        startWith(null),
        switchMap(() => this.keepOpen(address)),
      )
      .subscribe({
        next: (report) => this.take(report),
        // Ends only when the login is no longer accepted. The event has told that already.
        error: () => undefined,
      });
  }

  disconnect(): void {
    if (this.connection.closed) return;
    this.connection.unsubscribe();
    this.lose(ConnectionEvent.CLOSED);
  }

  /**
   * Sends at once, and only once. The stream brings the one reply, or fails with it when its status
   * is no success. It also fails when nothing could be sent, and when the connection is lost. It has
   * no time limit.
   */
  requestContent<Result>(message: Message, isSecret = false): Observable<Reply<Result>> {
    const id = message.header.requestId!;
    const sentAt = performance.now();
    const reply = new AsyncSubject<Reply<Result>>();
    this.sentContentRequests.set(id, { reply: reply as AsyncSubject<Reply>, isSecret });
    this.log(LogLevel.DEBUG, `socket request ${id}:`, isSecret ? message.header : message);
    this.send(JSON.stringify(message)).then(
      (answer) => this.log(LogLevel.VERBOSE, `socket request ${id} success:`, answer),
      (error) => {
        this.log(LogLevel.ERROR, `socket request ${id} error:`, error);
        reply.error(new NotDoneError('There is no connection', { cause: error }));
      },
    );
    return reply.pipe(
      finalize(() => {
        this.sentContentRequests.delete(id);
        this.checkSilence(sentAt);
      }),
    );
  }

  sendMessage(message: Message): void {
    this.log(LogLevel.DEBUG, 'socket message:', message);
    this.send(JSON.stringify(message)).then(
      (answer) => this.log(LogLevel.VERBOSE, 'socket message sent:', answer),
      (error) => this.log(LogLevel.ERROR, 'socket message error:', error),
    );
  }

  /** Whether there should be a connection, and is none. */
  isLost(): boolean {
    return !this.connection.closed && !this.isOpen;
  }

  /** The gateway's events and those of the connection. New subscribers get the latest one. */
  getEventStream(): Observable<Message | null> {
    return this.event$;
  }

  /** Emits when a socket has ended before it was open. */
  getUnopenedStream(): Observable<void> {
    return this.unopened$;
  }

  /** Opens a socket for each subscriber and closes it with the subscription. Its end is an error. */
  protected abstract open(address: string): Observable<SocketReport>;

  protected abstract send(text: string): Promise<unknown>;

  protected log(level: LogLevel, ...values: unknown[]): void {
    Logger.log(level, this.tag, ...values);
  }

  /** One socket after the other, with growing pauses. */
  private keepOpen(address: string): Observable<SocketReport> {
    return defer(() => {
      this.lastSign = performance.now();
      return this.open(address);
    }).pipe(
      timeout({ first: OPENING_TIME_MS, with: () => throwError(() => ConnectionEvent.CLOSED) }),
      retry({ delay: (end, losses) => this.pauseAfter(end, losses), resetOnSuccess: true }),
    );
  }

  /** `end` is an error when the socket could not even be created. */
  private pauseAfter(end: ConnectionEvent | Error, losses: number): Observable<unknown> {
    if (end instanceof Error) this.log(LogLevel.ERROR, 'socket connection error:', end);
    const wasOpen = this.isOpen;
    this.lose(end instanceof Error ? ConnectionEvent.CLOSED : end);
    if (end === ConnectionEvent.NOT_AUTHENTICATED) return throwError(() => end);
    if (!wasOpen) this.unopened$.next();
    return timer(Math.min(FIRST_PAUSE_MS * 2 ** (losses - 1), LONGEST_PAUSE_MS));
  }

  private take(report: SocketReport): void {
    this.lastSign = performance.now();
    this.isOpen = true;
    if ('message' in report) this.receive(report.message);
    else this.announce(report.event);
  }

  private lose(event: ConnectionEvent): void {
    this.isOpen = false;
    this.announce(event);
    const requests = [...this.sentContentRequests.values()];
    // Once all have heard of that: who waits in vain looks at a list, and has to find that it may be old.
    queueMicrotask(() => {
      for (const { reply } of requests) {
        reply.error(new ConnectionLostError('The connection was lost before the answer came'));
      }
    });
  }

  /**
   * A connection may die without a word: then nothing comes in any more, and what is sent gets lost.
   * Called for each request that has ended, to tell by those that waited in vain.
   */
  private checkSilence(sentAt: number): void {
    const waited = performance.now() - sentAt;
    if (!this.isOpen || waited < SHORTEST_PATIENCE_MS || this.lastSign > sentAt) return;
    this.log(LogLevel.WARNING, 'no answer and no event, so the socket is opened anew');
    this.lose(ConnectionEvent.CLOSED);
    this.silence$.next();
  }

  /** Any request will do: when it stays without an answer, the silence is noticed. */
  private askForSign(): void {
    this.requestContent(createMessage(STATUS_REQUEST, {}))
      .pipe(timeout(OPENING_TIME_MS))
      .subscribe({ error: () => undefined });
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

  private answer({ reply: reply$, isSecret }: SentRequest, reply: Reply): void {
    const { header, status } = reply;
    this.log(
      LogLevel.DEBUG,
      `socket response ${header.requestId}:`,
      isSecret ? { header, status } : reply,
    );
    if (isSuccessHttpStatusCode(status)) {
      reply$.next(reply);
      reply$.complete();
    } else {
      reply$.error(reply);
    }
  }
}

/** The event for a socket's end. With these codes the login is no longer accepted. */
export function eventOfEnd(code: number | undefined): ConnectionEvent {
  return code === 401 || code === 4001 ? ConnectionEvent.NOT_AUTHENTICATED : ConnectionEvent.CLOSED;
}
