import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { ConnectionEvent, createConnectionEvent, createMessage } from '../backend/message';
import { ErrorNavigation } from '../exits/error-navigation';
import { UserDataPolicyModalService } from '../first-run/user-data-policy/user-data-policy-modal.service';
import { provideFiles } from '../storage/files';
import { provideTranslations } from '../storage/translations';
import { AppActions } from '../store/app.actions';
import { GatewayStatusDetail, GatewayStatusValue, StartupStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { provideFakeStartupSteps } from './fake-startup-steps';
import {
  GatewayLocationStep,
  LocationPermissionStep,
  PushStep,
  UserDeviceStep,
} from './startup-steps';
import { StartupService } from './startup.service';
import { StoreStarterService } from './store-starter.service';

const USER_CONTEXT = 'GET /user-service/api/v1/functions/get-user-context-by-auth-header';
const LOCATION = 'application/vnd.hearthbloom.user.user-location-request-v1+json';
const GATEWAY_STATUS = 'application/vnd.hearthbloom.gateway-status-update-event-v2+json';

describe('StartupService', () => {
  let backend: FakeCommunicationService;
  let store: StoreService;
  let openHomes: boolean[];
  const errorNavigation = { show: vi.fn(), shown: false };
  const setupUserDevice = vi.fn(() => of(null));
  const status = () => store.getState().app.startupStatus;
  const sendStatus = (value: GatewayStatusValue) => {
    const gatewayStatus = { value, detail: GatewayStatusDetail.OPERATIONAL };
    backend.event$.next(createMessage(GATEWAY_STATUS, { gatewayStatus }));
  };

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideFiles(),
        provideTranslations(),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
        { provide: ErrorNavigation, useValue: errorNavigation },
        {
          provide: UserDataPolicyModalService,
          useValue: { checkUserDataPolicyRead: async () => true },
        },
        provideFakeStartupSteps(),
      ],
    });
    TestBed.inject(UserDeviceStep).setupUserDevice = setupUserDevice;
    backend = TestBed.inject(FakeCommunicationService);
    backend.answers[USER_CONTEXT] = {
      content: { uuid: 'u1', gateways: { home: { uuid: 'g1' } } },
    };
    backend.results[LOCATION] = { lat: 0, lng: 0, timeZone: 'Africa/Accra' };
    store = TestBed.inject(StoreService);
    TestBed.inject(StoreStarterService).initialize();
    const startupService = TestBed.inject(StartupService);
    openHomes = [];
    startupService.isHomeOpen$.subscribe((isOpen) => openHomes.push(isOpen));
    startupService.initialize();
    startupService.initialize();
  });

  it('goes from a stored login to the end, and waits for the gateway on its way', async () => {
    await vi.waitFor(() => expect(status()).toBe(StartupStatus.GATEWAY_SELECTED));
    expect(openHomes).toEqual([false, true]);
    expect(backend.calls.filter(({ call }) => call === USER_CONTEXT)).toHaveLength(1);

    backend.event$.next(createConnectionEvent(ConnectionEvent.ESTABLISHED));
    sendStatus(GatewayStatusValue.INITIALIZING);
    await vi.waitFor(() => expect(status()).toBe(StartupStatus.NO_USER_DEVICE));
    sendStatus(GatewayStatusValue.REGULAR);
    expect(status()).toBe(StartupStatus.DONE);

    // A gate opens once, not with each new connection.
    sendStatus(GatewayStatusValue.INITIALIZING);
    sendStatus(GatewayStatusValue.REGULAR);
    expect(setupUserDevice).toHaveBeenCalledOnce();
  });

  it('registers for messages also when the connection comes late', async () => {
    const register = vi.spyOn(TestBed.inject(PushStep), 'startPushInitialization');
    const isLate = () => expect(status()).toBe(StartupStatus.BACKEND_CONNECTION_FAILED);
    await vi.waitFor(isLate, 10_000);
    expect(register).not.toHaveBeenCalled();
    backend.event$.next(createConnectionEvent(ConnectionEvent.ESTABLISHED));
    sendStatus(GatewayStatusValue.REGULAR);
    await vi.waitFor(() => expect(status()).toBe(StartupStatus.DONE));
    expect(register).toHaveBeenCalledOnce();
  });

  it.each([
    ['is known', true, { lat: 0, lng: 0, timeZone: 'UTC' }, []],
    ['is missing', false, {}, ['permission', 'location']],
    ['is missing, but may be looked up', true, {}, ['location']],
  ])('asks on Android for no more than it needs when the location %s', async (...parameters) => {
    const [, isGranted, location, expected] = parameters;
    window.hearthbloomShell = { platform: 'android', call: () => undefined };
    const asked: string[] = [];
    const permission = TestBed.inject(LocationPermissionStep);
    permission.locationPermissionAlreadyGranted = async () => isGranted;
    permission.showLocationRequestScreen = () => of(asked.push('permission'));
    TestBed.inject(GatewayLocationStep).setupUserGatewayLocation = () =>
      of({ lat: 1, lng: asked.push('location'), timeZone: 'UTC' });
    backend.results[LOCATION] = location;

    await vi.waitFor(() => expect(status()).toBe(StartupStatus.GATEWAY_SELECTED));
    backend.event$.next(createConnectionEvent(ConnectionEvent.ESTABLISHED));
    sendStatus(GatewayStatusValue.REGULAR);
    await vi.waitFor(() => expect(status()).toBe(StartupStatus.DONE));
    expect(asked).toEqual(expected);
    delete window.hearthbloomShell;
  });

  it('forgets everything that was under way when the login is lost', async () => {
    await vi.waitFor(() => expect(status()).toBe(StartupStatus.GATEWAY_SELECTED));
    backend.event$.next(createConnectionEvent(ConnectionEvent.ESTABLISHED));
    await vi.waitFor(() => expect(status()).toBe(StartupStatus.NO_USER_DEVICE));

    const actions = TestBed.inject(AppActions);
    actions.resetLoginState();
    sendStatus(GatewayStatusValue.REGULAR);
    actions.setStartupStatus(StartupStatus.GATEWAY_SELECTED);
    expect(openHomes).toEqual([false, true, false]);
    expect(setupUserDevice).not.toHaveBeenCalled();

    actions.setStartupStatus(StartupStatus.LOGGED_IN);
    await vi.waitFor(() => expect(openHomes).toEqual([false, true, false, true]));
  });
});
