import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  defer,
  filter,
  firstValueFrom,
  map,
  NEVER,
  type Observable,
  of,
  skip,
  throwError,
  timeout,
} from 'rxjs';
import { globals } from '../settings/global-settings';
import type { LoginResult } from './auth-wrapper';
import type { CommunicationService } from './communication.service';
import { type HttpResult, HttpStatus, isSuccessHttpStatusCode } from './http-result';
import { ConnectionLostError } from './lost-connection';
import { ConnectionEvent, type Message, type Reply } from './message';

const SUCCESS = 'application/vnd.hearthbloom.success-v1+json';

/**
 * For specs: a backend that answers from tables and records what it was asked. Provide it with
 * `{ provide: CommunicationService, useExisting: FakeCommunicationService }`.
 */
@Injectable({ providedIn: 'root' })
export class FakeCommunicationService implements Pick<
  CommunicationService,
  keyof CommunicationService
> {
  /** By method and path, such as "GET /user-service/api/v1/users". Anything else gets a 404. */
  readonly answers: Record<string, Partial<HttpResult>> = {};
  /** Files that are shipped with the app, by path. */
  readonly files: Record<string, unknown> = {};
  /** Results of requests to the gateway, by content type. Others are never answered. */
  readonly results: Record<string, unknown> = {};
  /** What comes for a request without an answer: nothing, until the connection is lost. */
  readonly silence$ = defer(() => this.event$.pipe(skip(1))).pipe(
    filter((event) => event?.header.contentType === ConnectionEvent.CLOSED),
    map((): never => {
      throw new ConnectionLostError();
    }),
  );
  /** Content types of requests that the gateway refuses. */
  readonly refused = new Set<string>();
  readonly calls: { call: string; payload?: unknown }[] = [];

  readonly event$ = new BehaviorSubject<Message | null>(null);
  readonly httpEvent$ = new BehaviorSubject<Message | null>(null);
  login: Observable<LoginResult> = NEVER;

  readonly authenticateUser = () => this.login;
  readonly saveForeignAccessCode = () => this.login;
  readonly getEventStream = () => this.event$;
  readonly getHttpEventStream = () => this.httpEvent$;
  readonly getBackendUrl = (path: string) => path;

  connect(_endpoint: string, gateway: { uuid: string }): void {
    this.calls.push({ call: 'connect', payload: gateway });
  }

  disconnect(): void {
    this.calls.push({ call: 'disconnect' });
  }

  async logout(): Promise<void> {
    this.calls.push({ call: 'logout' });
  }

  sendMessage({ header, body }: Message): void {
    this.calls.push({ call: header.contentType, payload: body });
  }

  getRequest<T>(path: string): Promise<HttpResult<T>> {
    return this.answer('GET', path);
  }

  getFromSecretAddress<T>(address: string): Promise<HttpResult<T>> {
    return this.answer('GET', address);
  }

  requestSecretly<T>(method: string, path: string, payload?: unknown): Promise<HttpResult<T>> {
    return this.answer(method, path, payload);
  }

  requestInTime<T>(method: string, path: string, payload?: unknown): Promise<HttpResult<T>> {
    return this.answer(method, path, payload);
  }

  headRequest(path: string): Promise<HttpResult> {
    return this.answer('HEAD', path);
  }

  postRequest<T>(path: string, payload: unknown): Promise<HttpResult<T>> {
    return this.answer('POST', path, payload);
  }

  putRequest<T>(path: string, payload: unknown): Promise<HttpResult<T>> {
    return this.answer('PUT', path, payload);
  }

  deleteRequest<T>(path: string, payload?: unknown): Promise<HttpResult<T>> {
    return this.answer('DELETE', path, payload);
  }

  requestContent<T>({ header, body }: Message): Observable<Reply<T>> {
    this.calls.push({ call: header.contentType, payload: body });
    if (this.refused.has(header.contentType)) {
      const status = HttpStatus.INTERNAL_SERVER_ERROR;
      return throwError((): Reply => ({ status, header, body: { status } }));
    }
    if (!(header.contentType in this.results)) return this.silence$;
    const result = this.results[header.contentType] as T;
    const reply = { ...header, contentType: SUCCESS };
    return of({ status: HttpStatus.OK, header: reply, body: { status: HttpStatus.OK, result } });
  }

  requestReply<T>(message: Message, limit = globals.gatewayResponseTimeout): Promise<Reply<T>> {
    return firstValueFrom(this.requestContent<T>(message).pipe(timeout(limit)));
  }

  async loadLocalJson<T>(path: string): Promise<T> {
    if (!(path in this.files)) throw new Error(`${path} answers 404`);
    return this.files[path] as T;
  }

  private async answer<T>(method: string, path: string, payload?: unknown): Promise<HttpResult<T>> {
    const call = `${method} ${path}`;
    this.calls.push(payload === undefined ? { call } : { call, payload });
    const code = call in this.answers ? HttpStatus.OK : HttpStatus.NOT_FOUND;
    const result = { code, content: null, ...this.answers[call] } as HttpResult<T>;
    if (!isSuccessHttpStatusCode(result.code)) throw result;
    return result;
  }
}
