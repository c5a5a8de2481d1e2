import { createReducer, type Draft, isAnyOf } from '@reduxjs/toolkit';
import { isEqual } from '@hb/base-ui/util';
import * as actions from './app-action-creators';
import {
  type AppState,
  type GatewayReport,
  initialAppState,
  type SelectedGateway,
  type UserGateway,
} from './app-state';
import { resetHome } from './root-action-creators';
import {
  FirmwareStatusValue,
  GatewayStatusInfo,
  GatewayStatusValue,
  StartupStatus,
  WebsocketStatus,
} from './statuses';

/** Actions that do nothing but lead the start to its next status. */
const startupSteps = new Map<string, StartupStatus>([
  [actions.authenticateUserFinished.type, StartupStatus.LOGGED_IN],
  [actions.authenticateUserError.type, StartupStatus.LOGGED_OUT],
  [actions.validateUserCacheFinished.type, StartupStatus.LOCAL_CACHE_VALIDATION_DONE],
  [actions.establishSocketConnectionSuccess.type, StartupStatus.BACKEND_CONNECTION_ESTABLISHED],
  [actions.establishSocketConnectionFailure.type, StartupStatus.BACKEND_CONNECTION_FAILED],
  [actions.getPushTokenFinished.type, StartupStatus.PUSH_TOKEN_RECEIVED],
  [actions.getPushTokenError.type, StartupStatus.NO_PUSH_TOKEN_RECEIVED],
  [actions.getUserDeviceError.type, StartupStatus.NO_USER_DEVICE],
  [actions.setupUserDeviceError.type, StartupStatus.NO_USER_DEVICE_CREATED],
  [actions.getUserGatewayLocationEmpty.type, StartupStatus.NO_GATEWAY_LOCATION_FOUND],
  [actions.getUserGatewayLocationError.type, StartupStatus.GATEWAY_LOCATION_FAILED],
  [actions.setupUserGatewayLocationFinished.type, StartupStatus.GATEWAY_LOCATION_SET],
  [actions.setupUserGatewayLocationError.type, StartupStatus.GATEWAY_LOCATION_FAILED],
  [actions.showLocationRequestScreenFinished.type, StartupStatus.LOCATION_PERMISSION_SHOWN],
  [actions.showLocationRequestScreenError.type, StartupStatus.LOCATION_PERMISSION_SHOWN],
  [actions.displayCustomMessageFinished.type, StartupStatus.CUSTOM_MESSAGE_FINISHED],
]);

export const appReducer = createReducer(initialAppState, (builder) =>
  builder
    .addCase(actions.resetLoginState, (state) => {
      state.startupStatus = StartupStatus.LOGGED_OUT;
      state.user = null;
    })
    .addCase(actions.getUserInfoFinished, (state, { payload }) => {
      state.startupStatus = StartupStatus.USER_DATA_RECEIVED;
      update(state, 'user', payload);
    })
    .addCase(actions.getUserInfoError, (state) => {
      state.startupStatus = StartupStatus.USER_DATA_FAILED;
      state.user = null;
      state.selectedGateway = null;
    })
    .addCase(actions.selectGatewayNoGatewayAttached, (state) => {
      state.startupStatus = StartupStatus.NO_GATEWAY_ATTACHED;
      state.selectedGateway = null;
    })
    .addCase(actions.setSocketConnectionStatus, (state, { payload }) => {
      state.websocketStatus = payload;
    })
    .addCase(actions.establishSocketConnectionInit, (state) => {
      state.websocketStatus = WebsocketStatus.CONNECTING;
    })
    .addCase(actions.setGatewayStatus, (state, { payload }) => {
      if (state.selectedGateway && payload) report(state, state.selectedGateway, payload);
    })
    .addCase(actions.triggerFirmwareUpdate, ({ selectedGateway }) => {
      if (!selectedGateway) return;
      selectedGateway.firmwareUpdateTriggerError = null;
      selectedGateway.firmwareUpdateError = null;
    })
    .addCase(actions.triggerFirmwareUpdateError, ({ selectedGateway }, { payload }) => {
      if (!selectedGateway) return;
      selectedGateway.firmwareUpdateTriggerError = payload?.message || 'UNKNOWN_TRIGGER_ERROR';
    })
    .addCase(actions.getUserDeviceFinished, (state, { payload }) => {
      state.startupStatus = StartupStatus.USER_DEVICE_AVAILABLE;
      update(state, 'device', payload);
    })
    .addCase(actions.setupUserDeviceFinished, (state, { payload }) => {
      state.startupStatus = payload
        ? StartupStatus.USER_DEVICE_CREATED
        : StartupStatus.NO_USER_DEVICE_CREATED;
      update(state, 'device', payload);
    })
    .addCase(actions.updateUserDevice, (state, { payload }) => {
      update(state, 'device', payload.userDevice);
    })
    .addCase(actions.getUserGatewayLocationFinished, (state, { payload }) => {
      if (state.selectedGateway) update(state.selectedGateway, 'location', payload);
      state.startupStatus =
        payload?.lat != null && payload.lng != null
          ? StartupStatus.GATEWAY_LOCATION_SET
          : StartupStatus.GATEWAY_LOCATION_FAILED;
    })
    .addCase(actions.setupUserGatewayLocationFinished, (state, { payload }) => {
      if (state.selectedGateway) update(state.selectedGateway, 'location', payload);
    })
    .addCase(actions.setStartupState, (state, { payload }) => {
      state.startupStatus = payload;
    })
    .addCase(actions.skipReloadApp, (state, { payload }) => {
      state.skipReloadApp = payload.skipReloadApp;
    })
    .addCase(resetHome, (state) => {
      state.selectedGateway = initialAppState.selectedGateway;
      state.device = null;
    })
    .addMatcher(
      isAnyOf(actions.selectGateway, actions.setupSelectedGatewayFinished),
      (state, { payload }) => {
        state.startupStatus = StartupStatus.GATEWAY_SELECTED;
        update(state, 'selectedGateway', mergeGateway(state.selectedGateway, payload));
      },
    )
    .addMatcher(
      ({ type }) => startupSteps.has(type),
      (state, { type }) => {
        state.startupStatus = startupSteps.get(type)!;
      },
    ),
);

