import type { ItemCategory } from '../home/records';
import { furniture, type Device } from '../things/furniture';

/** A device that the gateway can take into the home. */
export interface Model extends Pick<
  Device,
  'type' | 'category' | 'items' | 'properties' | 'settings' | 'commands'
> {
  /** The name printed on the device. With one, the gateway waits until the user picks a device. */
  pickedAs?: string;
  /** Whether a home can have only one of this model: a second one replaces the first. */
  isSingle?: boolean;
  /** The type of the device that connects this one. Left out, it is the radio module. */
  bridge?: string;
  /** Whether the device is found only after a login at its maker's. */
  needsLogin?: boolean;
  /** The name that the gateway gives the device. Left out, users name it. */
  label?: string;
}

/** Models that the home does not have yet. */
const newcomers: Model[] = [
  {
    type: 'qzm:marvik:socketswitch-v2',
    category: 'POWER_OUTLET',
    items: [
      ['SWITCH', false],
      ['ENERGY_CURRENT', 0],
      ['ENERGY_TOTAL', 0],
    ],
  },
  {
    type: 'qzm:fibaro:floodsensor',
    category: 'WATER_DETECTOR',
    items: [
      ['WATER', false],
      ['TEMPERATURE', 18.6],
      ['BATTERY', 100],
    ],
  },
  {
    type: 'qzm:aeotec:multisensor6',
    category: 'MOTION_DETECTOR',
    items: [
      ['MOTION', false],
      ['TEMPERATURE', 21.2],
      ['HUMIDITY', 47],
      ['ILLUMINANCE', 130],
      ['ULTRAVIOLET_LIGHT', 0],
      ['BATTERY', 100],
    ],
  },
  {
    type: 'dlink:dcs2132lb',
    category: 'CAMERA',
    settings: { dayNight: ['AUTO', 'DAY', 'NIGHT'] },
    commands: ['REFRESH_BASE_URL'],
    items: [
      ['IMAGE', ''],
      ['VIDEO', ''],
      ['DAY_NIGHT', 'DAY'],
    ],
  },
  {
    type: 'netatmo:presence',
    category: 'CAMERA',
    bridge: 'netatmo:account',
    commands: ['REFRESH_BASE_URL'],
    items: [
      ['IMAGE', ''],
      ['VIDEO', ''],
    ],
  },
  {
    type: 'netatmo:account',
    category: 'REMOTE_SERVICE',
    label: 'Netatmo',
    needsLogin: true,
    items: [],
  },
];

/** Models of which a search may find several, with the names that are printed on them. */
const picked: Partial<Record<string, string>> = {
  'qzm:marvik:smokesensor': 'Rauchmelder RM 2',
  'qzm:danfoss:thermostat': 'Thermostat HT 5',
  'dlink:dcs2132lb': 'DCS-2132L',
  'dlink:dcs2330l': 'DCS-2330L',
};
const single = ['qzm:marvik:alarmsiren'];

/** The values that a new device reports. */
const freshValues: Partial<Record<ItemCategory, number>> = {
  BATTERY: 100,
  DIMMER: 0,
  ENERGY_CURRENT: 0,
  ENERGY_TOTAL: 0,
};

/** The models by the uid of their type. Every kind of device in the home can be added again. */
export const models = new Map(
  [...furniture.filter(({ category }) => category !== 'UNKNOWN').map(unpack), ...newcomers].map(
    (model) => [
      model.type,
      { ...model, pickedAs: picked[model.type], isSingle: single.includes(model.type) },
    ],
  ),
);

function unpack({ type, category, items, properties, settings, commands }: Device): Model {
  return {
    ...{ type, category, properties, settings, commands },
    items: items.map(([kind, value]) => [
      kind,
      typeof value === 'boolean' ? false : (freshValues[kind] ?? value),
    ]),
  };
}
