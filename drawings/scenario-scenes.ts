import { clock, lamp, way } from './home-shapes';
import { area, box, disc, oval, plant, type Scene, sign } from './shapes';

// Pictures of what scenarios do: something happens, and the home reacts.

const ground = [
  area('sand', 'M20,154C20,56 104,10 195,10S370,56 370,154Z', 0.75),
  oval('sand', 195, 156, 374, 16),
];

/** A morning on which light and heating go on by themselves. */
const scenario = [
  ...ground,
  disc('honey', 78, 46, 15),
  // The clock on its chest of drawers.
  box('ink', 62, 142, 5, 12, { round: 2 }),
  box('ink', 113, 142, 5, 12, { round: 2 }),
  box('brand', 54, 112, 72, 34, { round: 6 }),
  box('blush', 61, 119, 58, 8, { round: 3 }),
  box('blush', 61, 131, 58, 8, { round: 3 }),
  clock(90, 112, 0.85),
  way(142, 196, 96),
  lamp(238, 154),
  // An armchair beside a radiator.
  box('sage', 262, 104, 44, 42, { round: 8 }),
  box('ink', 266, 144, 4, 10),
  box('ink', 300, 144, 4, 10),
  box('cream', 268, 124, 34, 12, { round: 4 }),
  ...[0, 1, 2].map((rib) => box('mist', 316 + rib * 13, 104, 10, 46, { round: 5 })),
].join('\n');

/** An icon on a card, with its middle at (x, y). */
function card(x: number, y: number, icon: string, tone: 'honey' | 'blush' | 'sage' | 'mist') {
  return `${box('cream', x - 34, y - 34, 68, 68, { round: 16 })}
${disc(tone, x, y, 25)}
${sign('ink', icon, x, y, 34)}`;
}

/** What may start a scenario. */
const cause = [
  ...ground,
  card(111, 100, 'thing_motion-detector', 'mist'),
  clock(195, 150, 1.7),
  card(279, 100, 'location-pin', 'blush'),
].join('\n');

/** What the home does in a scenario. */
const effect = [
  ...ground,
  card(111, 100, 'thing_radiator-control', 'blush'),
  lamp(195, 152),
  card(279, 100, 'scenario-message', 'sage'),
  plant(340, 154, 0.5),
].join('\n');

export const scenarioScenes: Readonly<Record<string, Scene>> = Object.fromEntries(
  Object.entries({ scenario, if: cause, then: effect }).map(([name, content]) => [
    `scenarios/${name}`,
    { width: 390, height: 170, content },
  ]),
);
