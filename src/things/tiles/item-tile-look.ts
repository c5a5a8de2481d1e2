/*
 * Derives the look of a tile from the category and value of its item, without keeping any state.
 * getItemTileLook starts with a grey icon and no warning, then lays over it what the category's
 * entry in looks returns. An entry gives only the differences, so an empty object means the
 * default look.
 */
import {
  type DecimalValue,
  findSpectrumLabel,
  getItemLook,
  type Item,
  ItemAccessMode,
  ItemCategory,
  SpectrumCategory,
  type ThingInfoModal,
} from '@hb/things/data';

/** The values are CSS classes. */
export enum ItemTileIconColor {
  GREEN = 'green-icon',
  ORANGE = 'orange-icon',
  RED = 'red-icon',
  GREY = 'grey-icon',
  WHITE = 'white-icon',
}

export interface ItemTileLook {
  /** A translation key. */
  readonly label: string;
  readonly iconId: string;
  readonly iconColor: ItemTileIconColor;
  /** Whether the whole tile is red, as a warning. */
  readonly danger: boolean;
  /** A dialog that explains the value. */
  readonly information?: ThingInfoModal;
  /** Whether the value cannot be trusted. Then a tap anywhere on the row tells why. */
  readonly isUnusable?: boolean;
}

type Look = (value: unknown, item: Item) => Partial<ItemTileLook>;

const { GREEN, GREY, ORANGE, RED, WHITE } = ItemTileIconColor;

/**
 * Only a real true raises the alarm. Null or any other value leaves the tile grey.
 */
const alarm: Look = (isOn) => (isOn === true ? { danger: true, iconColor: WHITE } : {});

/** What differs from a grey icon of the category. */
const looks: Readonly<Partial<Record<ItemCategory, Look>>> = {
  ALARM: alarm,
  SMOKE: alarm,
  WATER: alarm,
  // Null has to be caught first: Number(null) is 0 and would show an unknown charge as a red,
  // nearly empty battery. The limits run downwards and the first match wins, so 89 fails at 90,
  // passes at 60 and gives battery-75.
  BATTERY: (charge) => {
    if (charge === null) return {};
    const percent = Number(charge);
    if (percent >= 90) return { iconId: 'battery-100', iconColor: GREEN };
    if (percent >= 60) return { iconId: 'battery-75', iconColor: GREEN };
    if (percent >= 30) return { iconId: 'battery-50', iconColor: ORANGE };
    return { iconId: 'battery-20', iconColor: RED };
  },
  DEWPOINT: () => ({ information: informationOf('THING_ITEM_TILE_DEWPOINT.MODAL') }),
  ILLUMINANCE: () => ({ iconId: 'weather' }),
  IMAGE: () => ({ iconId: 'image_sequence' }),
  // Only null counts as unusable. It replaces the icon with a red warning and brings the dialog
  // that explains it.
  TEMPERATURE: (celsius) =>
    celsius === null
      ? {
          iconId: 'warning-1',
          iconColor: RED,
          information: informationOf('THING_ITEM_TILES.MODAL'),
          isUnusable: true,
        }
      : {},
  TEMPERATURE_SETPOINT: () => ({ iconId: 'thing_temperature_setpoint' }),
  // An index of 4 with the unit UVI falls into the band MEDIUM, which becomes part of the
  // translation keys. Without a band there is no dialog to offer.
  ULTRAVIOLET_LIGHT: (index, { state }) => {
    const unit = (state.value as DecimalValue | null)?.unit;
    const band = findSpectrumLabel(Number(index), unit, SpectrumCategory.UV_INDEX);
    return band ? { information: informationOf(`THING_ITEM_TILE_UV_LIGHT_MODAL.${band}`) } : {};
  },
  VIDEO: () => ({ iconId: 'video_camera' }),
};

/** How the tile of an item with this value looks. */
export function getItemTileLook(item: Item | undefined, value: unknown): ItemTileLook {
  const { iconId } = getItemLook(item?.category);
  // Undefined without an item or for a category that has no entry. Spreading undefined below adds
  // nothing, so the defaults remain.
  const look = item && looks[item.category]?.(value, item);
  return { label: getLabel(item), iconId, iconColor: GREY, danger: false, ...look };
}

function getLabel({ category, state }: Partial<Item> = {}): string {
  // A category that the enum lacks has no name to show, so it gets a label by access type instead.
  // Object.hasOwn ignores inherited names such as toString.
  if (category && category !== ItemCategory.UNKNOWN && Object.hasOwn(ItemCategory, category)) {
    return `THING-ITEM.${category}`;
  }
  if (!state?.accessType) return 'THING-ITEM.UNKNOWN';
  // Every access type other than READ counts as an actor.
  return `THING-ITEM.UNKNOWN-${state.accessType === ItemAccessMode.READ ? 'SENSOR' : 'ACTOR'}`;
}

function informationOf(key: string): ThingInfoModal {
  return { title: `${key}.TITLE`, message: `${key}.MESSAGE`, button: `${key}.CONFIRM` };
}
