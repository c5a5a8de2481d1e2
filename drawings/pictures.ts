/*
 * Writes each still picture as an SVG file of its own as soon as the module runs. The tones for
 * light and dark are read from the style sheets first, since `write` puts them into each file.
 * Then the emblems are turned into scenes, merged with the imported ones, and written under a
 * folder for illustrations or for things. The source folders are found relative to this module, so
 * the working directory does not matter.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import type { Tone } from './drawing';
import { firstStartScenes } from './first-start-scenes';
import { devicePictures } from './device-pictures';
import { scenarioScenes } from './scenario-scenes';
import { scenes } from './scenes';
import { type Scene, sign } from './shapes';
import { stepScenes } from './step-scenes';

// Pictures that stand still, in the style of the animations.

interface Badge {
  readonly icon: string;
  /**
   * Fills the badge's disc, and also decides the colour of its icon: cream on `brand`, ink on the
   * others.
   */
  readonly tone: Tone;
}

/** Icons before a disc, some with a small badge, by file like the scenes. */
const emblems: Record<string, [icon: string, tone: Tone, badge?: Badge]> = {
  'backup/backup-create': ['backup-create', 'sage'],
  'backup/backup-info1a': ['thing', 'honey'],
  'backup/backup-info1b': ['scenario', 'mist'],
  'backup/backup-info2': ['picture', 'blush'],
  'backup/backup-info3': ['backup-restore', 'sage'],
  'backup/backup-restore': ['backup-restore', 'mist'],
  'backup/backup-warning': ['warning-2', 'blush'],
  'changelog/update-backend': ['update-backend', 'mist'],
  'changelog/update-gateway': ['update-gateway', 'sage'],
  'changelog/update-smartphone': ['update-app', 'blush'],
  'firmware/firmware-fail': ['warning-2', 'blush'],
  'firmware/firmware-success': ['checkmark', 'sage'],
  'foreign-access/foreign-access': ['foreign-access', 'mist'],
  'gateway-status/package-install': ['package-install', 'honey'],
  'gateway-status/package-start': ['package-start', 'mist'],
  'gateway/gateway': ['gateway', 'sage'],
  'places/illustration': ['illustration', 'sage'],
  'places/photo': ['camera', 'honey'],
  'scenarios/initial-state': ['thing', 'honey', { icon: 'backup-restore', tone: 'sage' }],
  'thing/firmware-download': ['firmware', 'mist'],
  'thing/firmware-install': ['update-version', 'sage'],
  'user-device/smartphone': ['thing_phone', 'sage'],
  'user-device/smartphone-usage': ['thing_phone', 'mist', { icon: 'scenario', tone: 'honey' }],
  'user-mail-creation/email': ['mail', 'honey'],
  'user-self-registration/customer-id': ['customer-id', 'honey'],
  'user-self-registration/gateway-found': ['gateway', 'mist', { icon: 'checkmark', tone: 'sage' }],
  'user-self-registration/gateway-not-found': [
    'gateway',
    'mist',
    { icon: 'exclamation-mark', tone: 'brand' },
  ],
  'user-self-registration/registration': ['registration', 'sage'],
  'user-self-registration/serial-number': ['serial-number', 'blush'],
  'voice-control/voice-control-command': ['voice-control', 'sage'],
  'voice-control/voice-control-duplication': [
    'thing',
    'honey',
    { icon: 'exclamation-mark', tone: 'brand' },
  ],
  'voice-control/voice-control-naming': ['thing', 'honey', { icon: 'voice-control', tone: 'sage' }],
  'voice-control/voice-control-refresh-speech': [
    'voice-control',
    'mist',
    { icon: 'update-version', tone: 'sage' },
  ],
  'voice-control/voice-control-setup': ['voice-control', 'mist', { icon: 'plus', tone: 'sage' }],
};

/** A picture file does not see the page's theme, so each brings its tones for light and dark. */
const light = readTones('light');
const dark = readTones('dark');

/**
 * Turns a theme's `--drawing-` variables into CSS rules, one class for each tone. It is a function
 * declaration, so the constants above can already call it.
 */
function readTones(theme: 'light' | 'dark'): string {
  const read = (file: string) =>
    readFileSync(new URL(`../src/styles/${file}`, import.meta.url), 'utf8');
  // Keys keep their dollar sign, as the theme files use it in references. Only variables set
  // directly to a hex colour are collected.
  const palette = new Map(
    [...read('_palette.scss').matchAll(/(\$[\w-]+): (#\w+);/g)].map(([, name, color]) => [
      name,
      color,
    ]),
  );
  // A tone is either a hex colour or a reference. With `$sun: #ffcc00;` in the palette,
  // `--drawing-honey: #{$sun};` would become `.honey{fill:#ffcc00}`. A reference must name a
  // collected variable, or the fill has no colour.
  return [...read(`_${theme}.scss`).matchAll(/--drawing-(\w+): (?:#\{(.+)\}|(#\w+));/g)]
    .map(([, tone, name, color]) => `.${tone}{fill:${color ?? palette.get(name)}}`)
    .join('');
}

function emblem(icon: string, tone: Tone, badge?: Badge): Scene {
  const content = `<ellipse class="sand" cx="140" cy="190" rx="60" ry="6"/>
<circle class="${tone}" cx="140" cy="92" r="80"/>
<circle class="honey" cx="48" cy="52" r="13"/>
<circle class="blush" cx="234" cy="60" r="8"/>
<circle class="mist" cx="222" cy="154" r="11"/>
${sign('ink', icon, 140, 92, 96)}${badge ? drawBadge(badge) : ''}`;
  return { width: 280, height: 200, content };
}

/**
 * The badge's centre lies 70 from that of the large disc, whose radius is 80, so it straddles the
 * edge. The cream disc, 5 wider, separates the two.
 */
function drawBadge({ icon, tone }: Badge): string {
  return `
<circle class="cream" cx="196" cy="134" r="30"/>
<circle class="${tone}" cx="196" cy="134" r="25"/>
${sign(tone === 'brand' ? 'cream' : 'ink', icon, 196, 134, 36)}`;
}

function write(name: string, { width, height, content }: Scene): void {
  const file = new URL(`../src/assets/img/${name}.svg`, import.meta.url);
  const size = `width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"`;
  // Names may contain folders, so the file's parent is created with all levels above it. An
  // existing folder is no error.
  mkdirSync(new URL('.', file), { recursive: true });
  // The dark rules come after the light ones, so they win when the media query matches. An
  // existing file is overwritten.
  writeFileSync(
    file,
    `<svg xmlns="http://www.w3.org/2000/svg" ${size}>
<style>${light}@media (prefers-color-scheme:dark){${dark}}</style>
${content}
</svg>`,
  );
}

/**
 * If two sources share a name, the later one replaces the earlier without notice, and emblems come
 * last.
 */
const illustrations = {
  ...scenes,
  ...firstStartScenes,
  ...scenarioScenes,
  ...stepScenes,
  ...Object.fromEntries(Object.entries(emblems).map(([name, parts]) => [name, emblem(...parts)])),
};
const folders = { illustrations, things: devicePictures };
/**
 * The key becomes the path: `gateway/gateway` from the emblems ends up as
 * `illustrations/gateway/gateway.svg`.
 */
const pictures = Object.entries(folders).flatMap(([folder, drawn]) =>
  Object.entries(drawn).map(([name, picture]) => [`${folder}/${name}`, picture] as const),
);
for (const [name, picture] of pictures) write(name, picture);
console.log(`${pictures.length} pictures`);
