import { TestBed } from '@angular/core/testing';
import {
  selectGateway,
  setGatewayStatus,
  setSocketConnectionStatus,
  skipReloadApp,
} from '../../store/app-action-creators';
import { GatewayStatusDetail, GatewayStatusValue, WebsocketStatus } from '../../store/statuses';
import { StoreService } from '../../store/store.service';
import { StoreStarterService } from '../store-starter.service';
import { reloadHome } from './reload-home';

it('loads the home after each new connection, and once a photo is taken', () => {
  const load = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: StoreStarterService, useValue: { loadStoreData: load } }],
  });
  const store = TestBed.inject(StoreService);
  const takePhoto = (isOpen: boolean) => store.dispatch(skipReloadApp({ skipReloadApp: isOpen }));
  const gatewayStatus = {
    value: GatewayStatusValue.REGULAR,
    detail: GatewayStatusDetail.OPERATIONAL,
  };
  const reconnect = () => {
    store.dispatch(setSocketConnectionStatus(WebsocketStatus.DISCONNECTED));
    store.dispatch(setSocketConnectionStatus(WebsocketStatus.CONNECTED));
  };
  TestBed.runInInjectionContext(reloadHome);
  store.dispatch(selectGateway({ uuid: 'home' }));
  store.dispatch(setGatewayStatus({ gatewayStatus }));
  reconnect();
  expect(load).toHaveBeenCalledTimes(1);

  takePhoto(true);
  takePhoto(false);
  expect(load).toHaveBeenCalledTimes(1);

  takePhoto(true);
  reconnect();
  expect(load).toHaveBeenCalledTimes(1);
  takePhoto(false);
  expect(load).toHaveBeenCalledTimes(2);
});
