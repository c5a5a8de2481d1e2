import { valuesOf } from '@hb/base-ui/util';
import type { Item } from './item';
import { ItemCategory } from './item';

/** One tile of a thing and the items that it shows. */
export interface ControlMapping {
  /** The tile's name in its registry. */
  readonly controlName: string;
  readonly itemUIDs: readonly string[];
}

interface TileRequirement {
  readonly tile: string;
  /** The tile needs one item for each entry. */
  readonly required: readonly ItemCategory[];
  /** The tile takes all items of these categories as well. */
  readonly optional?: readonly ItemCategory[];
}

const { DAY_NIGHT, DIMMER, HUMIDITY, IMAGE, KEY, MILDEW, SWITCH, VIDEO } = ItemCategory;

/** The tiles in the order in which they choose their items. */
const itemTileRequirements: readonly TileRequirement[] = [
  { tile: 'CombinedImageVideo', required: [VIDEO, IMAGE], optional: [IMAGE, DAY_NIGHT] },
  { tile: 'Video', required: [VIDEO], optional: [IMAGE, DAY_NIGHT] },
  { tile: 'Image', required: [IMAGE], optional: [IMAGE, DAY_NIGHT] },
  { tile: 'DayNight', required: [DAY_NIGHT] },
  { tile: 'Shutter', required: [ItemCategory.SHUTTER] },
  { tile: 'Contact', required: [ItemCategory.CONTACT] },
  { tile: 'Key', required: [KEY], optional: [KEY] },
  { tile: 'Motion', required: [ItemCategory.MOTION] },
  { tile: 'Alarm', required: [ItemCategory.ALARM] },
  { tile: 'Smoke', required: [ItemCategory.SMOKE] },
  { tile: 'Dimmer', required: [DIMMER], optional: [SWITCH] },
  { tile: 'Switch', required: [SWITCH] },
  { tile: 'EnergyCurrent', required: [ItemCategory.ENERGY_CURRENT] },
  { tile: 'EnergyTotal', required: [ItemCategory.ENERGY_TOTAL] },
  { tile: 'TemperatureSetpoint', required: [ItemCategory.TEMPERATURE_SETPOINT] },
  { tile: 'Temperature', required: [ItemCategory.TEMPERATURE] },
  { tile: 'Water', required: [ItemCategory.WATER] },
  { tile: 'Humidity', required: [HUMIDITY], optional: [MILDEW] },
  { tile: 'Dewpoint', required: [ItemCategory.DEWPOINT] },
  { tile: 'Mildew', required: [MILDEW] },
  { tile: 'Illuminance', required: [ItemCategory.ILLUMINANCE] },
  { tile: 'Battery', required: [ItemCategory.BATTERY] },
  { tile: 'Unknown', required: [ItemCategory.UNKNOWN] },
  { tile: 'UltravioletLight', required: [ItemCategory.ULTRAVIOLET_LIGHT] },
];

function createMapping(tile: string, items: readonly Item[]): ControlMapping {
  return {
    controlName: `ThingItemTile${tile}Component`,
    itemUIDs: items.map(({ uid }) => uid),
  };
}

/** Gives every item to exactly one tile. */
export function determineControlMappings(items: Readonly<Record<string, Item>>): ControlMapping[] {
  let remaining = valuesOf(items);
  const mappings: ControlMapping[] = [];
  for (const { tile, required, optional } of itemTileRequirements) {
    const missing = [...required];
    const claimed = remaining.filter(({ category }) => {
      const position = missing.indexOf(category);
      if (position >= 0) missing.splice(position, 1);
      return position >= 0 || optional?.includes(category);
    });
    if (missing.length > 0) continue;
    mappings.push(createMapping(tile, claimed));
    remaining = remaining.filter((item) => !claimed.includes(item));
  }
  return [...mappings, ...remaining.map((item) => createMapping('Unknown', [item]))];
}

/**
 * The tiles to show, the most important one first. Each category is shown once: a tile that shows
 * more of them comes before those that show the same ones apart.
 */
export function chooseVisibleMappings(
  items: Readonly<Record<string, Item>>,
  mappings: readonly ControlMapping[],
  priorities: readonly ItemCategory[],
): ControlMapping[] {
  const categoriesOf = ({ itemUIDs }: ControlMapping) => itemUIDs.map((uid) => items[uid].category);
  let remaining = valuesOf(items).map(({ category }) => category);
  const chosen: ControlMapping[] = [];
  for (let count = remaining.length; count > 0; count--) {
    for (const mapping of mappings) {
      const shown = categoriesOf(mapping);
      const others = remaining.filter((category) => !shown.includes(category));
      if (remaining.length - others.length !== count) continue;
      chosen.push(mapping);
      remaining = others;
    }
  }
  const weightOf = (mapping: ControlMapping) =>
    categoriesOf(mapping)
      .map((category) => 10 ** (priorities.length - priorities.indexOf(category)))
      .reduce((sum, weight) => sum + weight, 0);
  return chosen.sort((a, b) => weightOf(b) - weightOf(a));
}
