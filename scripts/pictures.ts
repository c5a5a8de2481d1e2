/*
 * Writes one SVG file for each entry of the table, when the module is loaded. The tones of both
 * themes are read from the app's style sheets first, as style rules that `draw` puts into each
 * file.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import type { Tone } from './drawing';
import { iconPath } from './icon-table';

// Pictures that stand still, of the same family as the animations: an icon before a disc.

/** By file, without ".svg", in `src/assets/img/illustrations/`. */
const pictures: Record<string, [icon: string, tone: Tone]> = {
  'changelog/update-backend': ['update-backend', 'mist'],
  'changelog/update-gateway': ['update-gateway', 'sage'],
  'changelog/update-smartphone': ['update-app', 'blush'],
  'foreign-access/foreign-access': ['foreign-access', 'mist'],
  'places/living-room': ['place', 'cream'],
};

/** Files see nothing of the page's theme, so each brings its tones for light and dark. */
const light = readTones('light');
const dark = readTones('dark');

function readTones(theme: 'light' | 'dark'): string {
  const read = (file: string) =>
    readFileSync(new URL(`../src/styles/${file}`, import.meta.url), 'utf8');
  // Maps the variables of the palette to their colors, with the "$" as part of the key.
  const palette = new Map(
    [...read('_palette.scss').matchAll(/(\$[\w-]+): (#\w+);/g)].map(([, name, color]) => [
      name,
      color,
    ]),
  );
  // A tone is either a color itself or a palette variable in "#{…}", which is looked up without
  // the braces.
  return [...read(`_${theme}.scss`).matchAll(/--drawing-(\w+): (?:#\{(.+)\}|(#\w+));/g)]
    .map(([, tone, name, color]) => `.${tone}{fill:${color ?? palette.get(name)}}`)
    .join('');
}

function draw(icon: string, tone: Tone): string {
  // The dark rules come after the light ones and so win when they apply. The icon's grid of 24
  // grows by 4 to 96, and moved by 92 and 44 its middle lies at 140,92, the center of the disc.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 280 200">
<style>${light}@media (prefers-color-scheme:dark){${dark}}</style>
<ellipse class="sand" cx="140" cy="190" rx="60" ry="6"/>
<circle class="${tone}" cx="140" cy="92" r="80"/>
<circle class="honey" cx="48" cy="52" r="13"/>
<circle class="blush" cx="234" cy="60" r="8"/>
<circle class="mist" cx="222" cy="154" r="11"/>
<path class="ink" transform="translate(92 44) scale(4)" d="${iconPath(icon)}"/>
</svg>`;
}

for (const [name, [icon, tone]] of Object.entries(pictures)) {
  const file = new URL(`../src/assets/img/illustrations/${name}.svg`, import.meta.url);
  // Names may contain folders, which are made first; `recursive` also accepts those that exist.
  mkdirSync(new URL('.', file), { recursive: true });
  writeFileSync(file, draw(icon, tone));
}
console.log(`${Object.keys(pictures).length} pictures`);
