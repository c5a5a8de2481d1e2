import { readFileSync } from 'node:fs';

const mdi = new URL('../node_modules/@mdi/svg/svg/', import.meta.url);

/** Our icon ids, each with its file in `@mdi/svg` (without ".svg"). Add what you need, sorted by id. */
const files: Record<string, string> = {
  'additional-information': 'information-outline',
  analytics: 'chart-line',
  'arrow-right': 'arrow-right',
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
  gateway: 'router-wireless',
  'emote-high': 'emoticon-cry',
  'emote-low': 'emoticon-confused',
  'emote-medium': 'emoticon-happy',
  'location-pin': 'map-marker-outline',
  mail: 'email-outline',
  menu: 'menu',
  notifications: 'bell-outline',
  place: 'sofa-outline',
  plus: 'plus',
  'power-consumption': 'flash-outline',
  puzzle: 'puzzle-outline',
  'question-mark': 'help-circle-outline',
  scenario: 'auto-fix',
  see: 'eye-outline',
  success: 'check-circle-outline',
  thing: 'lightbulb-outline',
  'update-app': 'cellphone-arrow-down',
  'update-backend': 'cloud-download-outline',
  'update-gateway': 'router-wireless',
  'update-version': 'update',
  'user-profile': 'account-outline',
  'voice-control': 'microphone-outline',
  'warning-1': 'alert-circle-outline',
  'warning-2': 'alert-outline',
};

/** Empty space around the drawing, in units of its 24 by 24 grid: makes an icon smaller in its box. */
const margins: Record<string, number> = { 'chevron-small': 4, 'chevron-small-down': 4 };

export const iconIds = Object.keys(files);

/** The icon's outline on a grid of 24 by 24. Fails for an icon that the table or the package lacks. */
export function iconPath(id: string): string {
  if (!Object.hasOwn(files, id)) throw new Error(`The icon table has no "${id}".`);
  const path = / d="([^"]+)"/.exec(readFileSync(new URL(`${files[id]}.svg`, mdi), 'utf8'))?.[1];
  if (!path) throw new Error(`The drawing of the icon "${id}" has no outline.`);
  return path;
}

export function iconSymbol(id: string): string {
  const margin = margins[id] ?? 0;
  const viewBox = `${-margin} ${-margin} ${24 + 2 * margin} ${24 + 2 * margin}`;
  return `<symbol id="${id}" viewBox="${viewBox}"><path d="${iconPath(id)}"/></symbol>`;
}
