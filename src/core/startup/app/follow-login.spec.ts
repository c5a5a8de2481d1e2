/*
 * Checks what a tab does when the login changes in another one. Each test starts as anna with the
 * token 'Bearer 1', and `store` plays the other tab. The tab then either closes its home, leaves
 * the page and keeps its database paused, or takes over the new token and lets the waiting writes
 * through.
 */
import { TestBed } from '@angular/core/testing';
import { CommunicationService } from '../../backend/communication.service';
import { FakeCommunicationService } from '../../backend/fake-communication.service';
import { HttpStatus } from '../../backend/http-result';
import { WebAuthTokenService } from '../../backend/web-auth-token.service';
import { LocalConfigurationService } from '../../database/local-configuration.service';
import { PageExit } from '../../exits/page-exit';
import { getUserInfoFinished } from '../../store/app-action-creators';
import type { User } from '../../store/app-state';
import { AuthenticationSchemeType } from '../../store/permissions';
import { StoreService } from '../../store/store.service';
import { StartupService } from '../startup.service';
import { followLogin } from './follow-login';

const USER_CONTEXT = 'GET /user-service/api/v1/functions/get-user-context-by-auth-header';
const tenant = { schemeType: AuthenticationSchemeType.BEARER_TOKEN };
/**
 * The user of this tab. The cases below differ from her in the uuid or the scheme type, the two
 * values that `followLogin` compares.
 */
const anna: User = { uuid: 'anna', authentication: tenant };

describe('followLogin', () => {
  const leaveFor = vi.fn();
  const closeHome = vi.fn();
  let backend: FakeCommunicationService;
  let storage: LocalConfigurationService;
  const token = () => TestBed.inject(WebAuthTokenService).getToken();

  /** What another tab does. */
  const store = (value: string | null) => {
    if (value) localStorage.setItem('LOCAL_WEB_AUTH_TOKEN', value);
    else localStorage.removeItem('LOCAL_WEB_AUTH_TOKEN');
    // Browsers send this event only to the other tabs, not to the one that writes, so the test has
    // to send it itself.
    window.dispatchEvent(new StorageEvent('storage'));
  };

  beforeEach(async () => {
    vi.clearAllMocks();
    localStorage.setItem('LOCAL_WEB_AUTH_TOKEN', 'Bearer 1');
    TestBed.configureTestingModule({
      providers: [
        { provide: CommunicationService, useExisting: FakeCommunicationService },
        { provide: PageExit, useValue: { leaveFor } },
        { provide: StartupService, useValue: { closeHome } },
      ],
    });
    backend = TestBed.inject(FakeCommunicationService);
    storage = TestBed.inject(LocalConfigurationService);
    storage.clear();
    // `followLogin` compares with the user in the store. Without one, it would take every change
    // for another login, and the second test could not pass.
    TestBed.inject(StoreService).dispatch(getUserInfoFinished(anna));
    TestBed.runInInjectionContext(followLogin);
  });

  afterEach(() => localStorage.removeItem('LOCAL_WEB_AUTH_TOKEN'));

  // The token null ends in a new start without any request. For service staff the uuid stays
  // 'anna' and only the scheme type differs. In the last case no user is set as an answer, so
  // there is nothing that could match.
  it.each<[string, string | null, User | undefined]>([
    ['a logout', null, anna],
    ['the login of somebody else', 'Bearer 2', { ...anna, uuid: 'ben' }],
    [
      'service staff for the same home',
      'ForeignAccess 2',
      { ...anna, authentication: { schemeType: AuthenticationSchemeType.FOREIGN_ACCESS_CODE } },
    ],
    ['a login that opens nothing', 'Bearer 2', undefined],
  ])('starts anew after %s in another tab, and stores nothing more', async (_case, login, user) => {
    if (user) backend.answers[USER_CONTEXT] = { content: user };
    store(login);
    await vi.waitFor(() => expect(leaveFor).toHaveBeenCalledExactlyOnceWith());
    expect(closeHome).toHaveBeenCalledOnce();
    // The new token must not be taken over on this path, as the page still shows the home of the
    // former login.
    expect(token()).toBe('Bearer 1');

    // The database is still paused, so this write must never arrive. A new test module brings a
    // new service without the pause, which can look into the storage.
    storage.writeContent('things', { lamp: 1 });
    // Another tab's database, which nothing keeps from reading.
    TestBed.resetTestingModule();
    expect(await TestBed.inject(LocalConfigurationService).getAllKeys()).toEqual([]);
  });

  it('stays when the same user has logged in again, and stores what has waited', async () => {
    // The first answer fails, so the check has to be repeated. The good answer is set before the
    // faked clock moves on, and until then the old token stays in use.
    backend.answers[USER_CONTEXT] = { code: HttpStatus.UNKNOWN };
    vi.useFakeTimers();
    store('Bearer 2');
    storage.writeContent('things', { lamp: 1 });
    backend.answers[USER_CONTEXT] = { content: anna };
    expect(token()).toBe('Bearer 1');
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(token()).toBe('Bearer 2');
    // The write was made during the pause, so finding it here shows that the pause has ended and
    // nothing was lost.
    expect(await storage.readContent('things')).toEqual({ lamp: 1 });
    expect(leaveFor).not.toHaveBeenCalled();
  });
});
