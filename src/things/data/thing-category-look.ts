/*
 * Holds the table that says how things of each category are shown: icon, label, coin and the order
 * of their items. A caller gets the entry through getThingCategoryLook, which falls back to
 * UNKNOWN. Variants are plain data here: the lookup neither tests their conditions nor applies
 * them, so that is left to the caller, who needs the thing's items and properties for it. The
 * entries are shared objects, which the types mark as readonly.
 */
import { ItemCategory } from './item';
import type { DisplayParams } from './item-look';
import { type ThingCategory, ThingPropertyName } from './thing';

/**
 * Short names for the table below. A category has to be added here before an entry can use it in
 * this form.
 */
const { ALARM, BATTERY, CONTACT, DEWPOINT, DIMMER, HUMIDITY, IMAGE, KEY, MOTION } = ItemCategory;
const { SHUTTER, SMOKE, SWITCH, TEMPERATURE, TEMPERATURE_SETPOINT, VIDEO, WATER } = ItemCategory;

/** How the things of one category are shown. */
export interface ThingCategoryLook extends VariableLook {
  /** The placeholders in the label's text, each with the property that fills it. */
  readonly defaultLabelParams?: Readonly<Record<string, ThingPropertyName>>;
  /** The categories of the least important items, in order. */
  readonly lowOrderItemCategories?: readonly ItemCategory[];
  /** A translation key for the end of the pairing. */
  readonly bindingSuccessMessage?: string;
  /** Exceptions: things of the category that look otherwise. */
  readonly variants?: readonly ThingVariant[];
}

/**
 * The parts of a look that a variant may replace. A field added here can differ between variants,
 * while one added to ThingCategoryLook holds for the whole category, as the label's parameters and
 * the least important items do.
 */
interface VariableLook {
  readonly defaultIcon: string;
  /** A translation key. */
  readonly defaultLabel: string;
  /** The categories of the most important items, in order. */
  readonly highOrderItemCategories: readonly ItemCategory[];
  /**
   * A variant replaces this as a whole, since Partial reaches one level deep. It has to give both
   * the kind of coin and the warning.
   */
  readonly coinConfiguration: CoinConfiguration;
}

/**
 * Chooses the coin for a thing's card and says when the card warns. Both fields are required, so
 * the table has no undecided cases.
 */
export interface CoinConfiguration {
  /** The coin's name in its registry. */
  readonly componentType: string;
  /** Whether the card warns while the thing's most important item is on. */
  readonly warningOnActive: boolean;
}

/** What can be stored for the coin of a single thing. The kind of the coin stays. */
export interface StoredCoinConfiguration {
  /**
   * May be missing, which is different from a stored false: a missing value says nothing about the
   * warning, while false turns it off.
   */
  readonly warningOnActive?: boolean;
  /**
   * Each level below may be missing too, so a reader has to check all of them before it reaches
   * the transformation.
   */
  readonly valueBinding?: {
    /** How all values of the coin are written. */
    readonly primaryValue?: { readonly transformation?: DisplayParams };
  };
}

/**
 * An exception within a category. A category is repeated in the conditions when several such items
 * are needed: [KEY, KEY] stands for two keys, not one.
 */
export interface ThingVariant {
  readonly conditions: {
    /** The thing needs one item for each entry. */
    readonly itemCategories: readonly ItemCategory[];
    /**
     * The values are text, as in the things read from the gateway, so a number of columns is
     * written '1' and not 1. Properties that are not named here set no condition.
     */
    readonly properties?: Readonly<Partial<Record<ThingPropertyName, string>>>;
  };
  /** Takes the place of these parts of the category's look. */
  readonly look: Partial<VariableLook>;
}

/**
 * Builds the coin's registry name from its kind: coin('Pulse', true) gives ThingCoinPulseComponent
 * with the warning on. Without a second argument the card does not warn.
 */
function coin(kind: string, warningOnActive = false): CoinConfiguration {
  // The name is put together from text, so the compiler does not catch a wrong kind. It has to
  // match the name in the registry exactly, capital letter included.
  return { componentType: `ThingCoin${kind}Component`, warningOnActive };
}

/**
 * The keys are the names of the categories. The UNKNOWN entry has to stay, because the lookup
 * falls back to it. Among the variants of WALL_SWITCH, the one for DIMMER and SWITCH stands before
 * the one for SWITCH alone. A thing with both items meets both conditions, so the order matters to
 * a search that takes the first match. The variants for two and four keys replace just the icon
 * and the label, and keep KEY as the most important item and the Icon coin of the category.
 */
