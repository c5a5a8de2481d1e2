import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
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
const assignments = [
  { uid: 'a1', geofenceUID: 'home', deviceUUIDs: ['watched'] },
  { uid: 'a2', geofenceUID: 'office', deviceUUIDs: ['forgotten'], scenarioComponentUID: 't' },
  { uid: 'a3', geofenceUID: 'office' },
];

describe('ScenarioUsageService', () => {
  let backend: FakeCommunicationService;
  let service: ScenarioUsageService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    backend = TestBed.inject(FakeCommunicationService);
    backend.results[SUBSCRIPTION] = { content: assignments };
    service = TestBed.inject(ScenarioUsageService);
  });

  it('finds what a task names, by itself or through an assignment', async () => {
    TestBed.inject(StoreService).dispatch(actions.getScenariosAfter(scenarios));
    expect(await service.isRecipientInUse(phone('addressed'))).toBe(true);
    expect(await service.isRecipientInUse(phone('watched'))).toBe(true);
    expect(await service.isRecipientInUse(phone('forgotten'))).toBe(false);
    expect(await service.isGeofenceInUse('home')).toBe(true);
    expect(await service.isGeofenceInUse('office')).toBe(false);
    const removed = backend.calls.filter(({ call }) => call.includes('assignment-remove'));
    expect(new Set(removed.map(({ payload }) => payload))).toEqual(new Set(['a2']));
  });

  it('lets nothing pass for unused that it cannot know', async () => {
    const mail = { uuid: 'other', channel: 'EMAIL' };
    await expect(service.isRecipientInUse(mail)).rejects.toThrow('not known yet');
    await expect(service.isGeofenceInUse('office')).rejects.toThrow('not known yet');

    TestBed.inject(StoreService).dispatch(actions.getScenariosAfter(scenarios));
    expect(await service.isRecipientInUse(mail)).toBe(false);
    backend.results[SUBSCRIPTION] = { content: {} };
    await expect(service.isGeofenceInUse('office')).rejects.toThrow('invalid response');
  });
});
