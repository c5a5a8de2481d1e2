import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, firstValueFrom, Observable, tap, timeout } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isOnline } from '@hb/platform';
import { ErrorNavigation } from '../exits/error-navigation';
import { ENVIRONMENT } from '../settings/environment';
import { AuthWrapper, LoginResult } from './auth-wrapper';
import { isBackendAddress, toBackendAddress } from './backend-address';
import { HttpMethod, HttpResult, HttpStatus } from './http-result';
import { HttpCall, HttpWrapper, LONGEST_CALL_MS } from './http-wrapper';
import { ConnectionEvent, createConnectionEvent, Message, Reply } from './message';
import { RestEndpoint } from './rest-endpoint';
import { SocketWrapper } from './socket-wrapper';

type Header = HttpCall['header'];
type Settings = HttpCall['settings'];

/**
 * The one door to the backend: the socket to the gateway, calls to the services, and the login.
 *
 * Requests leave when they are made, and once: to repeat one, make a new one. Those to the gateway
 * have no time limit of their own. Calls take service paths or whole addresses; the login goes with
 * them unless `useAuthHeader` is false, and only to the backend. They fail with an `HttpResult`.
 */
@Injectable({ providedIn: 'root' })
export class CommunicationService {
  private readonly socket = inject(SocketWrapper);
  private readonly http = inject(HttpWrapper);
  private readonly auth = inject(AuthWrapper);
  private readonly errorNavigation = inject(ErrorNavigation);
  private readonly backendUrl = inject(ENVIRONMENT).backendUrl;
  private readonly patience = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly httpEvent$ = new BehaviorSubject<Message | null>(null);
  private requestCounter = 0;

  constructor() {
    // A browser does not tell why a socket never opened. When the login was refused, the backend
    // refuses this call, too, and that leads to a new login.
    this.socket
      .getUnopenedStream()
      .subscribe(() => this.getRequest(RestEndpoint.USER_CONTEXT).catch(() => undefined));
  }

  connect(endpoint: string, gateway: { uuid: string }): void {
    this.socket.connect(endpoint, gateway);
  }

  disconnect(): void {
    this.socket.disconnect();
  }

  /**
   * Brings the reply, or fails with it when its status is no success. Fails with a `NotDoneError`
   * when there is no connection, and with a `ConnectionLostError` as soon as that is lost. With
   * `isSecret`, no log line shows the content of message and reply.
   */
  requestContent<Result = unknown>(message: Message, isSecret = false): Observable<Reply<Result>> {
    // Only a gateway that answers shows that a login opens the home.
    return this.socket
      .requestContent<Result>(message, isSecret)
      .pipe(tap(() => (this.auth.isNew = false)));
  }

  /**
   * For who only waits for the reply: as `requestContent`, but a promise, which also fails when the
   * gateway stays silent.
   */
  requestReply<Result = unknown>(message: Message, limit = this.patience): Promise<Reply<Result>> {
    return firstValueFrom(this.requestContent<Result>(message).pipe(timeout(limit)));
  }

  /** For messages without a reply. */
  sendMessage(message: Message): void {
    this.socket.sendMessage(message);
  }

  /** Events of the gateway and the connection. Starts with the latest one, or with null. */
  getEventStream(): Observable<Message | null> {
    return this.socket.getEventStream();
  }

  /** Tells when the backend no longer accepts the login. Starts with the latest event, or with null. */
  getHttpEventStream(): Observable<Message | null> {
    return this.httpEvent$;
  }

  /**
   * Starts a login, unless the latest one is new and was refused: the next would end the same way,
   * so the error page shows. Brings no result then, nor where the login takes the place of the app.
   */
  authenticateUser(): Observable<LoginResult> {
    if (this.auth.isNew) this.errorNavigation.show();
    return this.errorNavigation.shown ? EMPTY : this.auth.authenticate();
  }

  saveForeignAccessCode(code: string): Observable<LoginResult> {
    return this.auth.saveForeignAccessCode(code);
  }

  /** Forgets the login on this device, before its data is cleared. */
  logout(): Promise<void> {
    this.auth.isNew = false;
    return this.auth.logout();
  }

  getRequest<Content = unknown>(
    path: string,
    header?: Header,
    settings?: Settings,
    useAuthHeader?: boolean | null,
  ): Promise<HttpResult<Content>> {
    return this.request(HttpMethod.GET, path, header, settings, useAuthHeader);
  }

  /** For an address that is a secret, such as that of a camera: no log line shows it or the answer. */
  getFromSecretAddress<Content = unknown>(
    address: string,
    header: Header,
  ): Promise<HttpResult<Content>> {
    return this.requestSecretly(HttpMethod.GET, address, undefined, header);
  }