const thingCategoryLooks: Readonly<Record<string, ThingCategoryLook>> = {
  UNKNOWN: {
    defaultIcon: 'no-support',
    defaultLabel: 'THING_CATEGORIES.UNKNOWN',
    highOrderItemCategories: [],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Icon'),
  },
  POWER_OUTLET: {
    defaultIcon: 'thing_power-outlet',
    defaultLabel: 'THING_CATEGORIES.POWER_OUTLET',
    highOrderItemCategories: [SWITCH],
    coinConfiguration: coin('Change'),
  },
  SMOKE_DETECTOR: {
    defaultIcon: 'thing_smoke-detector',
    defaultLabel: 'THING_CATEGORIES.SMOKE_DETECTOR',
    highOrderItemCategories: [SMOKE],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Pulse', true),
  },
  MOTION_DETECTOR: {
    defaultIcon: 'thing_motion-detector',
    defaultLabel: 'THING_CATEGORIES.MOTION_DETECTOR',
    highOrderItemCategories: [MOTION],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Pulse'),
  },
  WATER_DETECTOR: {
    defaultIcon: 'thing_water-detector',
    defaultLabel: 'THING_CATEGORIES.WATER_DETECTOR',
    highOrderItemCategories: [WATER],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Pulse'),
  },
  HUMIDITY_DETECTOR: {
    defaultIcon: 'thing_humidity-detector',
    defaultLabel: 'THING_CATEGORIES.HUMIDITY_DETECTOR',
    highOrderItemCategories: [HUMIDITY, DEWPOINT],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Single'),
  },
  CONTACT_DETECTOR: {
    defaultIcon: 'thing_contact-detector',
    defaultLabel: 'THING_CATEGORIES.CONTACT_DETECTOR',
    highOrderItemCategories: [CONTACT],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Single'),
  },
  RADIATOR_CONTROL: {
    defaultIcon: 'thing_radiator-control',
    defaultLabel: 'THING_CATEGORIES.RADIATOR_CONTROL',
    highOrderItemCategories: [TEMPERATURE_SETPOINT, TEMPERATURE],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Single'),
  },
  ROOM_THERMOSTAT: {
    defaultIcon: 'thing_room-thermostat',
    defaultLabel: 'THING_CATEGORIES.ROOM_THERMOSTAT',
    highOrderItemCategories: [TEMPERATURE_SETPOINT, TEMPERATURE],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Single'),
  },
  WALL_SWITCH: {
    defaultIcon: 'thing_wall-switch',
    defaultLabel: 'THING_CATEGORIES.WALL_SWITCH_DETAIL',
    defaultLabelParams: {
      column: ThingPropertyName.KEY_LAYOUT_NUMBER_COLUMNS,
      row: ThingPropertyName.KEY_LAYOUT_NUMBER_ROWS,
    },
    highOrderItemCategories: [KEY],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Icon'),
    variants: [
      {
        conditions: { itemCategories: [DIMMER, SWITCH] },
        look: {
          defaultIcon: 'flush-mount-dimmer',
          defaultLabel: 'THING_CATEGORIES.DIMMER',
          highOrderItemCategories: [SWITCH, DIMMER],
          coinConfiguration: coin('Change'),
        },
      },
      {
        conditions: { itemCategories: [SWITCH] },
        look: {
          defaultIcon: 'flush-mount-switch',
          defaultLabel: 'THING_CATEGORIES.WALL_SWITCH',
          highOrderItemCategories: [SWITCH],
          coinConfiguration: coin('Change'),
        },
      },
      {
        conditions: {
          itemCategories: [KEY, KEY],
          properties: { KEY_LAYOUT_NUMBER_COLUMNS: '1', KEY_LAYOUT_NUMBER_ROWS: '2' },
        },
        look: {
          defaultIcon: 'thing_wall-switch-2',
          defaultLabel: 'THING_CATEGORIES.SIMPLE_SWITCH',
        },
      },
      {
        conditions: {
          itemCategories: [KEY, KEY, KEY, KEY],
          properties: { KEY_LAYOUT_NUMBER_COLUMNS: '2', KEY_LAYOUT_NUMBER_ROWS: '2' },
        },
        look: {
          defaultIcon: 'thing_wall-switch-4',
          defaultLabel: 'THING_CATEGORIES.DOUBLE_SWITCH',
        },
      },
    ],
  },
  REMOTE_SWITCH: {
    defaultIcon: 'thing_remote-switch',
    defaultLabel: 'THING_CATEGORIES.REMOTE_SWITCH',
    highOrderItemCategories: [KEY],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Icon'),
  },
  CAMERA: {
    defaultIcon: 'thing_camera',
    defaultLabel: 'THING_CATEGORIES.CAMERA',
    highOrderItemCategories: [IMAGE, VIDEO],
    coinConfiguration: coin('Icon'),
    bindingSuccessMessage: 'THING_CATEGORY_BINDING_SUCCESS.CAMERA',
  },
  SIREN: {
    defaultIcon: 'thing_siren',
    defaultLabel: 'THING_CATEGORIES.SIREN',
    highOrderItemCategories: [ALARM],
    lowOrderItemCategories: [BATTERY],
    coinConfiguration: coin('Pulse', true),
  },
  BLINDS: {
    defaultIcon: 'flush-mount-shutter',
    defaultLabel: 'THING_CATEGORIES.BLINDS',
    highOrderItemCategories: [SHUTTER],
    coinConfiguration: coin('Single'),
  },
  LIGHT_BULB: {
    defaultIcon: 'thing_light-bulb',
    defaultLabel: 'THING_CATEGORIES.LIGHT_BULB',
    highOrderItemCategories: [],
    coinConfiguration: coin('Icon'),
  },
  WEB_SERVICE: {
    defaultIcon: 'no-support',
    defaultLabel: 'THING_CATEGORIES.WEB_SERVICE',
    highOrderItemCategories: [],
    coinConfiguration: coin('Icon'),
  },
};

/** The look of a category, before its variants. One that the table lacks counts as UNKNOWN. */
export function getThingCategoryLook(category: ThingCategory | undefined): ThingCategoryLook {
  // The exclamation mark merely quiets the compiler. An undefined category is looked up as the key
  // 'undefined', which the table does not have, and so ends at UNKNOWN like a category that a
  // newer gateway might send. The caller gets a look in either case and needs no check for null.
  return thingCategoryLooks[category!] ?? thingCategoryLooks['UNKNOWN'];
}
