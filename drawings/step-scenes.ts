import type { Tone } from './drawing';
import {
  armchair,
  bed,
  button,
  camera,
  chest,
  clock,
  cloud,
  lamp,
  motionDetector,
  person,
  phone,
  radiator,
  siren,
  tree,
  way,
} from './home-shapes';
import { area, box, disc, oval, plant, type Scene, sign } from './shapes';

// Pictures for the steps that make a new scenario. All show the same house, whose front is off.
// Each template has its own time of day, and each step shows what it asks for.

const GROUND = 154;
const SKY = 'M20,154C20,56 104,10 195,10S370,56 370,154Z';

interface Hour {
  readonly sky: readonly string[];
  /** The colour of the sky behind a window. `light` is the sun, moon or cloud in it. */
  readonly view: Tone;
  readonly light: string;
}

const stars = (...places: [x: number, y: number][]) =>
  places.map(([x, y]) => disc('cream', x, y, 2));
const moon = (x: number, y: number, size: number) =>
  area(
    'honey',
    `M${x},${y - size}A${size},${size} 0 1 0 ${x + size},${y}A${size * 0.8},${size * 0.8} 0 0 1 ${x},${y - size}Z`,
  );

const sun = disc('honey', 39, 16, 7);
const dark = [area('mist', SKY), area('ink', SKY, 0.52)];
/** The sun that rises or sets. */
const halfSun = (tone: Tone) => area(tone, 'M74,150A26,26 0 0 1 126,150Z');

const day: Hour = {
  sky: [area('mist', SKY, 0.7), disc('honey', 108, 56, 14)],
  view: 'mist',
  light: sun,
};
const dawn: Hour = { sky: [area('honey', SKY, 0.45), halfSun('brand')], view: 'mist', light: sun };
const dusk: Hour = { sky: [area('blush', SKY, 0.7), halfSun('honey')], view: 'blush', light: sun };
const night: Hour = {
  sky: [...dark, moon(106, 56, 14), ...stars([58, 92], [78, 62], [130, 84], [148, 28])],
  view: 'ink',
  light: moon(14, 30, 9),
};
/** A night for templates that start when it is dark. */
const darkness: Hour = {
  ...night,
  sky: [...dark, moon(84, 98, 32), ...stars([44, 112], [74, 50], [130, 62], [126, 128], [148, 28])],
};
const winter: Hour = {
  ...day,
  sky: [
    area('mist', SKY),
    // Spreads the flakes evenly: each lies a good third of the width further than the one above it.
    ...Array.from({ length: 14 }, (_, flake) =>
      disc('cream', 70 + ((flake * 30) % 79), 60 + flake * 6, 2.5),
    ),
  ],
};
const rain: Hour = {
  ...day,
  sky: [
    area('mist', SKY, 0.8),
    cloud(108, 52, 1.2),
    ...[88, 104, 120].map((x, index) =>
      box('cream', x, 68 + (index % 2) * 6, 3, 11, { round: 1.5 }),
    ),
  ],
  light: cloud(26, 18, 0.7),
};
/** For messages, which people get at any time, wherever they are. */
const anytime: Hour = { ...day, sky: [area('sage', SKY, 0.6)] };

/** The house on the right, with room to come and go on the left. */
function home({ sky }: Hour, isLit: boolean, ...things: string[]): string {
  return [
    ...sky,
    oval('sand', 195, GROUND + 2, 374, 16),
    box('brand', 316, 12, 14, 30),
    area('brand', 'M142,48L250,6Q254,5 258,6L366,48Q370,54 364,54H144Q138,54 142,48Z'),
    box('sand', 152, 54, 204, 102),
    box(isLit ? 'honey' : 'mist', 152, 54, 204, 102, { opacity: isLit ? 0.35 : 0.3 }),
    box('cream', 148, 54, 5, 102),
    box('cream', 355, 54, 5, 102),
    ...things,
    box('cream', 148, 152, 212, 5, { round: 2 }),
  ].join('\n');
}

/** A scene in the house, with nobody in front of it. */
const inside = (hour: Hour, isLit: boolean, ...things: string[]) =>
  home(hour, isLit, tree(62, GROUND), ...things);

/** A window in the wall, with its shutter let down by a share. */
function pane({ view, light }: Hour, x: number, y: number, shutter = 0): string {
  const height = 56 * shutter;
  return `<g transform="translate(${x} ${y})">
${box('cream', -4, -4, 60, 64, { round: 4 })}
${box(view, 0, 0, 52, 56)}
${light}
${box('cream', 24.5, 0, 3, 56)}
${shutter ? box('sage', -2, 0, 56, height + 2, { round: 2 }) : ''}
${Array.from({ length: Math.floor(height / 7) }, (_, slat) => box('ink', -2, slat * 7 + 7, 56, 1, { opacity: 0.35 })).join('\n')}
${box('brand', -7, -8, 66, 9, { round: 4 })}
</g>`;
}

