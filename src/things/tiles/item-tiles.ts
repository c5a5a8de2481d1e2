import { ThingItemTileComponent } from './thing-item-tile.component';

const names = [
  'Alarm',
  'Battery',
  'Contact',
  'DayNight',
  'Dewpoint',
  'Dimmer',
  'EnergyCurrent',
  'Humidity',
  'Illuminance',
  'Key',
  'Mildew',
  'Motion',
  'Shutter',
  'Smoke',
  'Switch',
  'Temperature',
  'TemperatureSetpoint',
  'UltravioletLight',
  'Unknown',
  'Water',
];

/** For the registry. The one component takes on the look of the item that it shows. */
export const itemTiles = Object.fromEntries(
  names.map((name) => [`ThingItemTile${name}Component`, ThingItemTileComponent]),
);
