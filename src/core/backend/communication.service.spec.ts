import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { ErrorNavigation } from '../startup/error-navigation';
import { ENVIRONMENT, localEnvironment } from '../storage/environment';
import { AuthWrapper } from './auth-wrapper';
import { CommunicationService } from './communication.service';
import { HttpWrapper } from './http-wrapper';
import { ConnectionEvent } from './message';
import { SocketWrapper } from './socket-wrapper';

describe('CommunicationService', () => {
  const request = vi.fn<HttpWrapper['request']>();
  const authenticate = vi.fn<AuthWrapper['authenticate']>();
  let service: CommunicationService;

  beforeEach(() => {
    request.mockReset();
    TestBed.configureTestingModule({
      providers: [
        { provide: ENVIRONMENT, useValue: localEnvironment('https://backend.example') },
        { provide: HttpWrapper, useValue: { request } },
        { provide: AuthWrapper, useValue: { authenticate } },
        { provide: SocketWrapper, useValue: {} },
      ],
    });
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
    service.getRequest(path);
    expect(request).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ url, authorize }));
  });

  it.each([
    ['/user/api/v1/users', true, 401, ConnectionEvent.HTTP_NOT_AUTHORIZED],
    ['/user/api/v1/users', true, 404, undefined],
    ['/user/api/v1/users', false, 401, undefined],
    ['https://maps.example/api/v1/tiles', true, 401, undefined],
  ])('%s with login %s answering %s tells %s', async (path, useAuthHeader, code, event) => {
    const failure = { code, content: [] };
    request.mockRejectedValue(failure);
    const result = firstValueFrom(service.getRequest(path, null, null, useAuthHeader));
    await expect(result).rejects.toBe(failure);
    const latest = await firstValueFrom(service.getHttpEventStream());
    expect(latest?.header.contentType).toBe(event);
  });

  it('starts no login once the error page shows', () => {
    TestBed.inject(ErrorNavigation).shown = true;
    service.authenticateUser().subscribe();
    expect(authenticate).not.toHaveBeenCalled();
  });
});
