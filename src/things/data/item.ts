import type { Configuration } from './configuration';

/** One data point of a thing, such as a switch or a measured value. */
export interface Item {
  /** The uid of the thing, ":" and one more segment. */
  readonly uid: string;
  /** May be one that this app does not know yet. */
  readonly category: ItemCategory;
  readonly itemTypeUID?: string;
  readonly properties?: Readonly<Partial<Record<ItemPropertyName, string>>>;
  readonly configuration?: Configuration;
  readonly state: ItemState;
}

export interface ItemState {
  readonly type: ItemStateType;
  readonly accessType: ItemAccessMode;
  /** The last reported value, in the form that belongs to the type. Null before any report. */
  readonly value: unknown;
  /** The value that a change is heading for. Null while none is under way. */
  readonly targetValue: unknown;
  /** Changes of this app, the newest last, with what they replaced. Only while there are any. */
  readonly openChanges?: OpenChange[];
  readonly lastUpdatedValueDate?: string;
}

/** A change that the device has not reported yet. */
export interface OpenChange {
  /** Absent for a change that the gateway knew of before this app sent its own. */
  readonly id?: number;
  readonly value: unknown;
  /** Since the change was sent, the device or a list of the things has told another value. */
  readonly isDoubtful?: boolean;
  /** The gateway has confirmed last that the item is heading for this value. */
  readonly isKnown?: boolean;
  /** The time to answer is over, so the next news count, whatever they are. */
  readonly isLate?: boolean;
}

/** The types of states. A comment names the form of the value. */
export enum ItemStateType {
  /** boolean */
  ON_OFF = 'ON_OFF',
  /** `DecimalValue` */
  DECIMAL = 'DECIMAL',
  /** boolean, true while open */
  OPEN_CLOSE = 'OPEN_CLOSE',
  /** `ImageValue`, also for videos */
  IMAGE = 'IMAGE',
  /** string, in capitals a translation key */
  TEXT = 'TEXT',
  /** `PushValue` */
  PUSH_RELEASE = 'PUSH_RELEASE',
}

export interface DecimalValue {
  readonly decimalNumber: number;
  readonly unit?: string;
}

export interface ImageValue {
  readonly URL: string;
}

export interface PushValue {
  readonly pushed: boolean;
  readonly pushType: string;
}

export enum ItemAccessMode {
  /** A measured value. */
  READ = 'READ',
  WRITE = 'WRITE',
  READ_WRITE = 'READ_WRITE',
}

/** In the order in which a thing shows its items, where its category has no other wish. */
export enum ItemCategory {
  UNKNOWN = 'UNKNOWN',
  BATTERY = 'BATTERY',
  SWITCH = 'SWITCH',
  ENERGY_CURRENT = 'ENERGY_CURRENT',
  ENERGY_TOTAL = 'ENERGY_TOTAL',
  HUMIDITY = 'HUMIDITY',
  WATER = 'WATER',
  DEWPOINT = 'DEWPOINT',
  MILDEW = 'MILDEW',
  TEMPERATURE = 'TEMPERATURE',
  TEMPERATURE_SETPOINT = 'TEMPERATURE_SETPOINT',
  SMOKE = 'SMOKE',
  MOTION = 'MOTION',
  CONTACT = 'CONTACT',
  ALARM = 'ALARM',
  ILLUMINANCE = 'ILLUMINANCE',
  IMAGE = 'IMAGE',
  DAY_NIGHT = 'DAY_NIGHT',
  KEY = 'KEY',
  DIMMER = 'DIMMER',
  VIDEO = 'VIDEO',
  SHUTTER = 'SHUTTER',
  ULTRAVIOLET_LIGHT = 'ULTRAVIOLET_LIGHT',
}

/** Properties of items. Numbers stand in them as texts. */
export type ItemPropertyName =
  | 'VALUE_MINIMUM'
  | 'VALUE_MAXIMUM'
  | 'VALUE_STEP_SIZE'
  | 'VALUE_UNIT'
  | 'KEY_ID'
  | 'IMAGE_RESOLUTION';