/** What is known of a gateway stays when it is selected again; another one starts afresh. */
function mergeGateway(known: SelectedGateway | null, gateway: UserGateway): SelectedGateway {
  return known?.uuid === gateway.uuid ? { ...known, ...gateway } : { ...gateway };
}

function report(
  state: Draft<AppState>,
  gateway: Draft<SelectedGateway>,
  { gatewayStatus, firmwareStatus, firmwareUpdate }: GatewayReport,
): void {
  if (gatewayStatus) {
    const { value, info } = gateway.gatewayStatus ?? {};
    const wasUpdating = value === GatewayStatusValue.UPDATING;
    const isUpdating = gatewayStatus.value === GatewayStatusValue.UPDATING;
    if (isUpdating) gateway.firmwareUpdateError = null;
    else if (
      gatewayStatus.info === GatewayStatusInfo.FIRMWARE_UPDATE_FINISHED_FAILURE &&
      // The gateway may repeat this for a while.
      (wasUpdating || info !== gatewayStatus.info)
    ) {
      gateway.firmwareUpdateError = 'FIRMWARE_UPDATE_FINISHED_FAILURE';
      gateway.failedVersion = gateway.firmwareStatus?.availableVersion;
    }
    // The update is over. What the gateway said of its firmware before is outdated.
    if (wasUpdating && !isUpdating) gateway.firmwareStatus = null;
    update(gateway, 'gatewayStatus', gatewayStatus);
  }
  if (firmwareStatus) {
    const { status, ...rest } = firmwareStatus;
    update(gateway, 'firmwareStatus', { ...rest, value: status });
    const { availableVersion } = rest;
    if (gateway.firmwareUpdateError && availableVersion) {
      gateway.failedVersion ??= availableVersion;
      // Another version is offered as if none had failed.
      if (availableVersion !== gateway.failedVersion) gateway.firmwareUpdateError = null;
    }
    if (
      status === FirmwareStatusValue.UP_TO_DATE &&
      state.startupStatus === StartupStatus.FIRMWARE_UPDATE_CHECK
    ) {
      state.startupStatus = StartupStatus.FIRMWARE_UPDATE_CHECK_FINISHED;
    }
  }
  // Null says that the update is over: the next one does not begin with the tasks of the last.
  if (firmwareUpdate !== undefined) update(gateway, 'firmwareUpdate', firmwareUpdate);
}

/** Keeps a record whose content is the same, so that nobody reacts to a report without news. */
function update<T, K extends keyof T>(record: T, key: K, value: T[K]): void {
  if (!isEqual(record[key], value)) record[key] = value;
}
