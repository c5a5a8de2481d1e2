/*
 * Describes the home before anything has happened in it: its rooms, its devices with their
 * starting values, and the links between items. `furnish` turns devices and rooms into things and
 * places, while `links-domain.ts` takes the links as its first entries. The lists refer to each
 * other by plain strings: a device names its room by uid, and a link names items by the full uid
 * that `createThing` puts together from prefix, device uid and category. The compiler checks none
 * of these references, so renaming a uid means changing the strings that repeat it.
 */
import type { ItemCategory } from '../home/records';

/** One device as it stands in the home at the start. `room` is a uid of `rooms`. */
export interface Device {
  /**
   * Empty for a device outdoors. `furnish` compares it with the uids of `rooms`, so a misspelt
   * room raises no error: the device is still created, but no place lists it.
   */
  room: string;
  /**
   * Without the prefix `qzm:`, which `thingUid` adds. It must be unique in the list, as `Things`
   * keeps its devices in a map by uid and a second one would take the place of the first. It must
   * not be `radio-module` either, which would become the uid of the bridge, nor look like a
   * numbered copy such as `floor-lamp-2`.
   */
  uid: string;
  /**
   * The starting name, which apps can change later. Copies get their number appended, and the
   * refusal of a command to an offline device quotes it.
   */
  label: string;
  /** The uid of the type, which ends in vendor and model. */
  type: string;
  /**
   * The kind of the whole device, copied into the thing as it is. It is not an `ItemCategory`, and
   * `Things` decides by the categories of the items instead: WALL_SWITCH alone covers a dimmer, a
   * switch with two channels and a keypad.
   */
  category: string;
  /**
   * Pairs of category and bare starting value; `createValue` adds the unit or the wrapping, so
   * `['DIMMER', 60]` becomes 60 with the unit PERCENT. The type does not tie the value to the
   * category, so a number given to a SWITCH would compile. Order matters: it numbers items of the
   * same category and sets the KEY_ID of keys. Items in one device also affect each other, as a
   * SWITCH drives the first DIMMER and the first ENERGY_CURRENT beside it.
   */
  items: [ItemCategory, boolean | number | string][];
  /**
   * Left out, the device is online. When true, commands and settings are refused with 503,
   * `commandAll` skips the device, and its sensors never join those that `reportNext` goes
   * through.
   */
  offline?: boolean;
  /** For how many days the device has reported nothing. */
  silentDays?: number;
  /**
   * Turned round into `deletable` by `createThing`, so leaving it out makes a device deletable. It
   * sets only the start, since apps can request a change.
   */
  undeletable?: boolean;
  /**
   * Spread over the defaults in `createThing`, so an entry here wins over one of the same name,
   * such as FIRMWARE_VERSION. The values are strings even for flags: `isAsleep` compares WAKE_UP
   * with the text `true`, and a match lengthens the reaction to a command from 150 to 3000 ms.
   */
  properties?: Record<string, string>;
  /** Settings by name, with their possible values. The first one is set. */
  settings?: Record<string, string[]>;
  /** The names of commands to the device itself, such as to find its end positions. */
  commands?: string[];
}

/**
 * The order here is the order of the places in a new home. `furnish` takes only uid and label from
 * each entry. The picture is given separately because it does not always equal the uid: `cellar`
 * has `basement`.
 */
export const rooms = [
  { uid: 'living-room', label: 'Wohnzimmer', color: 'room-orange', picture: 'living-room' },
  { uid: 'kitchen', label: 'Küche', color: 'room-green', picture: 'kitchen' },
  { uid: 'bedroom', label: 'Schlafzimmer', color: 'room-slateblue', picture: 'bedroom' },
  { uid: 'emmas-room', label: 'Emmas Zimmer', color: 'room-fuchsia', picture: 'childs-room' },
  { uid: 'bathroom', label: 'Bad', color: 'room-turqoise', picture: 'bathroom' },
  { uid: 'hall', label: 'Flur', color: 'room-goldenrod', picture: 'hall' },
  { uid: 'cellar', label: 'Waschküche', color: 'room-slategray', picture: 'basement' },
];