  /** For what may hold a secret anywhere: no log line shows address, headers, payload or answer. */
  requestSecretly<Content = unknown>(
    method: HttpMethod,
    path: string,
    payload?: unknown,
    header?: Header,
    useAuthHeader = true,
  ): Promise<HttpResult<Content>> {
    return this.send({ method, url: this.getBackendUrl(path), header, payload }, useAuthHeader);
  }

  /**
   * For a small call that other calls wait for: it fails after some seconds without an answer, so
   * that it does not hold them up for long.
   */
  requestInTime<Content = unknown>(
    method: HttpMethod,
    path: string,
    payload?: unknown,
    header?: Header,
  ): Promise<HttpResult<Content>> {
    const call = { method, url: this.getBackendUrl(path), header, payload, limit: this.patience };
    return this.send(call, true, [path, payload, header]);
  }

  headRequest(
    path: string,
    header?: Header,
    settings?: Settings,
    useAuthHeader?: boolean | null,
  ): Promise<HttpResult> {
    return this.request(HttpMethod.HEAD, path, header, settings, useAuthHeader);
  }

  postRequest<Content = unknown>(
    path: string,
    payload: unknown,
    header?: Header,
    settings?: Settings,
    useAuthHeader?: boolean | null,
  ): Promise<HttpResult<Content>> {
    return this.request(HttpMethod.POST, path, header, settings, useAuthHeader, payload);
  }

  putRequest<Content = unknown>(
    path: string,
    payload: unknown,
    header?: Header,
    settings?: Settings,
    useAuthHeader?: boolean | null,
  ): Promise<HttpResult<Content>> {
    return this.request(HttpMethod.PUT, path, header, settings, useAuthHeader, payload);
  }

  deleteRequest<Content = unknown>(
    path: string,
    payload?: unknown,
    header?: Header,
    settings?: Settings,
    useAuthHeader?: boolean | null,
  ): Promise<HttpResult<Content>> {
    return this.request(HttpMethod.DELETE, path, header, settings, useAuthHeader, payload);
  }

  /** Reads a file that is shipped with the app. */
  async loadLocalJson<Content = unknown>(path: string): Promise<Content> {
    const response = await fetch(path);
    if (!response.ok) throw new Error(`${path} answers ${response.status}`);
    return response.json();
  }

  getBackendUrl(path: string): string {
    return toBackendAddress(path, this.backendUrl);
  }

  private request<Content>(
    method: HttpMethod,
    path: string,
    header: Header,
    settings: Settings,
    useAuthHeader: boolean | null = true,
    ...payload: unknown[]
  ): Promise<HttpResult<Content>> {
    const details = [path, ...payload, header, settings, useAuthHeader];
    const url = this.getBackendUrl(path);
    return this.send(
      { method, url, header, settings, payload: payload[0] },
      useAuthHeader !== false,
      details,
    );
  }

  /** `details` is what the log shows of the request. Without it, the log hides the answer, too. */
  private async send<Content>(
    call: Omit<HttpCall, 'authorize'>,
    useAuthHeader = true,
    details?: readonly unknown[],
  ): Promise<HttpResult<Content>> {
    const number = this.requestCounter++;
    this.log(LogLevel.DEBUG, `http ${call.method} request ${number} with:`, ...(details ?? []));
    const authorize = useAuthHeader && isBackendAddress(call.url, this.backendUrl);
    const hasConnection = isOnline() !== false && !this.socket.isLost();
    const start = performance.now();
    try {
      const answer = await this.http.request({ ...call, authorize });
      this.log(LogLevel.DEBUG, `http response for ${number}:`, details ? answer : answer.code);
      return answer as HttpResult<Content>;
    } catch (error) {
      const failure = error as HttpResult;
      this.log(
        LogLevel.ERROR,
        `http error response for ${number}:`,
        details ? failure : failure.code,
      );
      // A refusal says something about the login only where the login went with the call.
      if (failure.code === HttpStatus.UNAUTHORIZED && authorize) {
        this.httpEvent$.next(createConnectionEvent(ConnectionEvent.HTTP_NOT_AUTHORIZED));
      }
      // A call fails alike before it has left and while it waits. Only a connection can carry it.
      const isTimeUp = performance.now() - start >= (call.limit ?? LONGEST_CALL_MS);
      const isUnsent = failure.code === HttpStatus.UNKNOWN && !hasConnection && !isTimeUp;
      throw isUnsent ? { ...failure, isUnsent } : failure;
    }
  }

  private log(level: LogLevel, ...values: unknown[]): void {
    Logger.log(level, 'CommunicationService', ...values);
  }
}
