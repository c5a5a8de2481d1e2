import { iconPath } from './icon-table';
import { area, box, disc, oval, plant, type Scene } from './shapes';

// What scenarios are about: something happens, and the home does something.

/** A standing lamp that is on. Its foot stands at the point. */
function lamp(x: number, y: number): string {
  return [
    disc('honey', x, y - 88, 44, 0.3),
    disc('honey', x, y - 88, 28, 0.5),
    box('ink', x - 2, y - 78, 4, 76),
    box('ink', x - 14, y - 4, 28, 5, { round: 2.5 }),
    area('honey', `M${x - 13},${y - 106}H${x + 13}L${x + 24},${y - 74}H${x - 24}Z`),
  ].join('\n');
}

/** An alarm clock at half past six. It stands at the point. */
function clock(x: number, y: number, size: number): string {
  return `<g transform="translate(${x} ${y}) scale(${size})">
${box('ink', -17, -10, 6, 12, { round: 3 })}
${box('ink', 11, -10, 6, 12, { round: 3 })}
${disc('blush', -17, -50, 9)}
${disc('blush', 17, -50, 9)}
${disc('brand', 0, -28, 27)}
${disc('cream', 0, -28, 21)}
${box('ink', -1.5, -29, 3, 16, { round: 1.5 })}
${area('ink', 'M-2,-27L1,-30L-8,-18L-11,-20Z')}
${disc('ink', 0, -28, 3)}
</g>`;
}

/** Leads from what happens to what the home does. */
function way(from: number, to: number, y: number): string {
  const dots = [];
  for (let x = from; x < to - 8; x += 12) dots.push(disc('brand', x, y, 2.5));
  return [...dots, area('brand', `M${to - 8},${y - 8}L${to + 4},${y}L${to - 8},${y + 8}Z`)].join(
    '\n',
  );
}

const ground = [
  area('sand', 'M20,154C20,56 104,10 195,10S370,56 370,154Z', 0.75),
  oval('sand', 195, 156, 374, 16),
];

/** In the morning light and heating go on by themselves. */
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

/** An icon on a card, with its middle at the point. */
function card(x: number, y: number, icon: string, tone: 'honey' | 'blush' | 'sage' | 'mist') {
  return `${box('cream', x - 34, y - 34, 68, 68, { round: 16 })}
${disc(tone, x, y, 25)}
<path class="ink" transform="translate(${x - 17} ${y - 17}) scale(1.42)" d="${iconPath(icon)}"/>`;
}

/** What may start a scenario. */
const cause = [
  ...ground,
  card(111, 100, 'thing_motion-detector', 'mist'),
  clock(195, 150, 1.7),
  card(279, 100, 'location-pin', 'blush'),
].join('\n');

/** What the home does then. */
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
