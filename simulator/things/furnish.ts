/*
 * Expands the short device descriptions of `furniture.ts` into the full records a simulated home
 * starts with. `furnish` picks as many devices as asked for, `createThing` turns each into a thing
 * with its items, and `createValue` wraps each starting value in the shape that the table `kinds`
 * asks for. Things, places and the bridge's list refer to a device by the same uid, so all of them
 * take it from `thingUid`.
 */
import { furniture, rooms, type Device } from './furniture';
import type { Item, ItemCategory, Place, Thing, ValueType } from '../home/records';
import { DAY } from '../home/time';

interface ItemKind {
  type: ValueType;
  unit?: string;
  /** Whether apps may set the value. */
  writable?: boolean;
  properties?: Record<string, string>;
}

/**
 * The Record type demands an entry for every category, so a new one does not compile until its
 * value type is settled here. Without `writable` an item becomes READ, and `Things.command`
 * refuses it with 403.
 */
const kinds: Record<ItemCategory, ItemKind> = {
  UNKNOWN: { type: 'DECIMAL', unit: 'NONE' },
  BATTERY: { type: 'DECIMAL', unit: 'PERCENT' },
  SWITCH: { type: 'ON_OFF', writable: true },
  ENERGY_CURRENT: { type: 'DECIMAL', unit: 'WATT' },
  ENERGY_TOTAL: { type: 'DECIMAL', unit: 'KILOWATT_HOUR' },
  HUMIDITY: { type: 'DECIMAL', unit: 'PERCENT' },
  WATER: { type: 'ON_OFF' },
  DEWPOINT: { type: 'DECIMAL', unit: 'CELSIUS' },
  MILDEW: { type: 'ON_OFF' },
  TEMPERATURE: { type: 'DECIMAL', unit: 'CELSIUS' },
  TEMPERATURE_SETPOINT: {
    type: 'DECIMAL',
    unit: 'CELSIUS',
    writable: true,
    properties: { VALUE_MINIMUM: '4', VALUE_MAXIMUM: '28', VALUE_STEP_SIZE: '0.5' },
  },
  SMOKE: { type: 'ON_OFF' },
  MOTION: { type: 'ON_OFF' },
  CONTACT: { type: 'OPEN_CLOSE' },
  ALARM: { type: 'ON_OFF', writable: true },
  ILLUMINANCE: { type: 'DECIMAL', unit: 'LUX' },
  IMAGE: { type: 'IMAGE' },
  DAY_NIGHT: { type: 'TEXT' },
  KEY: { type: 'PUSH_RELEASE', writable: true },
  DIMMER: {
    type: 'DECIMAL',
    unit: 'PERCENT',
    writable: true,
    properties: {
      VALUE_MINIMUM: '0',
      VALUE_MAXIMUM: '100',
      VALUE_STEP_SIZE: '5',
      VALUE_UNIT: 'PERCENT',
    },
  },
  VIDEO: { type: 'IMAGE' },
  SHUTTER: {
    type: 'DECIMAL',
    unit: 'PERCENT',
    writable: true,
    properties: { VALUE_STEP_SIZE: '10' },
  },
  ULTRAVIOLET_LIGHT: { type: 'DECIMAL', unit: 'UVI' },
};

const RADIO_MODULE = 'qzm:radio-module';

/** Makes a home with this many devices. Beyond the list in `furniture.ts`, they are copies. */
export function furnish(count = furniture.length): { things: Thing[]; places: Place[] } {
  // The radio module comes on top of `count`, so 0 still gives a home with one thing.
  const devices = Array.from({ length: count }, (_, index): Device => {
    const device = furniture[index % furniture.length];
    // With 26 devices in the list, index 26 starts the second round: it takes device 0 again as
    // copy 2, with uid `floor-lamp-2` and label `Stehlampe 2`. The first round keeps its uids,
    // which the starting links rely on.
    const copy = Math.floor(index / furniture.length) + 1;
    return copy === 1
      ? device
      : { ...device, uid: `${device.uid}-${copy}`, label: `${device.label} ${copy}` };
  });
  // A device with an empty room matches no room uid, so it is among the things but in no place.
  return {
    things: [...devices.map(createThing), radioModule(devices)],
    places: rooms.map(({ uid, label }) => ({
      uid,
      label,
      things: devices.filter((device) => device.room === uid).map(thingUid),
    })),
  };
}

