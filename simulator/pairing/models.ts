import type { ItemCategory } from '../home/records';
import { furniture, type Device } from '../things/furniture';

/** A device that the gateway can take into the home. */
export interface Model extends Pick<
  Device,
  'type' | 'category' | 'items' | 'properties' | 'settings' | 'commands'
> {
  /** What is printed on it. The gateway waits until the user has picked one of those it has found. */
  pickedAs?: string;
  /** The gateway takes one of them only: a second one replaces the first. */
  isSingle?: boolean;
  /** The type of the device through which it is connected, in place of the radio module. */
  bridge?: string;
  /** It is found once the user has logged in at its maker's. */
  needsLogin?: boolean;
  /** What the gateway calls it. Users name the others. */
  label?: string;
}

/** Devices of a kind that is not in the home yet. */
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

/** Bought in packs, or found in the network, so there may be several: with what is printed on them. */
const picked: Partial<Record<string, string>> = {
  'qzm:marvik:smokesensor': 'Rauchmelder RM 2',
  'qzm:danfoss:thermostat': 'Thermostat HT 5',
  'dlink:dcs2132lb': 'DCS-2132L',
  'dlink:dcs2330l': 'DCS-2330L',
};
const single = ['qzm:marvik:alarmsiren'];

/** What a device reports that has just been unpacked. */
const freshValues: Partial<Record<ItemCategory, number>> = {
  BATTERY: 100,
  DIMMER: 0,
  ENERGY_CURRENT: 0,
  ENERGY_TOTAL: 0,
};

/** By the uid of their type. Those in the home have more of their kind in the shops. */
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
