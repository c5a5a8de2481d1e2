import type { ItemCategory } from '../home/records';

/** One device as it stands in the home at the start. `room` is a uid of `rooms`. */
export interface Device {
  room: string;
  uid: string;
  label: string;
  /** Vendor and model. */
  type: string;
  category: string;
  items: [ItemCategory, boolean | number | string][];
  offline?: boolean;
  /** For how long it has reported nothing. */
  silentDays?: number;
  undeletable?: boolean;
  properties?: Record<string, string>;
  /** Sounds it can make; the first is chosen. */
  tones?: string[];
}

export const rooms = [
  { uid: 'living-room', label: 'Wohnzimmer', color: 'room-orange' },
  { uid: 'kitchen', label: 'Küche', color: 'room-green' },
  { uid: 'bedroom', label: 'Schlafzimmer', color: 'room-slateblue' },
  { uid: 'emmas-room', label: 'Emmas Zimmer', color: 'room-fuchsia' },
  { uid: 'bathroom', label: 'Bad', color: 'room-turqoise' },
  { uid: 'hall', label: 'Flur', color: 'room-goldenrod' },
  { uid: 'cellar', label: 'Waschküche', color: 'room-slategray' },
];

/** Together they have items of every category. Devices without a room stand outdoors. */
export const furniture: Device[] = [
  {
    room: 'living-room',
    uid: 'floor-lamp',
    label: 'Stehlampe',
    type: 'marvik:plug',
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
    type: 'marvik:dimmer',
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
    type: 'hegaro:radiator',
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
    type: 'marvik:shutter',
    category: 'BLINDS',
    items: [['SHUTTER', 100]],
  },
  {
    room: 'living-room',
    uid: 'terrace-door',
    label: 'Terrassentür',
    type: 'lumivar:contact',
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
    type: 'marvik:plug',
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
    type: 'lumivar:smoke',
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
    type: 'lumivar:water',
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
    type: 'hegaro:thermostat',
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
    uid: 'bedroom-window',
    label: 'Schlafzimmerfenster',
    type: 'lumivar:contact',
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
    type: 'marvik:plug',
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
    type: 'marvik:plug',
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
    type: 'hegaro:radiator',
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
    type: 'marvik:double-switch',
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
    type: 'hegaro:climate',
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
    type: 'lumivar:contact',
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
    type: 'lumivar:motion',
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
    type: 'marvik:keypad',
    category: 'WALL_SWITCH',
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
    type: 'hegaro:siren',
    category: 'SIREN',
    tones: ['Heulton', 'Intervallton', 'Gong'],
    items: [
      ['ALARM', false],
      ['BATTERY', 100],
    ],
  },
  {
    room: 'hall',
    uid: 'hall-smoke',
    label: 'Rauchmelder Flur',
    type: 'lumivar:smoke',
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
    type: 'marvik:plug',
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
    type: 'lumivar:water',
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
    type: 'lumivar:camera',
    category: 'CAMERA',
    items: [
      ['IMAGE', 'live-image'],
      ['VIDEO', 'live-video'],
      ['DAY_NIGHT', 'DAY'],
    ],
  },
  {
    room: '',
    uid: 'weather-station',
    label: 'Wetterstation Garten',
    type: 'hegaro:weather',
    category: 'UNKNOWN',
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
    type: 'marvik:remote',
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
