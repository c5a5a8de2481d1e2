import type { GatewayLocation } from './app-constants';
import type { AuthenticationSchemeType } from './permissions';
import {
  type FirmwareStatusValue,
  type FirmwareUpdateTaskStatus,
  type GatewayStatusDetail,
  type GatewayStatusInfo,
  type GatewayStatusValue,
  StartupStatus,
  WebsocketStatus,
} from './statuses';

/** The progress of the start, the login and the gateway in use. */
export interface AppState {
  startupStatus: StartupStatus;
  websocketStatus: WebsocketStatus;
  user: User | null;
  selectedGateway: SelectedGateway | null;
  /** This phone as a recipient of notifications. */
  device: UserDevice | null;
  /** Set while another app, such as the camera, is in front: coming back then reloads nothing. */
  skipReloadApp: boolean;
}

export interface User {
  uuid: string;
  gateways?: Record<string, UserGateway>;
  information?: { firstname?: string; lastname?: string; username?: string; customerId?: string };
  authentication?: { schemeType?: AuthenticationSchemeType };
}

/** A gateway as the user's record names it. */
export interface UserGateway {
  uuid: string;
  serialNumber?: string;
  label?: string;
  permissions?: unknown;
}

export interface SelectedGateway {
  uuid: string | null;
  serialNumber?: string | null;
  label?: string | null;
  permissions?: unknown;
  location?: GatewayLocation | null;
  gatewayStatus?: GatewayStatus | null;
  firmwareStatus?: FirmwareStatus | null;
  firmwareUpdate?: FirmwareUpdate | null;
  firmwareUpdateTriggerError?: string | null;
  firmwareUpdateError?: string | null;
  /** The version that `firmwareUpdateError` is about, as far as it is known. */
  failedVersion?: string | null;
}

export interface GatewayStatus {
  value: GatewayStatusValue;
  detail?: GatewayStatusDetail;
  info?: GatewayStatusInfo;
}

export interface FirmwareStatus {
  value: FirmwareStatusValue;
  availableVersion?: string;
  mandatory?: boolean;
}

export interface FirmwareUpdateTask {
  status: FirmwareUpdateTaskStatus;
}

export interface FirmwareUpdate {
  preUpdateTasks?: FirmwareUpdateTask[];
  updateTasks?: FirmwareUpdateTask[];
  postUpdateTasks?: FirmwareUpdateTask[];
}

/** The gateway's report about itself; parts without news are left out. */
export interface GatewayReport {
  gatewayStatus?: GatewayStatus;
  firmwareStatus?: Omit<FirmwareStatus, 'value'> & { status: FirmwareStatusValue };
  firmwareUpdate?: FirmwareUpdate | null;
}

export interface UserDevice {
  uuid: string;
  label?: string;
  channel?: string;
  address?: string;
  osVersion?: string;
}

const noGateway: SelectedGateway = {
  uuid: null,
  serialNumber: null,
  label: null,
  permissions: null,
  location: null,
  gatewayStatus: null,
  firmwareStatus: null,
  firmwareUpdate: null,
  firmwareUpdateTriggerError: null,
  firmwareUpdateError: null,
};

export const initialAppState: AppState = {
  startupStatus: StartupStatus.LOGGED_IN,
  websocketStatus: WebsocketStatus.DISCONNECTED,
  user: null,
  selectedGateway: noGateway,
  device: null,
  skipReloadApp: false,
};
