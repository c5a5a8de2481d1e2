/** A message between gateway and app. */
export interface Envelope {
  header: { contentType: string; requestId?: string };
  body: unknown;
}

/** The full media type of a message such as "thing.thing-added-event-v1". */
export function mediaType(message: string): string {
  return `application/vnd.hearthbloom.${message}+json`;
}

export type ItemCategory =
  | 'UNKNOWN'
  | 'BATTERY'
  | 'SWITCH'
  | 'ENERGY_CURRENT'
  | 'ENERGY_TOTAL'
  | 'HUMIDITY'
  | 'WATER'
  | 'DEWPOINT'
  | 'MILDEW'
  | 'TEMPERATURE'
  | 'TEMPERATURE_SETPOINT'
  | 'SMOKE'
  | 'MOTION'
  | 'CONTACT'
  | 'ALARM'
  | 'ILLUMINANCE'
  | 'IMAGE'
  | 'DAY_NIGHT'
  | 'KEY'
  | 'DIMMER'
  | 'VIDEO'
  | 'SHUTTER'
  | 'ULTRAVIOLET_LIGHT';

export type ValueType = 'ON_OFF' | 'OPEN_CLOSE' | 'DECIMAL' | 'TEXT' | 'IMAGE' | 'PUSH_RELEASE';

export interface DecimalValue {
  decimalNumber: number;
  unit: string;
}

export interface ItemState {
  type: ValueType;
  accessType: 'READ' | 'READ_WRITE';
  value: unknown;
  /** Only while a change is under way. */
  targetValue?: unknown;
  lastUpdatedValueDate: string;
}

export interface ConfigurationParameter {
  uid: string;
  configurationParameterTypeUID: string;
  name: string;
  type: 'BOOLEAN' | 'DECIMAL' | 'ENUMERATION' | 'TEXT';
  accessType: 'READ' | 'READ_WRITE';
  value: unknown;
  defaultValue: unknown;
  constraints: { entries: string[] };
}

export interface ConfigurationCommand {
  uid: string;
  configurationCommandTypeUID: string;
  name: string;
}

export interface Configuration {
  parameters: ConfigurationParameter[];
  commands: ConfigurationCommand[];
}

export interface Item {
  uid: string;
  category: ItemCategory;
  itemTypeUID: string;
  properties: Record<string, string>;
  configuration: Configuration;
  state: ItemState;
}

export interface ThingStatus {
  value: 'ONLINE' | 'OFFLINE';
  detailInfo: 'NONE' | 'VALUE_PENDING' | 'COMMUNICATION_ERROR' | 'FIRMWARE_UPDATING';
}

export interface Thing {
  uid: string;
  label: string;
  category: string;
  thingDefinitionUID: string;
  bridge: boolean;
  bridgeUID?: string;
  thingUIDs: string[];
  deletable: boolean;
  status: ThingStatus;
  properties: Record<string, string>;
  configuration: Configuration;
  items: Item[];
}

export interface Place {
  uid: string;
  label: string;
  things: string[];
}

export interface GatewayStatus {
  gatewayStatus: { value: string; detail: string; info: string };
  firmwareStatus: { status: string; availableVersion?: string; mandatory: boolean };
  firmwareUpdate: FirmwareUpdate | null;
}

/** How far an update is. */
export interface FirmwareUpdate {
  preUpdateTasks: { status: string }[];
  updateTasks: { status: string }[];
  postUpdateTasks: { status: string }[];
}

export interface GatewayLocation {
  lat: number;
  lng: number;
  timeZone: string;
}

/** Tells every connected app of a change. */
export type Announce = (event: string, body: unknown) => void;

/** Turns a request down; the app gets to see the status and the message. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

export function checkLabel(label: string): string {
  if (!label.trim()) throw new Refusal(400, 'a name is needed');
  return label;
}

/** The gateway begins the new names of rooms and devices with a capital letter. */
export function correctLabel(label: string): string {
  return checkLabel(label).replace(/^[a-zäöü]/, (letter) => letter.toUpperCase());
}
