/*
 * Tests the service with its HTTP wrapper, login and socket replaced by mocks, while address
 * handling, logging and error navigation are the real ones. A test sets what `request` answers,
 * makes a call and looks at what went out, what was logged or which event followed. The mocks are
 * shared by all tests, and each test gets a new service.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom, NEVER, of, Subject } from 'rxjs';
import { Logger } from '@hb/base-ui/util';
import { ENVIRONMENT, localEnvironment } from '../settings/environment';
import { AuthWrapper } from './auth-wrapper';
import { CommunicationService } from './communication.service';
import { HttpMethod } from './http-result';
import { HttpWrapper } from './http-wrapper';
import { ConnectionEvent, createMessage } from './message';
import { SocketWrapper } from './socket-wrapper';

describe('CommunicationService', () => {
  const request = vi.fn<HttpWrapper['request']>();
  const auth = { isNew: false, authenticate: vi.fn<AuthWrapper['authenticate']>(() => NEVER) };
  const unopened$ = new Subject<void>();
  const isLost = vi.fn(() => false);
  const socket = {
    getUnopenedStream: () => unopened$,
    requestContent: () => of({ status: 200 }),
    isLost,
  };
  let service: CommunicationService;

  beforeEach(() => {
    request.mockReset();
    // Forgets the calls but keeps the implementation, so that a login still returns a stream that
    // never ends.
    auth.authenticate.mockClear();
    TestBed.configureTestingModule({
      providers: [
        { provide: ENVIRONMENT, useValue: localEnvironment('https://backend.example') },
        { provide: HttpWrapper, useValue: { request } },
        { provide: AuthWrapper, useValue: auth },
        { provide: SocketWrapper, useValue: socket },
      ],
    });
    // Building the service also subscribes it to `unopened$`.
    service = TestBed.inject(CommunicationService);
  });

  it.each([
    ['/user/api/v1/users', 'https://backend.example/user/api/v1/users', true],
    [
      '/user/api/v1/links?to=https://a.de',
      'https://backend.example/user/api/v1/links?to=https://a.de',
      true,
    ],
    ['https://backend.example', 'https://backend.example', true],
    ['https://backend.example.evil.net/api/v1', 'https://backend.example.evil.net/api/v1', false],
    ['https://backend.example@evil.net/api/v1', 'https://backend.example@evil.net/api/v1', false],
    ['./assets/i18n/de_DE.json', './assets/i18n/de_DE.json', false],
    ['https://%', 'https://%', false],
    ['', '', false],
  ])('calls %j at %j, with the login: %s', (path, url, authorize) => {
    request.mockResolvedValue({ code: 200, content: null });
    // Needs no await, for the service reaches `request` before its first pause.
    service.getRequest(path);
    expect(request).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ url, authorize }));
  });

  it('shows nothing of a secret call in the log', async () => {
    const log = vi.spyOn(Logger, 'log').mockReturnValue();
    const answer = { code: 200, content: 'falsch' };
    // One success and one failure, as each is logged in a branch of its own.
    request.mockResolvedValueOnce(answer).mockRejectedValueOnce(answer);
    for (let call = 0; call < 2; call++) {
      const header = { key: 'falsch' };
      const call = service.requestSecretly(HttpMethod.POST, '/falsch', 'falsch', header);
      await call.catch(() => undefined);
    }
    // Two lines for each call, request and answer. The count also proves that there was a log to
    // search.
    expect(log).toHaveBeenCalledTimes(4);
    expect(JSON.stringify(log.mock.calls)).not.toContain('falsch');
  });

  // Only a 401 to a call that carried the login tells something about it. In the last case the
  // login is wanted, but the address is not the backend's, so it was never sent.
  it.each([
    ['/user/api/v1/users', true, 401, ConnectionEvent.HTTP_NOT_AUTHORIZED],
    ['/user/api/v1/users', true, 404, undefined],
    ['/user/api/v1/users', false, 401, undefined],
    ['https://maps.example/api/v1/tiles', true, 401, undefined],
  ])('%s with login %s answering %s tells %s', async (path, useAuthHeader, code, event) => {
    const failure = { code, content: [] };
    request.mockRejectedValue(failure);
    const call = service.getRequest(path, null, null, useAuthHeader);
    await expect(call).rejects.toBe(failure);
    // The stream starts with its latest value, which is null when no event was sent, hence the
    // undefined.
    const latest = await firstValueFrom(service.getHttpEventStream());
    expect(latest?.header.contentType).toBe(event);
  });

  // A call counts as unsent only when the connection was missing at its start, the failure has the
  // code for an unknown outcome and the time limit was not used up. The 500 is an answer, so a
  // lost socket does not matter there.
  it.each([
    ['without a network', false, false, 900, true],
    ['after the loss of the socket', true, true, 900, true],
    ['over a connection', true, false, 900, undefined],
    ['to a server that refuses it', true, true, 500, undefined],
  ])('tells whether a call %s has left', async (_case, isOnline, isSocketLost, code, isUnsent) => {
    // Must be set before the call, as the service looks at the connection before it sends.
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    isLost.mockReturnValue(isSocketLost);
    request.mockRejectedValue({ code, content: [] });
    const failure = await service.postRequest('/user/api/v1/users', {}).catch((error) => error);
    expect(failure.isUnsent).toBe(isUnsent);
  });

  it('finds out by the user record whether a socket never opened because of the login', async () => {
    request.mockRejectedValue({ code: 401, content: [] });
    unopened$.next();
    // The service makes this call on its own and hands out no promise, so the test asks until the
    // event is there.
    await vi.waitFor(async () => {
      const latest = await firstValueFrom(service.getHttpEventStream());
      expect(latest?.header.contentType).toBe(ConnectionEvent.HTTP_NOT_AUTHORIZED);
    });
  });

  it('ends at the error page when a new login is refused, unless the gateway answered with it', () => {
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    auth.isNew = true;
    // The reply clears `isNew`, so the login that follows starts as usual and no error page shows.
    service.requestContent(createMessage('request')).subscribe();
    service.authenticateUser().subscribe();
    expect([navigate.mock.calls.length, auth.authenticate.mock.calls.length]).toEqual([0, 1]);

    auth.isNew = true;
    service.authenticateUser().subscribe();
    // The login is still new, so this one is held back as well. The one call to `authenticate` is
    // that of the first half.
    service.authenticateUser().subscribe();
    expect(navigate).toHaveBeenCalled();
    expect(auth.authenticate).toHaveBeenCalledOnce();
  });
});
