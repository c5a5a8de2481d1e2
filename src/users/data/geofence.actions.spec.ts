import { TestBed } from '@angular/core/testing';
import { createMessage, FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import type { Geofence } from './geofence-action-creators';
import { GeofenceActions } from './geofence.actions';
import { selectGeofences } from './geofences.reducer';

const mediaType = (name: string) => `application/vnd.hearthbloom.geofence.geofence-${name}-v1+json`;
const ADD = mediaType('add-request');
const office: Geofence = { uid: 'office', label: 'Büro', lat: 51, lng: 10, radius: 400 };

describe('GeofenceActions', () => {
  const toast = { showFailure: vi.fn() };
  let backend: FakeCommunicationService;
  let geofenceActions: GeofenceActions;
  const state = () => selectGeofences(TestBed.inject(StoreService).getState());
  const known = () => [...state().map.values()];

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: ErrorToastService, useValue: toast }],
    });
    backend = TestBed.inject(FakeCommunicationService);
    geofenceActions = TestBed.inject(GeofenceActions);
    backend.results[ADD] = { ...office, since: 'today' };
    await geofenceActions.createGeofence(office);
  });

  it('keeps what the gateway has made of a new geofence and of its changes', () => {
    expect(backend.calls).toEqual([{ call: ADD, payload: { ...office, uid: null } }]);
    expect(known()).toEqual([{ ...office, since: 'today' }]);

    backend.results[mediaType('radius-change-request')] = { uid: 'office', radius: 600 };
    geofenceActions.changeRadius('office', 599);
    expect(known()).toMatchObject([{ ...office, radius: 600 }]);
  });

  it('makes a geofence only once, however late its answer comes', async () => {
    delete backend.results[ADD];
    const garden = { ...office, label: 'Garten' };
    const created = geofenceActions.createGeofence(garden);
    const event = createMessage(mediaType('added-event'), { ...garden, uid: 'garden' });
    backend.event$.next(event);
    expect(await created).toMatchObject({ uid: 'garden' });
    expect(await geofenceActions.createGeofence(garden)).toBe(await created);
    expect(backend.calls.filter(({ call }) => call === ADD)).toHaveLength(2);
  });

  it('stays with the stored geofence after a refusal, and tells the user', () => {
    const types = ['position-change-request', 'remove-request'].map(mediaType);
    types.forEach((type) => backend.refused.add(type));
    geofenceActions.changePosition('office', 11, 52);
    expect(state().refusedChange).toEqual({ uid: 'office', lng: 11, lat: 52, isLost: false });
    expect(toast.showFailure).toHaveBeenCalledOnce();
    geofenceActions.removeGeofence('office');
    expect(toast.showFailure).toHaveBeenCalledTimes(2);
    expect(known()).toMatchObject([office]);
  });

  it('follows the changes of others', async () => {
    const announce = (name: string, body: unknown) =>
      backend.event$.next(createMessage(mediaType(name), body));
    const garden = { ...office, uid: 'garden' };
    announce('added-event', { uid: 'nowhere' });
    announce('added-event', garden);
    announce('label-changed-event', { uid: 'garden', label: 'Garten' });
    announce('removed-event', 'office');
    await vi.waitFor(() => expect(known()).toEqual([{ ...garden, label: 'Garten' }]));
    geofenceActions.removeGeofence('office');
    expect(backend.calls).toHaveLength(1);
  });
});
