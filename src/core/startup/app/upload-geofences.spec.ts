import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { createReducer } from '@reduxjs/toolkit';
import { createAction } from '../../store/action';
import { CommunicationService } from '../../backend/communication.service';
import { FakeCommunicationService } from '../../backend/fake-communication.service';
import * as actions from '../../store/app-action-creators';
import { resetHome } from '../../store/root-action-creators';
import { provideDomainSlice } from '../../store/slices';
import {
  GatewayStatusDetail,
  GatewayStatusValue,
  LoadStatus,
  WebsocketStatus,
} from '../../store/statuses';
import { StoreService } from '../../store/store.service';
import { GeofencingStep } from '../startup-steps';
import { uploadGeofences } from './upload-geofences';

const setGeofences = createAction<object>('SET_GEOFENCES');

it('gives the phone the geofences of the home, and takes the last one away', async () => {
  vi.useFakeTimers();
  window.hearthbloomShell = { platform: 'android', call: () => undefined };
  const setupGeofencing = vi.fn(async () => 'OK');
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideDomainSlice(
        'geofences',
        createReducer<object>({ status: LoadStatus.Uninitialized, map: new Map() }, (builder) =>
          builder.addCase(setGeofences, (_state, { payload }) => payload),
        ),
      ),
      { provide: CommunicationService, useExisting: FakeCommunicationService },
      { provide: GeofencingStep, useValue: { setupGeofencing } },
    ],
  });
  const store = TestBed.inject(StoreService);
  const home = { uid: 'home' };
  const setMap = (map: object, status = LoadStatus.FromGateway) =>
    store.dispatch(setGeofences({ status, map: new Map(Object.entries(map)) }));
  TestBed.runInInjectionContext(uploadGeofences);

  store.dispatch(actions.updateUserDevice({ userDevice: { uuid: 'phone' } }));
  store.dispatch(actions.selectGateway({ uuid: 'g 1' }));
  setMap({ home }, LoadStatus.FromCache);
  setMap({ home });
  await vi.advanceTimersByTimeAsync(2000);
  expect(setupGeofencing).not.toHaveBeenCalled();

  store.dispatch(actions.setSocketConnectionStatus(WebsocketStatus.CONNECTED));
  const gatewayStatus = {
    value: GatewayStatusValue.REGULAR,
    detail: GatewayStatusDetail.OPERATIONAL,
  };
  store.dispatch(actions.setGatewayStatus({ gatewayStatus }));
  setMap({});
  setMap({ home, work: { uid: 'work' } });
  await vi.advanceTimersByTimeAsync(1000);
  const endpoint = `${location.origin}/geofencing/g%201`;
  expect(setupGeofencing).toHaveBeenCalledExactlyOnceWith(endpoint, 'phone', [
    home,
    { uid: 'work' },
  ]);

  setMap({});
  await vi.advanceTimersByTimeAsync(1000);
  expect(setupGeofencing).toHaveBeenLastCalledWith(endpoint, 'phone', []);

  const geofences = { status: LoadStatus.FromGateway, map: new Map() };
  store.dispatch(setGeofences({ ...geofences, locationPermissionGiven: true }));
  await vi.advanceTimersByTimeAsync(1000);
  expect(setupGeofencing).toHaveBeenCalledTimes(3);

  // Another user logs in. What was known of the former one tells nothing about that home.
  setMap({ home });
  store.dispatch(resetHome());
  setMap({}, LoadStatus.Uninitialized);
  store.dispatch(actions.selectGateway({ uuid: 'g2' }));
  store.dispatch(actions.setGatewayStatus({ gatewayStatus }));
  await vi.advanceTimersByTimeAsync(1000);
  store.dispatch(actions.updateUserDevice({ userDevice: { uuid: 'next phone' } }));
  await vi.advanceTimersByTimeAsync(1000);
  expect(setupGeofencing).toHaveBeenCalledTimes(3);
  const work = { uid: 'work' };
  setMap({ work });
  await vi.advanceTimersByTimeAsync(1000);
  expect(setupGeofencing).toHaveBeenCalledTimes(4);
  expect(setupGeofencing).toHaveBeenLastCalledWith(endpoint.replace('g%201', 'g2'), 'next phone', [
    work,
  ]);
  delete window.hearthbloomShell;
  vi.useRealTimers();
});