/** An open window, with the contact on its frame. */
function openWindow({ view }: Hour, x: number, y: number, size = 1): string {
  return `<g transform="translate(${x} ${y}) scale(${size})">
${box('cream', -4, -4, 52, 60, { round: 4 })}
${box(view, 0, 0, 44, 52)}
${area('cream', 'M0,-2L-26,8V62L0,54Z')}
${area('mist', 'M-4,4L-22,11V55L-4,48Z')}
${box('brand', 40, 18, 9, 18, { round: 3 })}
</g>`;
}

const comes = [phone(72, 112, 0.95, 'location-pin'), way(98, 134, 116)];
const leaves = [
  way(144, 118, 116),
  phone(88, 115, 0.8, 'location-pin'),
  phone(54, 110, 0.95, 'location-pin'),
];
const empty = [armchair(216, 153), plant(312, 153, 0.7)];
const cosy = [lamp(188, 153, 0.82), armchair(218, 153), radiator(306, 152, 0.9, true)];
const alarm = [lamp(186, 153, 0.82), siren(256, 112, 1), camera(323, 88, 1)];
const intruder = (hour: Hour) => [
  openWindow(hour, 200, 78),
  motionDetector(304, 60, 92),
  person(304, 152, 60),
];
/** A bedroom, with all that can tell when somebody goes to bed or gets up. */
const bedside = (hour: Hour, isLit: boolean, time: number) =>
  home(
    hour,
    isLit,
    phone(62, 108, 0.95, 'click'),
    button(178, 84, 0.85),
    chest(204, 153, 48),
    clock(228, 124, 0.9, time),
    bed(260, 153),
  );

/** The pictures by template, in the order of its steps. */
const steps: Readonly<Record<string, readonly string[]>> = {
  'welcome-home': [home(day, false, ...comes, ...empty), inside(day, true, ...cosy)],
  'good-evening': [
    home(dusk, false, ...comes, ...empty),
    home(darkness, false, pane(night, 226, 76)),
    inside(night, true, ...cosy),
  ],
  'away-from-home': [
    home(day, false, ...leaves, ...empty),
    inside(
      day,
      false,
      lamp(188, 153, 0.82, false),
      armchair(218, 153),
      radiator(306, 152, 0.9, false),
    ),
  ],
  panic: [
    home(night, false, phone(62, 108, 0.95, 'click'), button(254, 92, 1.4)),
    inside(night, true, lamp(192, 153, 0.82), siren(284, 114, 1.3)),
  ],
  'everything-fine': [
    inside(
      day,
      true,
      motionDetector(212, 60, 92),
      person(212, 152, 60),
      chest(276, 153, 56),
      clock(304, 124, 1, 8, 12),
    ),
  ],
  'good-night': [
    bedside(night, true, 10),
    inside(
      night,
      false,
      lamp(184, 153, 0.82, false),
      pane(night, 222, 76, 1),
      radiator(311, 152, 0.85, false),
    ),
  ],
  'simulate-presence': [
    inside(dusk, false, chest(222, 153, 64), clock(254, 124, 1.05, 8)),
    inside(dusk, true, lamp(200, 153, 0.82), pane(dusk, 266, 76, 0.5)),
  ],
  'secure-night': [
    inside(night, false, ...intruder(night)),
    inside(night, false, chest(182, 153, 56), clock(210, 124, 1, 0, 5), bed(256, 153)),
    inside(night, true, ...alarm),
  ],
  'secure-absence': [
    inside(day, false, ...intruder(day)),
    home(day, false, ...leaves, ...empty),
    inside(day, true, ...alarm),
  ],
  'good-morning': [
    bedside(dawn, false, 7),
    inside(
      dawn,
      true,
      lamp(184, 153, 0.82),
      pane(dawn, 222, 76, 0.15),
      radiator(311, 152, 0.85, true),
    ),
  ],
  'control-heating': [
    inside(winter, false, chest(182, 153, 60), clock(212, 124, 1), radiator(304, 152, 0.95, true)),
    inside(
      winter,
      true,
      radiator(186, 152, 0.82, true),
      armchair(228, 153),
      radiator(312, 152, 0.82, true),
    ),
  ],
  'check-window': [
    home(rain, false, ...leaves, openWindow(rain, 244, 76)),
    inside(rain, false, pane(rain, 174, 80), openWindow(rain, 288, 74, 1.1)),
  ],
};

const message = home(
  anytime,
  true,
  way(144, 106, 120),
  phone(70, 106, 1.2, 'notifications'),
  disc('brand', 94, 70, 20),
  sign('cream', 'scenario-message', 94, 71, 25),
  ...empty,
);

/** The scenes by file, like those in `scenes.ts`. */
export const stepScenes: Readonly<Record<string, Scene>> = Object.fromEntries(
  [
    ['message', message],
    ...Object.entries(steps).flatMap(([name, pictures]) =>
      pictures.map((picture, index) => [`${name}${index}`, picture]),
    ),
  ].map(([name, content]) => [`scenarios/step-${name}`, { width: 390, height: 170, content }]),
);
