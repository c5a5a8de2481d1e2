import { inject, Injectable } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import type { LoginResult } from '../backend/auth-wrapper';
import { CommunicationService } from '../backend/communication.service';
import { ENVIRONMENT } from '../settings/environment';
import * as actions from './app-action-creators';
import type { UserDevice, UserGateway } from './app-state';
import { type StartupStatus, WebsocketStatus } from './statuses';
import { StoreService } from './store.service';

/** Changes the app slice, and starts the steps that `AppEpics` carries out. */
@Injectable({ providedIn: 'root' })
export class AppActions {
  private readonly communicationService = inject(CommunicationService);
  private readonly socketEndpoint = inject(ENVIRONMENT).socketEndpoint;
  private readonly store = inject(StoreService);

  /** For the few actions of the app slice that a domain sends itself. */
  dispatchAction(type: string, payload?: unknown): void {
    this.store.dispatch({ type, payload: payload || {} });
  }

  /** Connects to the selected gateway. */
  establishSocketConnection(): void {
    const uuid = this.store.getState().app.selectedGateway?.uuid;
    this.store.dispatch(actions.establishSocketConnectionInit());
    if (uuid) this.communicationService.connect(this.socketEndpoint, { uuid });
  }

  /** When another app comes in front: the socket may die unnoticed, so it counts as lost. */
  setSocketConnectionShutDown(): void {
    this.store.dispatch(actions.setSocketConnectionStatus(WebsocketStatus.DISCONNECTED));
  }

  /** For an app that is in front again: its old socket may have died without a word. */
  reopenSocketConnection(): void {
    const { user, selectedGateway } = this.store.getState().app;
    const uuid = selectedGateway?.uuid;
    if (user && uuid) this.communicationService.connect(this.socketEndpoint, { uuid });
  }

  resetLoginState(): void {
    this.store.dispatch(actions.resetLoginState(null));
  }

  authenticateUser(): void {
    this.store.dispatch(actions.authenticateUserInit());
  }

  saveForeignAccessCode(code: string): Observable<LoginResult> {
    return this.communicationService
      .saveForeignAccessCode(code)
      .pipe(
        tap(({ success }) =>
          this.store.dispatch(
            success ? actions.authenticateUserFinished() : actions.authenticateUserError(),
          ),
        ),
      );
  }

  getUserInfo(): void {
    this.store.dispatch(actions.getUserInfoInit());
  }

  validateUserCache(): void {
    this.store.dispatch(actions.validateUserCacheInit(null));
  }

  /** Selects the user's first gateway. */
  setGateway(): void {
    const { user } = this.store.getState().app;
    // Someone who has logged out meanwhile is not asked to add a gateway.
    if (!user) return;
    const [gateway] = Object.values(user.gateways ?? {});
    this.store.dispatch(
      gateway ? actions.selectGateway(gateway) : actions.selectGatewayNoGatewayAttached(null),
    );
  }

  setupSelectedGateway(): void {
    this.store.dispatch(actions.setupSelectedGatewayInit(null));
  }

  finishGatewaySelect(gateway: UserGateway): void {
    this.store.dispatch(actions.setupSelectedGatewayFinished(gateway));
  }

  getPushToken(): void {
    this.store.dispatch(actions.getPushTokenInit());
  }

  getUserDevice(): void {
    this.store.dispatch(actions.getUserDeviceInit());
  }

  setupUserDevice(): void {
    const { device } = this.store.getState().app;
    this.store.dispatch(
      device ? actions.setupUserDeviceFinished(device) : actions.setupUserDeviceInit(null),
    );
  }

  updateUserDevice(userDevice: UserDevice): void {
    this.store.dispatch(actions.updateUserDevice({ userDevice }));
  }

  getUserGatewayLocation(): void {
    this.store.dispatch(actions.getUserGatewayLocationInit(null));
  }

  setupUserGatewayLocation(): void {
    this.store.dispatch(actions.setupUserGatewayLocationInit());
  }

  showLocationRequestScreen(): void {
    this.store.dispatch(actions.showLocationRequestScreenInit(null));
  }

  displayCustomMessage(): void {
    this.store.dispatch(actions.displayCustomMessageFinished(null));
  }

  setStartupStatus(status: StartupStatus): void {
    this.store.dispatch(actions.setStartupState(status));
  }

  /** True before another app, such as the camera, comes in front; false when its result is stored. */
  updateSkipReloadApp(skipReloadApp: boolean): void {
    this.store.dispatch(actions.skipReloadApp({ skipReloadApp }));
  }
}
