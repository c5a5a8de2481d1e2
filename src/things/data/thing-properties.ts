import { type Thing, ThingCategory, ThingPropertyName } from './thing';

const { CREATION_DATE, HARDWARE_VERSION, IP_ADDRESS, MODEL_ID, SERIAL_NUMBER } = ThingPropertyName;
const { LAST_FAILED_COMMUNICATION, LAST_SUCCESSFUL_COMMUNICATION, VENDOR } = ThingPropertyName;

/** The properties that users may want to know, in display order. */
export const displayedProperties: readonly ThingPropertyName[] = [
  CREATION_DATE,
  VENDOR,
  MODEL_ID,
  SERIAL_NUMBER,
  HARDWARE_VERSION,
  LAST_SUCCESSFUL_COMMUNICATION,
  LAST_FAILED_COMMUNICATION,
  IP_ADDRESS,
  ThingPropertyName.WIFI_SSID,
];
const dates = [CREATION_DATE, LAST_SUCCESSFUL_COMMUNICATION, LAST_FAILED_COMMUNICATION];

export interface DisplayedProperty {
  readonly name: ThingPropertyName;
  /** A date comes in the form of ISO 8601. */
  readonly value: string;
  readonly isDate: boolean;
}

/** The thing's facts to show, or only those of the given names. */
export function findPropertyDisplayData(
  { properties = {} }: Thing,
  names: readonly string[] = displayedProperties,
): DisplayedProperty[] {
  return displayedProperties
    .filter((name) => names.includes(name) && properties[name] != null)
    .map((name) => ({ name, value: properties[name]!, isDate: dates.includes(name) }));
}

/** Whether the thing sleeps most of the time and carries out commands only when it wakes up. */
export function isWakeUpThing({ properties }: Thing): boolean {
  return properties?.WAKE_UP === 'true';
}

/** Whether the dashboard shows the thing. It leaves out those that only connect other things. */
export function isVisibleThing({ bridge, category }: Thing): boolean {
  return bridge === false && category !== ThingCategory.GATEWAY;
}
