import { TestBed } from '@angular/core/testing';
import {
  selectGateway,
  setGatewayStatus,
  setSocketConnectionStatus,
} from '../../store/app-action-creators';
import { AppActions } from '../../store/app.actions';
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
  const appActions = TestBed.inject(AppActions);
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

  appActions.updateSkipReloadApp(true);
  appActions.updateSkipReloadApp(false);
  expect(load).toHaveBeenCalledTimes(1);

  appActions.updateSkipReloadApp(true);
  reconnect();
  expect(load).toHaveBeenCalledTimes(1);
  appActions.updateSkipReloadApp(false);
  expect(load).toHaveBeenCalledTimes(2);
});
