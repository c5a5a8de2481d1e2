import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ErrorNavigation } from '../exits/error-navigation';
import { HttpWrapper } from './http-wrapper';
import { WebAuthTokenService } from './web-auth-token.service';
import { WebAuthWrapperService } from './web-auth-wrapper.service';

describe('WebAuthWrapperService', () => {
  const request = vi.fn<HttpWrapper['request']>();
  const replace = vi.fn<(address: string) => void>();
  const show = vi.fn<ErrorNavigation['show']>();
  const token = () => TestBed.inject(WebAuthTokenService).getToken();

  /** Each page load has its own service. */
  const load = () => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        { provide: HttpWrapper, useValue: { request } },
        { provide: ErrorNavigation, useValue: { show } },
        { provide: DOCUMENT, useValue: { location: { replace }, baseURI: 'https://home/' } },
      ],
    });
    return TestBed.inject(WebAuthWrapperService);
  };

  /** Goes to the login, and back to a new page with the state that the login was given. */
  const logIn = async () => {
    load().authenticate();
    await vi.waitFor(() => expect(replace).toHaveBeenCalledOnce());
    const { searchParams } = new URL(replace.mock.lastCall![0]);
    replace.mockClear();
    return searchParams.get('state')!;
  };

  beforeEach(() => {
    sessionStorage.clear();
    localStorage.clear();
    vi.clearAllMocks();
    request.mockResolvedValue({ code: 200, content: { access_token: 'abc' } });
  });

  it('goes on trying to leave for the login when the browser has dropped that', async () => {
    vi.useFakeTimers();
    load().authenticate();
    await vi.advanceTimersByTimeAsync(30_000);
    vi.useRealTimers();
    const [[address], ...others] = replace.mock.calls;
    expect(others).toEqual([[address]]);
  });

  it('leaves for the login once, with a state of its own each time', async () => {
    const service = load();
    service.authenticate();
    service.authenticate();
    await vi.waitFor(() => expect(replace).toHaveBeenCalled());
    expect(request).toHaveBeenCalledOnce();

    // A move through the browser's history has cancelled the first attempt.
    window.dispatchEvent(new PopStateEvent('popstate'));
    const [[address], ...others] = replace.mock.calls;
    expect(others).toEqual([[address]]);
    replace.mockClear();
    expect(await logIn()).not.toBe(await logIn());
  });

  it('starts the app with the token of the returned code, and forgets it at logout', async () => {
    const state = await logIn();
    const service = load();
    await service.finishLogin({ code: 'a', state });
    expect(token()).toBe('Bearer abc');
    expect(replace).toHaveBeenCalledExactlyOnceWith('https://home/');

    await service.logout();
    expect(token()).toBe('invalid');
    expect([load().isNew, load().isNew]).toEqual([true, false]);
  });

  it('asks for the login again when it was refused, and gives up after the second time', async () => {
    await logIn();
    await load().finishLogin({ code: 'a', state: 'forged' });
    await vi.waitFor(() => expect(replace).toHaveBeenCalledOnce());
    expect(show).not.toHaveBeenCalled();

    await load().finishLogin({ error: 'server_error' });
    expect(show).toHaveBeenCalledOnce();
    expect(replace).toHaveBeenCalledOnce();
    expect(token()).toBe('invalid');
  });

  it('logs in again for a code whose token was lost on its way', async () => {
    vi.useFakeTimers();
    sessionStorage.setItem('LOGIN_STATE', 'a');
    request.mockReturnValueOnce(new Promise(() => undefined));
    request.mockRejectedValueOnce({ code: 400, content: [] });
    void load().finishLogin({ code: 'a', state: 'a' });
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(request.mock.lastCall![0].method).toBe('HEAD');
    expect(show).not.toHaveBeenCalled();
  });

  it.each([
    [
      'the storage of the browser is full',
      async () => {
        const setItem = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
          throw new DOMException('full', 'QuotaExceededError');
        });
        load().authenticate();
        setItem.mockRestore();
      },
    ],
    ['the login does not answer', async () => void load().authenticate()],
    [
      'the code gives no token',
      async () => {
        const state = 'a';
        sessionStorage.setItem('LOGIN_STATE', state);
        await load().finishLogin({ code: 'a', state });
      },
    ],
  ])('shows the error page when %s', async (_case, act) => {
    request.mockRejectedValue({ code: 503, content: [] });
    await act();
    await vi.waitFor(() => expect(show).toHaveBeenCalledOnce());
    expect(replace).not.toHaveBeenCalled();
  });
});
