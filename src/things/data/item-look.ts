/*
 * Holds a fixed table that tells for each item category which tile, control, adapter and icon show
 * it. Callers go through getItemLook, which falls back to the entry for UNKNOWN. Components and
 * adapters are given as names, not as classes, so this module imports none of them. The display
 * parameters are meant for the adapter in the same entry: the decimal adapter turns them into a
 * rounded number or a word.
 */
import { ItemCategory } from './item';
import { SpectrumCategory } from './item-state-adapters/spectrum';

/** How the items of one category are shown. The names are those in the registries. */
export interface ItemLook {
  /** The registered name of the item's tile. */
  readonly componentType: string;
  /** The registered name of the control that the tile opens. */
  readonly detailComponentType?: string;
  /** The control only changes the value, so it is not for an item that can only be read. */
  readonly isDetailForChanges?: boolean;
  /** The service that reads and writes the value. Left out, the type of the state decides. */
  readonly itemStateAdapter?: string;
  /**
   * Handed to getDisplayValue of the adapter. A spectrumCategory wins over round there, and
   * without either the decimal adapter allows up to ten fraction digits, as for SHUTTER.
   */
  readonly itemStateAdapterParams?: DisplayParams;
  /**
   * Required, so even UNKNOWN has an icon to fall back on.
   */
  readonly iconId: string;
  /**
   * Set for the categories whose values belong to a measurement. ENERGY_TOTAL has one while
   * ENERGY_CURRENT has none, and TEMPERATURE has one while TEMPERATURE_SETPOINT has none.
   */
  readonly analyticsMeasurement?: AnalyticsMeasurement;
}

/** How a decimal value is written. */
export interface DisplayParams {
  /** The largest number of fraction digits. */
  readonly round?: number;
  /** Shows the value as a word, such as "cloudy". */
  readonly spectrumCategory?: SpectrumCategory;
}

/**
 * Each name stands in one entry of the table below, so a measurement leads back to a single
 * category.
 */
export type AnalyticsMeasurement = 'ENERGY' | 'TEMPERATURE' | 'HUMIDITY';

/**
 * A plain string: the compiler does not notice when it stops matching the registered name, so both
 * must change together.
 */
const DECIMAL = 'DecimalItemStateAdapterService';
/**
 * For values that are plainly true or false. ALARM and CONTACT have adapters of their own, since a
 * sounding siren stays on until it reports the end, and a contact reads as open or closed.
 */
const ON_OFF = 'OnOffItemStateAdapterService';

/**
 * The Record type makes the compiler demand an entry for each ItemCategory, so a new category has
 * to be added here too. As an example, ILLUMINANCE has a spectrum in place of round: 50 LUX is
 * above the bound 10 of DARK and within the bound 100 of CLOUDY, so the tile's text comes from the
 * key MEASUREMENT_SPECTRUM.ILLUMINANCE.CLOUDY, not from a formatted number.
 */