const thingUid = (device: Device) => `qzm:${device.uid}`;

export function createThing(device: Device): Thing {
  const uid = thingUid(device);
  // Nine silent days give a date nine days and a minute back, too old for `isLively` in
  // `things.ts`, so `reportNext` passes the device over. Without `silentDays` the date is a minute
  // old and counts as fresh.
  const lastContact = new Date(Date.now() - (device.silentDays ?? 0) * DAY - 60_000).toISOString();
  // Taken from the end because the prefix varies: `qzm:marvik:socketswitch` and `dlink:dcs2330l`
  // both yield vendor and model.
  const [vendor, model] = device.type.split(':').slice(-2);
  // Names must differ within a device, because `Things` finds items by uid. Two SWITCH items
  // become `switch` and `switch-2`.
  const names = device.items.map(([category], index) => {
    const earlier = device.items.slice(0, index).filter(([other]) => other === category).length;
    return category.toLowerCase().replaceAll('_', '-') + (earlier ? `-${earlier + 1}` : '');
  });
  return {
    uid,
    label: device.label,
    category: device.category,
    thingDefinitionUID: `${device.type}:1`,
    bridge: false,
    bridgeUID: RADIO_MODULE,
    thingUIDs: [],
    deletable: !device.undeletable,
    status: device.offline
      ? { value: 'OFFLINE', detailInfo: 'COMMUNICATION_ERROR' }
      : { value: 'ONLINE', detailInfo: 'NONE' },
    properties: {
      CREATION_DATE: '2024-11-02T17:20:00.000Z',
      VENDOR: vendor[0].toUpperCase() + vendor.slice(1),
      MODEL_ID: model,
      FIRMWARE_VERSION: '1.4.2',
      LAST_SUCCESSFUL_COMMUNICATION: lastContact,
      ...device.properties,
    },
    configuration: {
      parameters: Object.entries(device.settings ?? {}).map(([name, entries]) => ({
        uid: `thing-config:choice:${uid}:${name}`,
        configurationParameterTypeUID: `${device.type}:${name}`,
        name,
        type: 'ENUMERATION',
        accessType: 'READ_WRITE',
        value: entries[0],
        defaultValue: entries[0],
        constraints: { entries },
      })),
      commands: (device.commands ?? []).map((name) => ({
        uid: `thing-command:${uid}:${name}`,
        configurationCommandTypeUID: `${device.type}:${name.toLowerCase()}`,
        name,
      })),
    },
    items: device.items.map(([category, value], index): Item => {
      const kind = kinds[category];
      // KEY_ID is the position among all items, not among the keys alone. A keypad therefore lists
      // its keys first, so that they get 1 to 4 and the battery after them does not shift them.
      return {
        uid: `${uid}:${names[index]}`,
        category,
        itemTypeUID: `${device.type}:${names[index]}`,
        properties: { ...kind.properties, ...(category === 'KEY' && { KEY_ID: `${index + 1}` }) },
        configuration: { parameters: [], commands: [] },
        state: {
          type: kind.type,
          accessType: kind.writable ? 'READ_WRITE' : 'READ',
          value: createValue(kind, value),
          lastUpdatedValueDate: lastContact,
        },
      };
    }),
  };
}

function createValue(kind: ItemKind, value: Device['items'][0][1]): unknown {
  switch (kind.type) {
    case 'DECIMAL':
      return { decimalNumber: value, unit: kind.unit };
    case 'IMAGE':
      return { URL: value };
    case 'PUSH_RELEASE':
      return { pushed: value, pushType: 'UNKNOWN' };
    default:
      return value;
  }
}

/** The bridge that connects the other devices. */
function radioModule(devices: Device[]): Thing {
  return {
    uid: RADIO_MODULE,
    label: 'Funkmodul',
    category: 'RADIO_MODULE',
    thingDefinitionUID: 'qzm:marvik:radio-module:1',
    bridge: true,
    thingUIDs: devices.map(thingUid),
    deletable: false,
    status: { value: 'ONLINE', detailInfo: 'NONE' },
    properties: { VENDOR: 'Marvik', MODEL_ID: 'radio-module', FIRMWARE_VERSION: '3.0.1' },
    configuration: { parameters: [], commands: [] },
    items: [],
  };
}
