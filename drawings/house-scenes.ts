/*
 * Builds pictures of 480 by 270 as plain strings of shapes, where later shapes cover earlier ones.
 * The three views from outside pass their shapes to `outside`, which puts sky, sun and two hills
 * behind them. The room plan and the device picture fill the whole area with their own sand
 * background instead. Everything is computed once, when the module loads, and handed out through
 * the record at the end.
 */
import { area, box, disc, plant, sign } from './shapes';

// Pictures of the outside of a home, and of several rooms at once.

const WIDTH = 480;
/**
 * The hills in `outside` repeat 480 and 270 inside their path strings, so a new size has to be
 * entered there too.
 */
const HEIGHT = 270;

/** A scene outside, with sky and grass. */
function outside(...shapes: string[]): string {
  // The rear hill is paler and comes before the front one, which overlaps it. The caller's shapes
  // follow last and so stand on the grass.
  return [
    box('mist', 0, 0, WIDTH, HEIGHT, { opacity: 0.6 }),
    disc('honey', 396, 52, 24),
    area('sage', 'M0,186Q120,150 250,180T480,170V270H0Z', 0.55),
    area('sage', 'M0,214Q160,190 300,212T480,208V270H0Z'),
    ...shapes,
  ].join('\n');
}

/**
 * The half-opaque blush over cream makes a paler wall than blush alone. The steps come after the
 * door because the upper one, from y = 218, covers the door's lower edge at 220.
 */
const houseEntrance = outside(
  box('cream', 90, 0, 300, 226),
  box('blush', 90, 0, 300, 226, { opacity: 0.5 }),
  // The door under its roof.
  area('brand', 'M158,52L240,18L322,52V62H158Z'),
  box('cream', 186, 66, 108, 154, { round: 6 }),
  box('brand', 194, 74, 92, 146, { round: 4 }),
  box('honey', 208, 88, 64, 44, { round: 4 }),
  box('brand', 238, 88, 4, 44),
  box('blush', 208, 144, 64, 62, { round: 4, opacity: 0.5 }),
  disc('honey', 276, 150, 4),
  // Lamp, letter box and steps.
  disc('honey', 330, 104, 26, 0.35),
  box('honey', 322, 92, 16, 24, { round: 4 }),
  box('ink', 320, 88, 20, 5, { round: 2 }),
  box('ink', 116, 118, 44, 34, { round: 5 }),
  box('cream', 123, 126, 30, 4, { round: 2 }),
  box('cream', 168, 218, 144, 14, { round: 3 }),
  box('cream', 152, 230, 176, 16, { round: 3 }),
  plant(136, 238, 1),
  plant(346, 238, 1),
);

const garden = outside(
  // A tree with its bench.
  box('ink', 148, 122, 14, 104, { round: 4, opacity: 0.8 }),
  disc('sage', 155, 84, 54),
  disc('sage', 116, 108, 34),
  disc('sage', 194, 108, 34),
  disc('brand', 136, 82, 7),
  disc('brand', 172, 66, 7),
  disc('brand', 184, 110, 7),
  disc('brand', 122, 114, 7),
  // The fence.
  box('cream', 226, 176, 254, 8),
  box('cream', 226, 202, 254, 8),
  ...[0, 1, 2, 3, 4, 5, 6, 7].map((slat) => {
    // Eight slats, each 18 wide, start 32 apart and leave gaps of 14. The last one runs from 458
    // to 476, just inside the width of 480.
    const x = 234 + slat * 32;
    return area('cream', `M${x},162L${x + 9},152L${x + 18},162V226H${x}Z`);
  }),
  // Flowers and a watering can.
  ...(
    [
      [236, 'brand'],
      [262, 'honey'],
      [288, 'blush'],
      [314, 'brand'],
    ] as const
  ).map(([x, tone]) =>
    [
      box('ink', x - 1.5, 212, 3, 34, { opacity: 0.6 }),
      disc(tone, x, 208, 10),
      disc('cream', x, 208, 4),
    ].join('\n'),
  ),
  area('mist', 'M362,206L336,190L333,196L362,224Z'),
  box('mist', 358, 196, 46, 48, { round: 6 }),
  area('ink', 'M400,200Q426,198 424,220T400,238V232Q418,230 418,219T400,206Z'),
  box('ink', 366, 190, 30, 6, { round: 3 }),
);

