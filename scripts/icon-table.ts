import { readFileSync } from 'node:fs';

const mdi = new URL('../node_modules/@mdi/svg/svg/', import.meta.url);

/** Our icon ids, each with its file in `@mdi/svg` (without ".svg"). Add what you need, sorted by id. */
const files: Record<string, string> = {
  'additional-information': 'information-outline',
  analytics: 'chart-line',
  'arrow-down': 'arrow-down',
  'arrow-right': 'arrow-right',
  'arrow-up': 'arrow-up',
  'battery-100': 'battery',
  'battery-20': 'battery-20',
  'battery-50': 'battery-50',
  'battery-75': 'battery-80',
  'button-analytics': 'chart-line',
  'button-temperature-minus': 'minus-circle-outline',
  'button-temperature-plus': 'plus-circle-outline',
  calendar: 'calendar-blank-outline',
  camera: 'camera-outline',
  checkmark: 'check',
  chevron: 'chevron-right',
  'chevron-backward': 'chevron-left',
  'chevron-down': 'chevron-down',
  'chevron-small': 'chevron-right',
  'chevron-small-down': 'chevron-down',
  'chevron-up': 'chevron-up',
  clock: 'clock-outline',
  'clock-rewinding': 'history',
  close: 'close-circle-outline',
  'close-frameless': 'close',
  'custom_animal-hamster': 'rodent',
  delete: 'trash-can-outline',
  'emote-high': 'emoticon-cry',
  'emote-low': 'emoticon-confused',
  'emote-medium': 'emoticon-happy',
  firmware: 'progress-download',
  'flush-mount-dimmer': 'brightness-6',
  'flush-mount-shutter': 'window-shutter',
  'flush-mount-switch': 'light-switch',
  'foreign-access': 'account-key-outline',
  gateway: 'router-wireless',
  'location-pin': 'map-marker-outline',
  'lock-closed': 'lock-outline',
  'lock-open': 'lock-open-variant-outline',
  mail: 'email-outline',
  menu: 'menu',
  mildew: 'mushroom-outline',
  'no-connection': 'access-point-off',
  'no-support': 'devices',
  notifications: 'bell-outline',
  place: 'sofa-outline',
  plus: 'plus',
  'power-consumption': 'flash-outline',
  puzzle: 'puzzle-outline',
  'question-mark': 'help-circle-outline',
  scenario: 'auto-fix',
  see: 'eye-outline',
  success: 'check-circle-outline',
  sunglasses: 'sunglasses',
  thing: 'lightbulb-outline',
  thing_camera: 'cctv',
  'thing_contact-detector': 'window-open-variant',
  'thing_contact-detector-active': 'window-open-variant',
  'thing_contact-detector-inactive': 'window-closed-variant',
  'thing_humidity-detector': 'water-percent',
  'thing_light-bulb': 'lightbulb-outline',
  'thing_motion-detector': 'motion-sensor',
  'thing_motion-detector-active': 'motion-sensor',
  'thing_motion-detector-inactive': 'human-male',
  'thing_power-outlet': 'power-socket-de',
  'thing_radiator-control': 'radiator',
  'thing_remote-switch': 'remote',
  'thing_room-thermostat': 'thermostat',
  thing_siren: 'alarm-light-outline',
  'thing_smoke-detector': 'smoke-detector-variant',
  'thing_smoke-detector-active': 'smoke-detector-variant-alert',
  'thing_smoke-detector-inactive': 'smoke-detector-variant',
  thing_temperature: 'thermometer',
  thing_temperature_setpoint: 'home-thermometer-outline',
  'thing_wall-switch': 'gesture-tap-button',
  'thing_wall-switch-2': 'view-split-horizontal',
  'thing_wall-switch-4': 'view-grid-outline',
  'thing_water-detector': 'water-alert-outline',
  'thing_water-detector-active': 'water-alert',
  'thing_water-detector-inactive': 'water-off-outline',
  'update-app': 'cellphone-arrow-down',
  'update-backend': 'cloud-download-outline',
  'update-gateway': 'router-wireless',
  'update-version': 'update',
  'user-profile': 'account-outline',
  'voice-control': 'microphone-outline',
  'warning-1': 'alert-circle-outline',
  'warning-2': 'alert-outline',
  weather: 'weather-partly-cloudy',
};

/** Empty space around the drawing, in units of its 24 by 24 grid: makes an icon smaller in its box. */
const margins: Record<string, number> = { 'chevron-small': 4, 'chevron-small-down': 4 };

/**
 * Keeps the order of the table. Ids belong in the table alone, as this list follows from it.
 */
export const iconIds = Object.keys(files);

/** The icon's outline on a grid of 24 by 24. Fails for an icon that the table or the package lacks. */
export function iconPath(id: string): string {
  // Looks at own keys only. A plain lookup would also find inherited names such as "constructor"
  // and lead to a puzzling error about a file.
  if (!Object.hasOwn(files, id)) throw new Error(`The icon table has no "${id}".`);
  // The space before the "d" keeps the pattern from matching the end of another attribute, such as
  // `id="…"`. Only the first outline is taken, so a drawing has to consist of a single path. If
  // the package lacks the file, reading it throws before the check below.
  const path = / d="([^"]+)"/.exec(readFileSync(new URL(`${files[id]}.svg`, mdi), 'utf8'))?.[1];
  if (!path) throw new Error(`The drawing of the icon "${id}" has no outline.`);
  return path;
}

/**
 * Wraps the outline in a symbol that a page can refer to by the icon's id. An unknown id throws in
 * `iconPath`, so no empty symbol comes out.
 */
export function iconSymbol(id: string): string {
  const margin = margins[id] ?? 0;
  // The margin is added on both sides, hence twice in the size. Without one the box is "0 0 24
  // 24". For "chevron-small" the margin of 4 gives "-4 -4 32 32", so the drawing fills 24 of 32
  // units and looks three quarters as large.
  const viewBox = `${-margin} ${-margin} ${24 + 2 * margin} ${24 + 2 * margin}`;
  return `<symbol id="${id}" viewBox="${viewBox}"><path d="${iconPath(id)}"/></symbol>`;
}