const itemLooks: Record<ItemCategory, ItemLook> = {
  UNKNOWN: { componentType: 'ThingItemTileUnknownComponent', iconId: 'question-mark' },
  BATTERY: {
    componentType: 'ThingItemTileBatteryComponent',
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { round: 0 },
    iconId: 'battery-75',
  },
  SWITCH: {
    componentType: 'ThingItemTileSwitchComponent',
    detailComponentType: 'ThingItemControlSwitchComponent',
    isDetailForChanges: true,
    itemStateAdapter: ON_OFF,
    iconId: 'thing_power-outlet',
  },
  ENERGY_CURRENT: {
    componentType: 'ThingItemTileEnergyCurrentComponent',
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { round: 2 },
    iconId: 'power-consumption',
  },
  ENERGY_TOTAL: {
    componentType: 'ThingItemTileEnergyTotalComponent',
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { round: 2 },
    iconId: 'power-consumption',
    analyticsMeasurement: 'ENERGY',
  },
  HUMIDITY: {
    componentType: 'ThingItemTileHumidityComponent',
    detailComponentType: 'ThingItemControlHumidityComponent',
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { round: 0 },
    iconId: 'thing_humidity-detector',
    analyticsMeasurement: 'HUMIDITY',
  },
  WATER: {
    componentType: 'ThingItemTileWaterComponent',
    detailComponentType: 'ThingItemControlWaterComponent',
    itemStateAdapter: ON_OFF,
    iconId: 'thing_water-detector',
  },
  DEWPOINT: {
    componentType: 'ThingItemTileDewpointComponent',
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { round: 0 },
    iconId: 'thing_humidity-detector',
  },
  MILDEW: {
    componentType: 'ThingItemTileMildewComponent',
    itemStateAdapter: ON_OFF,
    iconId: 'mildew',
  },
  TEMPERATURE: {
    componentType: 'ThingItemTileTemperatureComponent',
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { round: 1 },
    iconId: 'thing_temperature',
    analyticsMeasurement: 'TEMPERATURE',
  },
  TEMPERATURE_SETPOINT: {
    componentType: 'ThingItemTileTemperatureSetpointComponent',
    detailComponentType: 'ThingItemControlTemperatureComponent',
    isDetailForChanges: true,
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { round: 1 },
    iconId: 'thing_radiator-control',
  },
  SMOKE: {
    componentType: 'ThingItemTileSmokeComponent',
    detailComponentType: 'ThingItemControlSmokeComponent',
    itemStateAdapter: ON_OFF,
    iconId: 'thing_smoke-detector',
  },
  MOTION: {
    componentType: 'ThingItemTileMotionComponent',
    detailComponentType: 'ThingItemControlMotionComponent',
    itemStateAdapter: ON_OFF,
    iconId: 'thing_motion-detector',
  },
  CONTACT: {
    componentType: 'ThingItemTileContactComponent',
    detailComponentType: 'ThingItemControlContactComponent',
    itemStateAdapter: 'OpenClosedItemStateAdapterService',
    iconId: 'thing_contact-detector',
  },
  ALARM: {
    componentType: 'ThingItemTileAlarmComponent',
    detailComponentType: 'ThingItemControlSirenComponent',
    isDetailForChanges: true,
    itemStateAdapter: 'AlarmItemStateAdapterService',
    iconId: 'thing_siren',
  },
  ILLUMINANCE: {
    componentType: 'ThingItemTileIlluminanceComponent',
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { spectrumCategory: SpectrumCategory.ILLUMINANCE },
    iconId: 'question-mark',
  },
  IMAGE: {
    componentType: 'ThingItemTileImageComponent',
    detailComponentType: 'ThingItemControlCameraComponent',
    itemStateAdapter: 'ImageItemStateAdapterService',
    iconId: 'thing_camera',
  },
  DAY_NIGHT: {
    componentType: 'ThingItemTileDayNightComponent',
    itemStateAdapter: 'TextItemStateAdapterService',
    iconId: 'weather',
  },
  KEY: {
    componentType: 'ThingItemTileKeyComponent',
    detailComponentType: 'ThingItemControlKeypadComponent',
    itemStateAdapter: 'PushReleaseItemStateAdapterService',
    iconId: 'thing_wall-switch',
  },
  DIMMER: {
    componentType: 'ThingItemTileDimmerComponent',
    detailComponentType: 'ThingItemControlDimmerComponent',
    isDetailForChanges: true,
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { round: 0 },
    iconId: 'flush-mount-dimmer',
  },
  VIDEO: {
    componentType: 'ThingItemTileVideoComponent',
    detailComponentType: 'ThingItemControlVideoComponent',
    itemStateAdapter: 'ImageItemStateAdapterService',
    iconId: 'thing_camera',
  },
  SHUTTER: {
    componentType: 'ThingItemTileShutterComponent',
    detailComponentType: 'ThingItemControlShutterComponent',
    isDetailForChanges: true,
    itemStateAdapter: DECIMAL,
    iconId: 'flush-mount-shutter',
  },
  ULTRAVIOLET_LIGHT: {
    componentType: 'ThingItemTileUltravioletLightComponent',
    itemStateAdapter: DECIMAL,
    itemStateAdapterParams: { spectrumCategory: SpectrumCategory.UV_INDEX },
    iconId: 'sunglasses',
  },
};

/** A category that this app does not know counts as UNKNOWN. */
export function getItemLook(category: ItemCategory | undefined): ItemLook {
  // The exclamation mark only quiets the compiler. An undefined category finds no entry, just as
  // an unlisted name from the gateway does, and both end at UNKNOWN, so callers need no check of
  // their own.
  return itemLooks[category!] ?? itemLooks.UNKNOWN;
}