/**
 * Painted from back to front: the roof goes over the chimney's foot and the top of the wall, and
 * the bushes come last to hide where the wall meets the grass.
 */
const house = outside(
  box('ink', 78, 152, 10, 66, { round: 3, opacity: 0.8 }),
  disc('sage', 83, 126, 36),
  box('brand', 300, 46, 22, 46),
  box('cream', 150, 108, 184, 122),
  area('brand', 'M130,114L242,34L354,114Q356,122 348,122H136Q128,122 130,114Z'),
  disc('honey', 242, 86, 13),
  // Lights are on.
  box('honey', 168, 140, 44, 42, { round: 4 }),
  box('honey', 272, 140, 44, 42, { round: 4 }),
  box('cream', 188, 140, 4, 42),
  box('cream', 292, 140, 4, 42),
  box('cream', 168, 159, 44, 4),
  box('cream', 272, 159, 44, 4),
  box('brand', 224, 158, 36, 72, { round: 4 }),
  disc('honey', 253, 196, 3),
  area('cream', 'M224,230H260L284,270H200Z', 0.8),
  ...[150, 178, 300, 330].map((x) => disc('sage', x, 228, 16)),
);

/** The plan of a home, seen from above. */
const roomOverview = [
  box('sand', 0, 0, WIDTH, HEIGHT),
  box('ink', 92, 22, 296, 226, { round: 8 }),
  box('blush', 100, 30, 158, 116, { round: 2 }),
  box('mist', 266, 30, 114, 76, { round: 2 }),
  box('cream', 266, 114, 114, 126, { round: 2 }),
  box('sage', 100, 154, 158, 86, { round: 2 }),
  // Ways from room to room.
  box('cream', 258, 76, 8, 24),
  box('cream', 258, 180, 8, 28),
  box('sage', 166, 146, 30, 8),
  // Sofa, bath, bed, and a table with its chairs.
  box('brand', 110, 40, 24, 78, { round: 8 }),
  box('cream', 150, 58, 44, 44, { round: 6 }),
  disc('honey', 234, 54, 12),
  box('cream', 312, 38, 60, 30, { round: 14 }),
  box('mist', 318, 44, 48, 18, { round: 9 }),
  box('brand', 300, 150, 72, 82, { round: 8 }),
  box('blush', 306, 156, 28, 22, { round: 6 }),
  box('blush', 338, 156, 28, 22, { round: 6 }),
  box('honey', 306, 186, 60, 40, { round: 5 }),
  disc('cream', 178, 198, 25),
  disc('brand', 178, 164, 8),
  disc('brand', 178, 232, 8),
  disc('brand', 144, 198, 8),
  disc('brand', 212, 198, 8),
].join('\n');

/** Devices as the app shows them. */
const deviceCoins = [
  box('sand', 0, 0, WIDTH, HEIGHT),
  ...(
    [
      ['thing_light-bulb', 'honey'],
      ['thing_room-thermostat', 'blush'],
      ['thing_power-outlet', 'sage'],
      ['thing_camera', 'mist'],
      ['thing_smoke-detector', 'cream'],
      ['thing_wall-switch', 'honey'],
    ] as const
  ).map(([icon, tone], index) => {
    // Three columns around the middle x = 240, and two rows. Index 4 gives column 1 and row 1, so
    // (240, 188). With a radius of 44, a step of 104 leaves 16 between neighbouring discs.
    const [x, y] = [240 + ((index % 3) - 1) * 104, 84 + Math.floor(index / 3) * 104];
    return `${disc(tone, x, y, 44)}
${sign('ink', icon, x, y, 54)}`;
  }),
].join('\n');

export const houseScenes: Readonly<Record<string, string>> = {
  'device-overview-alternative': deviceCoins,
  garden,
  house,
  'house-entrance': houseEntrance,
  'room-overview': roomOverview,
};