/** The devices of a home, with items of every category. Those without a room stand outdoors. */
export const furniture: Device[] = [
  {
    room: 'living-room',
    uid: 'floor-lamp',
    label: 'Stehlampe',
    type: 'qzm:marvik:socketswitch',
    category: 'POWER_OUTLET',
    items: [
      ['SWITCH', true],
      ['ENERGY_CURRENT', 14.2],
      ['ENERGY_TOTAL', 61.84],
    ],
  },
  {
    room: 'living-room',
    uid: 'dining-light',
    label: 'Licht am Esstisch',
    type: 'qzm:marvik:fmdimmer',
    category: 'WALL_SWITCH',
    items: [
      ['SWITCH', true],
      ['DIMMER', 60],
    ],
  },
  {
    room: 'living-room',
    uid: 'living-radiator',
    label: 'Heizung am Fenster',
    type: 'qzm:danfoss:thermostat',
    category: 'RADIATOR_CONTROL',
    properties: { WAKE_UP: 'true' },
    items: [
      ['TEMPERATURE_SETPOINT', 21],
      ['TEMPERATURE', 20.6],
      ['BATTERY', 82],
    ],
  },
  {
    room: 'living-room',
    uid: 'terrace-shutter',
    label: 'Rollladen Terrasse',
    type: 'qzm:marvik:fmshutter',
    category: 'BLINDS',
    commands: ['CALIBRATE'],
    items: [['SHUTTER', 100]],
  },
  {
    room: 'living-room',
    uid: 'terrace-door',
    label: 'Terrassentür',
    type: 'qzm:marvik:shuttercontact',
    category: 'CONTACT_DETECTOR',
    items: [
      ['CONTACT', false],
      ['BATTERY', 91],
    ],
  },
  {
    room: 'kitchen',
    uid: 'coffee-maker',
    label: 'Kaffeemaschine',
    type: 'qzm:marvik:socketswitch',
    category: 'POWER_OUTLET',
    items: [
      ['SWITCH', false],
      ['ENERGY_CURRENT', 0],
      ['ENERGY_TOTAL', 118.02],
    ],
  },
  {
    room: 'kitchen',
    uid: 'kitchen-smoke',
    label: 'Rauchmelder Küche',
    type: 'qzm:marvik:smokesensor',
    category: 'SMOKE_DETECTOR',
    items: [
      ['SMOKE', false],
      ['BATTERY', 76],
    ],
  },
  {
    room: 'kitchen',
    uid: 'sink-water',
    label: 'Wassermelder Spüle',
    type: 'qzm:marvik:floodsensor',
    category: 'WATER_DETECTOR',
    items: [
      ['WATER', false],
      ['TEMPERATURE', 19.8],
      ['BATTERY', 64],
    ],
  },
  {
    room: 'bedroom',
    uid: 'bedroom-thermostat',
    label: 'Thermostat Schlafzimmer',
    type: 'qzm:danfoss:roomthermostat',
    category: 'ROOM_THERMOSTAT',
    items: [
      ['TEMPERATURE_SETPOINT', 18],
      ['TEMPERATURE', 18.3],
      ['HUMIDITY', 52],
      ['BATTERY', 58],
    ],
  },
  {
    room: 'bedroom',
    uid: 'bedroom-radiator',
    label: 'Heizung am Bett',
    type: 'qzm:danfoss:thermostat',
    category: 'RADIATOR_CONTROL',
    properties: { WAKE_UP: 'true' },
    items: [
      ['TEMPERATURE_SETPOINT', 18],
      ['TEMPERATURE', 18.1],
      ['BATTERY', 66],
    ],
  },
  {
    room: 'bedroom',
    uid: 'bedroom-window',
    label: 'Schlafzimmerfenster',
    type: 'qzm:marvik:shuttercontact',
    category: 'CONTACT_DETECTOR',
    items: [
      ['CONTACT', true],
      ['BATTERY', 88],
    ],
  },
  {
    room: 'bedroom',
    uid: 'bedside-lamp',
    label: 'Nachttischlampe',
    type: 'qzm:marvik:socketswitch',
    category: 'POWER_OUTLET',
    offline: true,
    items: [
      ['SWITCH', false],
      ['ENERGY_CURRENT', 0],
      ['ENERGY_TOTAL', 9.31],
    ],
  },
  {
    room: 'emmas-room',
    uid: 'night-light',
    label: 'Emmas Nachtlicht',
    type: 'qzm:marvik:socketswitch',
    category: 'POWER_OUTLET',
    items: [
      ['SWITCH', false],
      ['ENERGY_CURRENT', 0],
      ['ENERGY_TOTAL', 3.07],
    ],
  },
  {
    room: 'emmas-room',
    uid: 'emmas-radiator',
    label: 'Heizung bei Emma',
    type: 'qzm:danfoss:thermostat',
    category: 'RADIATOR_CONTROL',
    properties: { WAKE_UP: 'true' },
    items: [
      ['TEMPERATURE_SETPOINT', 20.5],
      ['TEMPERATURE', 20.1],
      ['BATTERY', 12],
    ],
  },
  {
    room: 'bathroom',
    uid: 'bathroom-switch',
    label: 'Licht und Lüfter',
    type: 'qzm:marvik:fmswitch',
    category: 'WALL_SWITCH',
    items: [
      ['SWITCH', true],
      ['SWITCH', false],
    ],
  },
  {
    room: 'bathroom',
    uid: 'bathroom-climate',
    label: 'Luftfeuchte Bad',
    type: 'qzm:marvik:humiditysensor',
    category: 'HUMIDITY_DETECTOR',
    items: [
      ['HUMIDITY', 67],
      ['DEWPOINT', 15.6],
      ['MILDEW', false],
      ['TEMPERATURE', 22.1],
      ['BATTERY', 71],
    ],
  },
  {
    room: 'hall',
    uid: 'front-door',
    label: 'Haustür',
    type: 'qzm:marvik:shuttercontact',
    category: 'CONTACT_DETECTOR',
    items: [
      ['CONTACT', false],
      ['BATTERY', 9],
    ],
  },
  {
    room: 'hall',
    uid: 'hall-motion',
    label: 'Bewegungsmelder Flur',
    type: 'qzm:marvik:motionsensor',
    category: 'MOTION_DETECTOR',
    items: [
      ['MOTION', false],
      ['ILLUMINANCE', 85],
      ['BATTERY', 69],
    ],
  },
  {
    room: 'hall',
    uid: 'hall-keypad',
    label: 'Taster an der Haustür',
    type: 'qzm:marvik:keypad',
    category: 'WALL_SWITCH',
    settings: { keyLayout: ['SERIES', 'SINGLE'] },
    properties: {
      KEY_LAYOUT_NUMBER_COLUMNS: '2',
      KEY_LAYOUT_NUMBER_ROWS: '2',
      KEY_LAYOUT_PATTERN: '1,2,3,4',
    },
    items: [
      ['KEY', false],
      ['KEY', false],
      ['KEY', false],
      ['KEY', false],
      ['BATTERY', 95],
    ],
  },
  {
    room: 'hall',
    uid: 'hall-siren',
    label: 'Sirene',
    type: 'qzm:marvik:alarmsiren',
    category: 'SIREN',
    settings: { tone: ['1', '2', '3'] },
    items: [
      ['ALARM', false],
      ['BATTERY', 100],
    ],
  },
  {
    room: 'hall',
    uid: 'hall-smoke',
    label: 'Rauchmelder Flur',
    type: 'qzm:marvik:smokesensor',
    category: 'SMOKE_DETECTOR',
    undeletable: true,
    items: [
      ['SMOKE', false],
      ['BATTERY', 74],
    ],
  },
  {
    room: 'cellar',
    uid: 'washing-machine',
    label: 'Waschmaschine',
    type: 'qzm:marvik:socketswitch',
    category: 'POWER_OUTLET',
    items: [
      ['SWITCH', true],
      ['ENERGY_CURRENT', 412.5],
      ['ENERGY_TOTAL', 203.66],
    ],
  },
  {
    room: 'cellar',
    uid: 'cellar-water',
    label: 'Wassermelder Waschküche',
    type: 'qzm:marvik:floodsensor',
    category: 'WATER_DETECTOR',
    items: [
      ['WATER', false],
      ['TEMPERATURE', 15.4],
      ['BATTERY', 47],
    ],
  },
  {
    room: '',
    uid: 'driveway-camera',
    label: 'Kamera Einfahrt',
    type: 'dlink:dcs2330l',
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
    room: '',
    uid: 'weather-station',
    label: 'Wetterstation Garten',
    type: 'qzm:hegaro:weather',
    category: 'UNKNOWN',
    // The app has no wizard that removes it.
    undeletable: true,
    silentDays: 9,
    items: [
      ['TEMPERATURE', 11.3],
      ['HUMIDITY', 74],
      ['ILLUMINANCE', 5200],
      ['ULTRAVIOLET_LIGHT', 3],
      ['UNKNOWN', 1013],
    ],
  },
  {
    room: '',
    uid: 'remote-control',
    label: 'Fernbedienung',
    type: 'qzm:marvik:minikeypad',
    category: 'REMOTE_SWITCH',
    properties: {
      KEY_LAYOUT_NUMBER_COLUMNS: '1',
      KEY_LAYOUT_NUMBER_ROWS: '2',
      KEY_LAYOUT_PATTERN: '1,2',
    },
    items: [
      ['KEY', false],
      ['KEY', false],
      ['BATTERY', 33],
    ],
  },
];

/** Links between items: the recipients take over the value of the emitter. */
export const links = [
  {
    emitter: 'qzm:bedroom-thermostat:temperature-setpoint',
    recipients: ['qzm:bedroom-radiator:temperature-setpoint'],
  },
];
