import { inject, Injectable } from '@angular/core';
import { filter, type Observable } from 'rxjs';
import type { RootState } from './slices';
import { GatewayStatusDetail, GatewayStatusValue, WebsocketStatus } from './statuses';
import { StoreService } from './store.service';

/**
 * Whether the gateway can be used. The streams begin with the answer as of now and bring each change
 * of it; with `expected`, only the answers equal to that.
 */
@Injectable({ providedIn: 'root' })
export class GatewayStatusService {
  private readonly store = inject(StoreService);

  allStatusValid(): boolean {
    return areAllValid(this.store.getState());
  }

  onGatewayOperational(expected?: boolean): Observable<boolean> {
    return this.on(isOperational, expected);
  }

  onSocketConnected(expected?: boolean): Observable<boolean> {
    return this.on(isConnected, expected);
  }

  onAllStatusValid(expected?: boolean): Observable<boolean> {
    return this.on(areAllValid, expected);
  }

  /** For what works while the gateway is still getting ready, such as the check for an update. */
  onConnectedAndGatewayRegular(expected?: boolean): Observable<boolean> {
    return this.on((state) => isConnected(state) && isRegular(state), expected);
  }

  private on(test: (state: RootState) => boolean, expected?: boolean): Observable<boolean> {
    return this.store.select(test).pipe(filter((value) => expected == null || value === expected));
  }
}

function isConnected({ app }: RootState): boolean {
  return app.websocketStatus === WebsocketStatus.CONNECTED;
}

function isRegular({ app }: RootState): boolean {
  return app.selectedGateway?.gatewayStatus?.value === GatewayStatusValue.REGULAR;
}

function isOperational(state: RootState): boolean {
  const detail = state.app.selectedGateway?.gatewayStatus?.detail;
  return isRegular(state) && detail === GatewayStatusDetail.OPERATIONAL;
}

function areAllValid(state: RootState): boolean {
  return isConnected(state) && isOperational(state);
}
