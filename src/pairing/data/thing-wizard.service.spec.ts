import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService, HttpStatus } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { BindingActions, selectBinding } from './binding.actions';
import { GenericResponseType } from './media-types';
import type { ErrorActions, ThingWizardAction } from './thing-wizard-action';
import { ThingWizardActionService } from './thing-wizard-action.service';
import { ThingWizardService } from './thing-wizard.service';
import { WizardNoticeService } from './wizard-notice.service';
import { wizardServices } from './wizard-services';

const SET_WIFI = 'application/vnd.hearthbloom.dlink.wifi-set-request-v1+json';
const WIFI_SET = 'application/vnd.hearthbloom.dlink.wifi-set-event-v1+json';
const LOGIN = '/oauth/api/v1/${ENV:GATEWAY_UUID}';
const popup = (text: string): ThingWizardAction => ({ type: 'popup', params: { text } });
const onError: ErrorActions = {
  errorTypes: { timeout: popup('late'), WRONG_PASSWORD: popup('wrong'), default: popup('never') },
  default: popup('other'),
};

describe('ThingWizardService', () => {
  let backend: FakeCommunicationService;
  let bus: ThingWizardActionService;
  let notices: string[];
  const getVariables = () => selectBinding(TestBed.inject(StoreService).getState()).variables;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideFakeHome(), wizardServices] });
    backend = TestBed.inject(FakeCommunicationService);
    bus = TestBed.inject(ThingWizardActionService);
    TestBed.inject(ThingWizardService);
    notices = [];
    TestBed.inject(WizardNoticeService).notice$.subscribe(({ message }) => notices.push(message));
    TestBed.inject(BindingActions).addBindingVariable('ENV:GATEWAY_UUID', 'a/b');
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  it('sends what a document asks for, with what the user has typed and what came before', async () => {
    backend.results[SET_WIFI] = { name: 'Kamera', empty: '' };
    backend.answers['POST /oauth/api/v1/a%2Fb'] = { content: { status: 'OK', id: 7 } };
    bus.sendThingWizardAction({ type: 'saveVariable', params: { key: 'psk', value: '${NAME}$&' } });
    bus.sendThingWizardAction({
      type: 'sendToGateway',
      params: {
        message: { header: { contentType: SET_WIFI }, body: { password: '${PSK}' } },
        saveVariables: { name: 'name', empty: 'psk' },
        onSuccess: {
          type: 'sendToBackend',
          params: {
            method: 'POST',
            url: LOGIN,
            body: ['${NAME}', '${PSK}'],
            saveVariables: { id: 'ID' },
            successOn: { status: 'OK' },
            onSuccess: popup('${NAME} hat die Nummer ${ID}'),
          },
        },
      },
    });
    await vi.advanceTimersByTimeAsync(0);
    expect(backend.calls).toEqual([
      { call: SET_WIFI, payload: { password: '${NAME}$&' } },
      { call: 'POST /oauth/api/v1/a%2Fb', payload: ['Kamera', '${NAME}$&'] },
    ]);
    expect(getVariables()).toMatchObject({ NAME: 'Kamera', PSK: '${NAME}$&', ID: 7 });
    expect(notices).toEqual(['Kamera hat die Nummer 7']);
    expect(JSON.stringify(vi.mocked(Logger.log).mock.calls)).not.toContain('$&');
  });

  it.each([
    [WIFI_SET, { operationId: 1 }, 'done'],
    [GenericResponseType.FAILURE, { operationId: 1, errorType: 'WRONG_PASSWORD' }, 'wrong'],
    [GenericResponseType.FAILURE, { operationId: 1, errorType: 'default' }, 'other'],
    [GenericResponseType.FAILURE, { operationId: 2 }, 'late'],
  ])('waits for the event that brings the answer: %s %j', (contentType, body, expected) => {
    backend.results[SET_WIFI] = { operationId: 1, operationContentType: WIFI_SET, timeout: 30 };
    const message = { header: { contentType: SET_WIFI } };
    bus.sendThingWizardAction({
      type: 'sendToGateway',
      params: { message, onError, onSuccess: popup('done') },
    });
    vi.advanceTimersByTime(5000);
    backend.event$.next({ header: { contentType }, body });
    vi.advanceTimersByTime(5000);
    expect(notices).toEqual([expected]);
  });

  it('lets an answer lead nowhere once the user has gone back, but stops what has begun', () => {
    backend.results[SET_WIFI] = { operationId: 1, operationContentType: WIFI_SET };
    const message = { header: { contentType: SET_WIFI } };
    const onLeave = { header: { contentType: 'stop' } };
    const followUps = { saveVariables: { id: 'ID' }, onSuccess: popup('done'), onLeave };
    const send = () =>
      bus.sendThingWizardAction({ type: 'sendToGateway', params: { message, ...followUps } });
    send();
    bus.sendThingWizardAction({ type: 'back' });
    backend.event$.next({ header: { contentType: WIFI_SET }, body: { operationId: 1, id: 7 } });
    expect(backend.calls.map(({ call }) => call)).toEqual([SET_WIFI, 'stop']);
    vi.advanceTimersByTime(10_000);
    expect(notices).toEqual([]);
    expect(getVariables()).not.toHaveProperty('ID');

    // The answer to the first attempt does not stop the second.
    backend.calls.length = 0;
    backend.results[SET_WIFI] = { operationId: 2, operationContentType: WIFI_SET };
    send();
    bus.sendThingWizardAction({ type: 'back' });
    send();
    backend.event$.next({ header: { contentType: WIFI_SET }, body: { operationId: 2 } });
    expect(backend.calls.map(({ call }) => call)).toEqual([SET_WIFI, SET_WIFI]);
    expect(notices).toEqual(['done']);
  });

  it.each<[string, ThingWizardAction, string]>([
    [
      'silence',
      {
        type: 'sendToGateway',
        params: { message: { header: { contentType: SET_WIFI } }, onError },
      },
      'late',
    ],
    [
      'a refused call',
      { type: 'sendToBackend', params: { method: 'GET', url: '/', onError } },
      'other',
    ],
    [
      'a refused call when only silence has a follow-up',
      {
        type: 'sendToBackend',
        params: { method: 'GET', url: '/', onError: { errorTypes: onError.errorTypes } },
      },
      'late',
    ],
    [
      'a call without an answer',
      { type: 'sendToBackend', params: { method: 'GET', url: '/silent', onError } },
      'late',
    ],
    [
      'an unmet condition',
      { type: 'sendToBackend', params: { method: 'GET', url: '/a', successOn: { b: 1 }, onError } },
      'other',
    ],
    ['no follow-up', { type: 'sendToBackend', params: { method: 'GET', url: '/' } }, 'GENERIC'],
    [
      'a value that leads elsewhere',
      { type: 'sendToBackend', params: { method: 'GET', url: '/a/${UP}', onError } },
      'GENERIC',
    ],
    [
      'another method',
      { type: 'sendToBackend', params: { method: 'PUT' as 'GET', url: '/a', onError } },
      'GENERIC',
    ],
  ])('tells of %s', async (_reason, action, expected) => {
    TestBed.inject(BindingActions).addBindingVariable('UP', '..');
    backend.answers['GET /a'] = { content: { b: 2 } };
    backend.answers['GET /silent'] = { code: HttpStatus.UNKNOWN };
    bus.sendThingWizardAction(action);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(notices).toEqual([expect.stringContaining(expected)]);
  });
});
