import { ThingItemTileCombinedImageVideoComponent } from './thing-item-tile-combined-image-video.component';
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
  'Image',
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
  'Video',
  'Water',
];

/**
 * The tiles by the names under which they are registered. Nearly all are one component, which takes
 * on the look of its item.
 */
export const itemTiles = {
  ...Object.fromEntries(
    names.map((name) => [`ThingItemTile${name}Component`, ThingItemTileComponent]),
  ),
  ThingItemTileCombinedImageVideoComponent,
};
