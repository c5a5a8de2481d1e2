import type { Configuration } from './configuration';
import type { Item } from './item';

/** A device of the home. Its uid has two or three segments, separated by ":". */
export interface Thing {
  readonly uid: string;
  /** As the user named it. */
  readonly label?: string;
  /** May be one that this app does not know yet. */
  readonly category?: ThingCategory;
  /** The uid of the thing's type, ":" and one more segment. */
  readonly thingDefinitionUID?: string;
  /** Whether this is a bridge, which connects other things, such as a radio module. */
  readonly bridge?: boolean;
  /** The uid of the bridge through which this thing is connected. */
  readonly bridgeUID?: string;
  /** For a bridge, the uids of the things that it connects. */
  readonly thingUIDs?: string[];
  readonly deletable?: boolean;
  readonly status?: ThingStatus;
  readonly properties?: Readonly<Partial<Record<ThingPropertyName, string>>>;
  readonly configuration?: Configuration;
  /** The items by their uids, in the order in which the gateway lists them. */
  readonly items: Readonly<Record<string, Item>>;
}

export interface ThingStatus {
  readonly value: ThingStatusValue;
  readonly detailInfo: ThingStatusDetailInfo;
}

export enum ThingCategory {
  UNKNOWN = 'UNKNOWN',
  POWER_OUTLET = 'POWER_OUTLET',
  SMOKE_DETECTOR = 'SMOKE_DETECTOR',
  MOTION_DETECTOR = 'MOTION_DETECTOR',
  WATER_DETECTOR = 'WATER_DETECTOR',
  HUMIDITY_DETECTOR = 'HUMIDITY_DETECTOR',
  CONTACT_DETECTOR = 'CONTACT_DETECTOR',
  RADIATOR_CONTROL = 'RADIATOR_CONTROL',
  ROOM_THERMOSTAT = 'ROOM_THERMOSTAT',
  WALL_SWITCH = 'WALL_SWITCH',
  REMOTE_SWITCH = 'REMOTE_SWITCH',
  CAMERA = 'CAMERA',
  SIREN = 'SIREN',
  BLINDS = 'BLINDS',
  WEB_SERVICE = 'WEB_SERVICE',
  RADIO_MODULE = 'RADIO_MODULE',
  REMOTE_SERVICE = 'REMOTE_SERVICE',
  GATEWAY = 'GATEWAY',
}

export enum ThingStatusValue {
  UNINITIALIZED = 'UNINITIALIZED',
  INITIALIZING = 'INITIALIZING',
  ONLINE = 'ONLINE',
  UNKNOWN = 'UNKNOWN',
  OFFLINE = 'OFFLINE',
  REMOVING = 'REMOVING',
  REMOVED = 'REMOVED',
}

export enum ThingStatusDetailInfo {
  NONE = 'NONE',
  BUSY = 'BUSY',
  HANDLER_MISSING = 'HANDLER_MISSING',
  HANDLER_INITIALIZATION_ERROR = 'HANDLER_INITIALIZATION_ERROR',
  VALUE_PENDING = 'VALUE_PENDING',
  CONFIGURATION_PENDING = 'CONFIGURATION_PENDING',
  CONFIGURATION_ERROR = 'CONFIGURATION_ERROR',
  COMMUNICATION_ERROR = 'COMMUNICATION_ERROR',
  FIRMWARE_UPDATING = 'FIRMWARE_UPDATING',
  DUTY_CYCLE = 'DUTY_CYCLE',
  BRIDGE_UNINITIALIZED = 'BRIDGE_UNINITIALIZED',
  BRIDGE_OFFLINE = 'BRIDGE_OFFLINE',
  BRIDGE_MISSING = 'BRIDGE_MISSING',
}

export enum ThingPropertyName {
  CREATION_DATE = 'CREATION_DATE',
  DELETION_DATE = 'DELETION_DATE',
  VENDOR = 'VENDOR',
  MODEL_ID = 'MODEL_ID',
  SERIAL_NUMBER = 'SERIAL_NUMBER',
  HARDWARE_VERSION = 'HARDWARE_VERSION',
  FIRMWARE_VERSION = 'FIRMWARE_VERSION',
  LAST_SUCCESSFUL_COMMUNICATION = 'LAST_SUCCESSFUL_COMMUNICATION',
  LAST_FAILED_COMMUNICATION = 'LAST_FAILED_COMMUNICATION',
  IP_ADDRESS = 'IP_ADDRESS',
  WIFI_SSID = 'WIFI_SSID',
  WAKE_UP = 'WAKE_UP',
  WAKE_UP_INTERVAL = 'WAKE_UP_INTERVAL',
  KEY_LAYOUT_TYPE = 'KEY_LAYOUT_TYPE',
  KEY_LAYOUT_NUMBER_COLUMNS = 'KEY_LAYOUT_NUMBER_COLUMNS',
  KEY_LAYOUT_NUMBER_ROWS = 'KEY_LAYOUT_NUMBER_ROWS',
  KEY_LAYOUT_PATTERN = 'KEY_LAYOUT_PATTERN',
}
