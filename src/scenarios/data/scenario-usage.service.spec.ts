import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import type { Scenario } from './scenario';
import * as actions from './scenario-action-creators';
import { ScenarioUsageService } from './scenario-usage.service';

const SUBSCRIPTION = 'application/vnd.hearthbloom.event-subscription-v2+json';
const phone = (uuid: string) => ({ uuid, channel: 'ANDROID_PUSH' });
const scenarios: Record<string, Scenario> = {
  s: {
    uid: 's',
    label: '',
    active: false,
    triggers: [
      {
        category: 'TIME',
        conditions: [{ category: 'GEOLOCATION', configuration: { geofenceAssignmentUID: 'a1' } }],
      },
    ],
    actions: [{ category: 'PUSH_MESSAGE', configuration: { recipients: ['mail', 'addressed'] } }],
  },
};
const list = (content: unknown) => ({
  contentType: 'application/vnd.hearthbloom.scenario.scenarios-complete-v1+json',
  modelDate: 'today',
  content,
});
const assignments = [
  { uid: 'a1', geofenceUID: 'home', deviceUUIDs: ['watched'] },
  { uid: 'a2', geofenceUID: 'office', deviceUUIDs: ['forgotten'], scenarioComponentUID: 't' },
  { uid: 'a3', geofenceUID: 'office' },
];

describe('ScenarioUsageService', () => {
  /** What the gateway has, by topic. */
  let lists: Record<string, unknown>;
  let backend: FakeCommunicationService;
  let service: ScenarioUsageService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    backend = TestBed.inject(FakeCommunicationService);
    lists = {
      'scenarios-v1': list(Object.values(scenarios)),
      'geofence-assignments-v1': { content: assignments },
    };
    const request = backend.requestContent.bind(backend);
    vi.spyOn(backend, 'requestContent').mockImplementation((message) => {
      const { topic } = message.body as { topic?: string };
      delete backend.results[SUBSCRIPTION];
      if (topic && topic in lists) backend.results[SUBSCRIPTION] = lists[topic];
      return request(message);
    });
    service = TestBed.inject(ScenarioUsageService);
  });

  it('finds what a task names, by itself or through an assignment', async () => {
    const store = TestBed.inject(StoreService);
    store.dispatch({ type: 'SET_SOCKET_CONNECTION_STATUS', payload: WebsocketStatus.CONNECTED });
    // Another phone has just stored them, and their events are still on their way.
    store.dispatch(actions.getScenariosAfter({}));
    expect(await service.isRecipientInUse(phone('addressed'))).toBe(true);
    expect(await service.isRecipientInUse(phone('watched'))).toBe(true);
    expect(await service.isRecipientInUse(phone('forgotten'))).toBe(false);
    expect(await service.isGeofenceInUse('home')).toBe(true);
    expect(await service.isGeofenceInUse('office')).toBe(false);
    const removed = backend.calls.filter(({ call }) => call.includes('assignment-remove'));
    expect(new Set(removed.map(({ payload }) => payload))).toEqual(new Set(['a2']));
  });

  it('knows devices and their keys', async () => {
    const key = (uid: string) => ({ uid: 'switch', items: { [uid]: { uid } } });
    const triggers = [{ category: 'KEY', configuration: { items: { 'key:1': null } } }];
    const switching = [{ category: 'SWITCH', configuration: { items: { 'key:2': null } } }];
    const pressed = { uid: 's', label: '', active: true, triggers, actions: switching };
    TestBed.inject(StoreService).dispatch(actions.getScenariosAfter({ s: pressed }));
    const uids = ['key:1', 'key:2', 'key:3'];
    const isInUse = uids.map((uid) => service.isThingInUse(key(uid)));
    expect(await Promise.all(isInUse)).toEqual([true, true, false]);
    const areKeysInUse = uids.map((uid) => service.areKeysInUse([{ uid }]));
    expect(await Promise.all(areKeysInUse)).toEqual([true, false, false]);
  });

  describe('when the scenarios are not known', () => {
    const thing = { uid: 'lamp', items: {} };

    beforeEach(() => vi.useFakeTimers());
    afterEach(() => vi.useRealTimers());

    it('asks for them, and waits', async () => {
      const store = TestBed.inject(StoreService);
      store.dispatch({ type: 'SET_SOCKET_CONNECTION_STATUS', payload: WebsocketStatus.CONNECTED });
      delete lists['scenarios-v1'];
      const answer = service.isThingInUse(thing);
      expect(backend.calls).toMatchObject([{ payload: { topic: 'scenarios-v1' } }]);
      await vi.advanceTimersByTimeAsync(9000);
      store.dispatch(actions.getScenariosAfter(scenarios));
      expect(await answer).toBe(false);
    });

    it('lets nothing pass for unused', async () => {
      const questions = Promise.allSettled([
        service.isThingInUse(thing),
        service.areKeysInUse([]),
        service.isRecipientInUse({ uuid: 'other', channel: 'EMAIL' }),
        service.isGeofenceInUse('office'),
      ]);
      await vi.advanceTimersByTimeAsync(10_000);
      expect((await questions).map(({ status }) => status)).toEqual(Array(4).fill('rejected'));
    });
  });

  it('does not take a defective answer for no assignments', async () => {
    TestBed.inject(StoreService).dispatch(actions.getScenariosAfter(scenarios));
    lists['geofence-assignments-v1'] = { content: {} };
    await expect(service.isGeofenceInUse('office')).rejects.toThrow('invalid response');
  });
});
