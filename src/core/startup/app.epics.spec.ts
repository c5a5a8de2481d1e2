/*
 * Runs the startup epics with the real store against a fake backend and fake startup steps. Tests
 * dispatch through `AppActions`, let the fake answer by request or event, and read the resulting
 * `startupStatus`. Many of them replace the clock to reach time limits without waiting. The later
 * ones cover logout and a change of customer, where stored data must be kept or dropped.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { ModalContainerComponent, ModalService } from '@hb/base-ui/overlays';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { HttpStatus } from '../backend/http-result';
import { ConnectionEvent, createConnectionEvent, createMessage } from '../backend/message';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { ErrorNavigation } from '../exits/error-navigation';
import { provideFiles } from '../storage/files';
import { getUserInfoFinished, selectGateway } from '../store/app-action-creators';
import { AppActions } from '../store/app.actions';
import { GatewayStatusValue, StartupStatus, WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { AppEpics } from './app.epics';
import { provideFakeStartupSteps } from './fake-startup-steps';
import { GatewaySetupStep, WelcomeStep } from './startup-steps';
import { StoreStarterService } from './store-starter.service';
import { UserAccountService } from './user-account.service';

/**
 * Method and path together form the key under which the fake looks up an HTTP answer.
 */
const USER_CONTEXT = 'GET /user-service/api/v1/functions/get-user-context-by-auth-header';
const LOCATION = 'application/vnd.hearthbloom.user.user-location-request-v1+json';

