import { houseScenes } from './house-scenes';
import { roomScenes } from './room-scenes';
import { area, box, disc, oval, type Scene } from './shapes';

// Pictures as wide as a screen, put together from flat shapes.

/** Some devices. The picture has no ground of its own, but stands on that of the page. */
const devices = [
  area('sand', 'M20,154C20,56 104,10 195,10S370,56 370,154Z', 0.75),
  oval('sand', 195, 154, 374, 16),
  // A radiator with its thermostat.
  box('mist', 48, 98, 76, 6),
  box('mist', 48, 132, 76, 6),
  ...[0, 1, 2, 3, 4].map((rib) => box('mist', 44 + rib * 15, 88, 11, 62, { round: 5.5 })),
  box('cream', 121, 91, 18, 20, { round: 5 }),
  box('brand', 135, 91, 8, 20, { round: 4 }),
  // The gateway and a lamp on a sideboard.
  disc('honey', 232, 64, 38, 0.25),
  box('ink', 230, 70, 4, 32),
  box('ink', 220, 99, 24, 5, { round: 2.5 }),
  area('honey', 'M221,44H243L253,70Q254,73 251,73H213Q210,73 211,70Z'),
  box('cream', 166, 84, 36, 20, { round: 6 }),
  disc('brand', 175, 94, 3),
  box('ink', 160, 140, 5, 14, { round: 2 }),
  box('ink', 248, 140, 5, 14, { round: 2 }),
  box('brand', 150, 104, 113, 40, { round: 6 }),
  box('blush', 157, 111, 46, 26, { round: 3 }),
  box('blush', 210, 111, 46, 26, { round: 3 }),
  // A washing machine and its socket.
  box('cream', 284, 84, 60, 70, { round: 7 }),
  box('sage', 292, 91, 20, 7, { round: 3.5 }),
  disc('blush', 334, 94.5, 4),
  disc('sage', 314, 126, 21),
  disc('mist', 314, 126, 15),
  box('cream', 290, 42, 28, 28, { round: 7 }),
  disc('ink', 299, 56, 2.5),
  disc('ink', 309, 56, 2.5),
].join('\n');

/** A house whose front is off. It stands on the ground of the page, too. */
const rooms = [
  area('sand', 'M20,154C20,56 104,10 195,10S370,56 370,154Z', 0.75),
  oval('sand', 195, 156, 374, 16),
  box('ink', 61, 112, 6, 42, { round: 3, opacity: 0.8 }),
  disc('sage', 64, 98, 22),
  disc('sage', 338, 140, 15),
  disc('sage', 318, 146, 10),
  box('brand', 252, 14, 14, 30),
  area('brand', 'M98,54L195,6L292,54Q294,60 288,60H102Q96,60 98,54Z'),
  disc('honey', 195, 37, 9),
  box('cream', 108, 60, 174, 96),
  box('mist', 114, 64, 78, 40),
  box('blush', 198, 64, 78, 40),
  box('sage', 114, 110, 78, 42),
  box('honey', 198, 110, 78, 42, { opacity: 0.6 }),
  // Bed, tub, sofa and table.
  box('brand', 122, 80, 6, 24, { round: 3 }),
  box('brand', 122, 94, 50, 8, { round: 3 }),
  box('cream', 128, 87, 44, 8, { round: 3 }),
  area('cream', 'M214,86H262Q264,86 263,90Q260,102 248,102H228Q216,102 213,90Q212,86 214,86Z'),
  box('ink', 254, 74, 3, 12, { round: 1.5 }),
  box('ink', 246, 74, 11, 3, { round: 1.5 }),
  box('brand', 126, 126, 44, 16, { round: 6 }),
  box('brand', 121, 134, 54, 15, { round: 5 }),
  box('blush', 128, 136, 40, 7, { round: 3 }),
  box('ink', 180, 124, 2, 27),
  area('honey', 'M176,116H186L190,126H172Z'),
  box('ink', 236, 110, 2, 8),
  area('brand', 'M231,118H243L247,125H227Z'),
  box('brand', 214, 134, 46, 4, { round: 2 }),
  box('ink', 220, 138, 3, 14),
  box('ink', 251, 138, 3, 14),
].join('\n');

/** All scenes, by the name of their file in `src/assets/img/illustrations/`, without ".svg". */
export const scenes: Readonly<Record<string, Scene>> = {
  ...Object.fromEntries(
    Object.entries({ ...houseScenes, ...roomScenes }).map(([name, content]) => [
      `places/${name}`,
      { width: 480, height: 270, content },
    ]),
  ),
  'places/device-overview': {
    width: 480,
    height: 270,
    content: `${box('mist', 0, 0, 480, 270, { opacity: 0.6 })}
<g transform="translate(26 34) scale(1.1)">${devices}</g>`,
  },
  'places/rooms': { width: 390, height: 170, content: rooms },
  'thing/thing-devices': { width: 390, height: 170, content: devices },
};