@Component({
  selector: 'hb-test-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class DialogComponent {}

describe('AppEpics', () => {
  let backend: FakeCommunicationService;
  let actions: AppActions;
  let store: StoreService;
  // One mock serves all tests, so its calls are cleared before each.
  const errorNavigation = { show: vi.fn() };
  // A function, since every dispatch may replace the state; a stored copy would go stale.
  const app = () => store.getState().app;

  beforeEach(() => {
    errorNavigation.show.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideFiles(),
        provideFakeStartupSteps(),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
        { provide: ErrorNavigation, useValue: errorNavigation },
      ],
    });
    // The same instance that the epics get as `CommunicationService`, because that token is
    // provided with `useExisting`.
    backend = TestBed.inject(FakeCommunicationService);
    actions = TestBed.inject(AppActions);
    store = TestBed.inject(StoreService);
    const starter = TestBed.inject(StoreStarterService);
    starter.initialize();
    // Starting twice is deliberate: a second start must not make the epics answer each action
    // twice. The first test relies on it when it expects a single backend call.
    starter.initialize();
  });

  // Here rather than in the tests, so that a failing one does not leave its fake clock to the
  // next.
  afterEach(() => vi.useRealTimers());

  it('goes from the user record to a gateway and its connection', async () => {
    const gateways = { home: { uuid: 'g1', label: 'Zuhause' } };
    backend.answers[USER_CONTEXT] = { content: { uuid: 'u1', gateways } };
    actions.getUserInfo();
    expect(backend.calls).toHaveLength(1);
    // The answer is handled asynchronously, and `setGateway` needs the user's gateways in the
    // store.
    await vi.waitFor(() => expect(app().startupStatus).toBe(StartupStatus.USER_DATA_RECEIVED));

    actions.setGateway();
    actions.establishSocketConnection();
    // The gateway `g1` comes from the user record, so this also proves that `setGateway` has
    // chosen it.
    expect(backend.calls.at(-1)).toEqual({ call: 'connect', payload: { uuid: 'g1' } });
    expect(app().websocketStatus).toBe(WebsocketStatus.CONNECTING);

    backend.event$.next(createConnectionEvent(ConnectionEvent.ESTABLISHED));
    expect(app().startupStatus).toBe(StartupStatus.BACKEND_CONNECTION_ESTABLISHED);

    const type = 'application/vnd.hearthbloom.gateway-status-response-v2+json';
    const gatewayStatus = { value: GatewayStatusValue.REGULAR };
    backend.event$.next(createMessage(type, { gatewayStatus }));
    // The status message is merged into the selected gateway: the label from the user record
    // survives.
    expect(app().selectedGateway).toMatchObject({ label: 'Zuhause', gatewayStatus });
  });

  // The columns are the name, the backend's answer, the milliseconds before the app gives up, and
  // the arguments of each expected error page. `[]` means no page, `[[]]` one page shown without
  // arguments.
  it.each([
    ['a refusal', { code: 401 }, 0, []],
    ['a server error', { code: 503 }, 0, [['USER_SERVICE_SERVER_ERROR']]],
    ['no answer', { code: HttpStatus.UNKNOWN }, 10_000, [[]]],
    ['the login page of a hotspot', { content: '<html></html>' }, 10_000, [[]]],
  ])('takes %s for no user', async (_name, answer, patience, errorPages) => {
    vi.useFakeTimers();
    backend.answers[USER_CONTEXT] = answer;
    actions.getUserInfo();
    // Stops 1 ms short of the limit: 10,000 gives 9,999, while 0 stays 0 and only lets pending
    // promises finish.
    await vi.advanceTimersByTimeAsync(patience && patience - 1);
    // With patience nothing may show yet. Without it the outcome is already final: no page for
    // 401, one for 503.
    expect(errorNavigation.show).toHaveBeenCalledTimes(patience ? 0 : errorPages.length);
    await vi.advanceTimersByTimeAsync(1);
    expect(app().startupStatus).toBe(StartupStatus.USER_DATA_FAILED);
    expect(errorNavigation.show.mock.calls).toEqual(errorPages);
  });

  it('asks for the user again when an answer was lost', async () => {
    vi.useFakeTimers();
    backend.answers[USER_CONTEXT] = { code: HttpStatus.UNKNOWN };
    actions.getUserInfo();
    // Still within the 10 seconds of patience. The answer changes now, so a repeated request in
    // the last second has to pick it up.
    await vi.advanceTimersByTimeAsync(9000);
    backend.answers[USER_CONTEXT] = { content: { uuid: 'u1' } };
    await vi.advanceTimersByTimeAsync(1000);
    expect(app()).toMatchObject({ startupStatus: StartupStatus.USER_DATA_RECEIVED });
    expect(errorNavigation.show).not.toHaveBeenCalled();
  });

  it('drops the login state only after the refused call has been dealt with', () => {
    vi.useFakeTimers();
    backend.httpEvent$.next(createConnectionEvent(ConnectionEvent.HTTP_NOT_AUTHORIZED));
    // The event alone changes nothing; the logout waits for a timer of 0 ms, which gives the
    // refused call's own handling time to run first.
    expect(app().startupStatus).toBe(StartupStatus.LOGGED_IN);
    vi.advanceTimersByTime(0);
    expect(app().startupStatus).toBe(StartupStatus.LOGGED_OUT);
  });

  // A cancelled login arrives as a success with the message `CANCEL` and shows no error page. The
  // same message without success is a failure, and is passed to the page.
  it.each([
    [{ success: true, message: '' }, StartupStatus.LOGGED_IN, []],
    [{ success: true, message: 'CANCEL' }, StartupStatus.LOGGED_OUT, []],
    [{ success: false, message: 'CANCEL' }, StartupStatus.LOGGED_OUT, [['CANCEL']]],
  ])('takes the login result %o', (result, status, errorPages) => {
    actions.resetLoginState();
    backend.login = of(result);
    actions.authenticateUser();
    expect(app().startupStatus).toBe(status);
    expect(errorNavigation.show.mock.calls).toEqual(errorPages);
  });

  it('opens no login over a registration, and offers it below', () => {
    // This login would succeed at once, so a status of `LOGGED_OUT` afterwards proves that it was
    // not opened.
    backend.login = of({ success: true, message: '' });
    Object.assign(TestBed.inject(GatewaySetupStep), { isRegistering: true });
    actions.resetLoginState();
    actions.authenticateUser();
    expect(app().startupStatus).toBe(StartupStatus.LOGGED_OUT);
    expect(TestBed.inject(AppEpics).isLoginLeft()).toBe(true);
  });

  // A latitude of 0 is a valid place and must not be taken for a missing one. Without a time zone,
  // the record counts as no location.
  it.each([
    [{ lat: 0, lng: 9, timeZone: 'UTC' }, StartupStatus.GATEWAY_LOCATION_SET],
    [{ lat: 1, lng: 9 }, StartupStatus.NO_GATEWAY_LOCATION_FOUND],
    [undefined, StartupStatus.NO_GATEWAY_LOCATION_FOUND],
  ])('takes %o for the location of the gateway', (location, status) => {
    // An entry of undefined is still an answer, namely that there is no location. The next test
    // sets no entry and runs into the time limit instead.
    backend.results[LOCATION] = location;
    actions.getUserGatewayLocation();
    expect(app().startupStatus).toBe(status);
  });

  it('does not wait for ever', () => {
    vi.useFakeTimers();
    actions.getUserGatewayLocation();
    // The location has 10 seconds to arrive, the connection below 3; each ends in a failed status
    // of its own.
    vi.advanceTimersByTime(10000);
    expect(app().startupStatus).toBe(StartupStatus.GATEWAY_LOCATION_FAILED);
    actions.establishSocketConnection();
    vi.advanceTimersByTime(3000);
    expect(app().startupStatus).toBe(StartupStatus.BACKEND_CONNECTION_FAILED);
  });

  it('expects nothing of a connection that belongs to a lost login', () => {
    vi.useFakeTimers();
    store.dispatch(selectGateway({ uuid: 'g1' }));
    actions.establishSocketConnection();
    actions.resetLoginState();
    // The 3 seconds after which a connection counts as failed. If the reset did not end that wait,
    // `BACKEND_CONNECTION_FAILED` would replace `LOGGED_OUT`.
    vi.advanceTimersByTime(3000);
    expect(app().startupStatus).toBe(StartupStatus.LOGGED_OUT);
  });

  // The promises are made inside functions, so the rejection arises only when logout is called and
  // has somebody to handle it.
  it.each([
    ['refuses', () => Promise.reject(new Error('offline'))],
    ['never answers', () => new Promise<never>(() => {})],
  ])('keeps the user, with all data, when the phone %s to log out', async (_name, logout) => {
    const storage = TestBed.inject(LocalConfigurationService);
    await storage.writeAndWait('things', {});
    store.dispatch(getUserInfoFinished({ uuid: 'anna' }));
    vi.spyOn(backend, 'logout').mockImplementation(logout);
    vi.useFakeTimers();
    // The expectation is attached before the clock moves, so the rejection is handled when it
    // comes. Awaiting it right here would hang, as nothing would advance the fake time.
    const failure = expect(TestBed.inject(UserAccountService).logout()).rejects.toThrow();
    await vi.advanceTimersByTimeAsync(10_000);
    await failure;
    vi.useRealTimers();
    expect(app().user).toEqual({ uuid: 'anna' });
    expect(await storage.readContent('things')).toEqual({});
  });

  it('greets a new customer, and forgets the home of the one before', async () => {
    const storage = TestBed.inject(LocalConfigurationService);
    const welcome = vi.spyOn(TestBed.inject(WelcomeStep), 'showWelcomeModal');
    // Plays a login up to the end of the cache check, which compares the customer with the one
    // whose data the phone keeps.
    const logIn = async (customerId: string) => {
      store.dispatch(getUserInfoFinished({ uuid: customerId, information: { customerId } }));
      actions.validateUserCache();
      const done = StartupStatus.LOCAL_CACHE_VALIDATION_DONE;
      await vi.waitFor(() => expect(app().startupStatus).toBe(done));
    };
    TestBed.createComponent(ModalContainerComponent).detectChanges();
    // Collects the selected gateway at the moment the dialog ends, which shows the order of the
    // two events and not just their results.
    const homesAtDialogEnd: unknown[] = [];
    storage.clear();
    await logIn('anna');
    // Written after the first login, so it tells whether a later one wipes the storage.
    storage.writeContent('things', {});
    store.dispatch(selectGateway({ uuid: 'g1' }));
    TestBed.inject(ModalService).create(DialogComponent, {}, 0, () =>
      homesAtDialogEnd.push(app().selectedGateway?.uuid),
    );
    // The same customer again: the dialog stays open and the data stays in place.
    await logIn('anna');
    expect(homesAtDialogEnd).toEqual([]);
    expect(await storage.readContent('things')).toEqual({});
    // A slow phone takes its time to tell whose home it keeps.
    const customer = await storage.readContent('customer-id');
    // The true value has been read beforehand, because the mock replaces the next read and hands
    // it over after 1500 ms. Reads after that one are real again.
    vi.spyOn(storage, 'readContent').mockImplementationOnce(
      () => new Promise((resolve) => setTimeout(resolve, 1500, customer)),
    );
    await logIn('ben');
    expect(await storage.readContent('things')).toBeUndefined();
    // What the new customer has just accepted is not asked again.
    expect(await storage.readContent('user-data-policy-already-read')).toBe(true);
    expect(app()).toMatchObject({ selectedGateway: { uuid: null }, user: { uuid: 'ben' } });
    // Three logins by two customers lead to one greeting in all.
    expect(welcome).toHaveBeenCalledOnce();
    // Dialogs react to their end, so by then the former home has to be gone.
    expect(homesAtDialogEnd).toEqual([null]);

    // When the backend accepts the logout, the user and every stored key go, including the id by
    // which the next login would recognize the customer.
    await TestBed.inject(UserAccountService).logout();
    expect(app().user).toBeNull();
    expect(await storage.getAllKeys()).toEqual([]);
  });
});
