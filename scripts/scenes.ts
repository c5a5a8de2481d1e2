import { area, box, disc, oval, plant, type Scene } from './shapes';

// Pictures as wide as a screen.

const livingRoom = [
  box('sand', 0, 0, 480, 270),
  box('blush', 0, 204, 480, 66, { opacity: 0.45 }),
  // The window, with a view of hills.
  box('cream', 62, 34, 128, 112, { round: 8 }),
  box('mist', 70, 42, 112, 96, { round: 3 }),
  disc('honey', 152, 70, 13),
  area('sage', 'M70,118Q98,92 128,112T182,104V135Q182,138 179,138H73Q70,138 70,135Z'),
  box('cream', 123, 42, 6, 96),
  box('cream', 54, 144, 144, 8, { round: 4 }),
  // Pictures on the wall.
  box('cream', 262, 46, 44, 56, { round: 4 }),
  disc('blush', 284, 74, 12),
  box('cream', 316, 58, 36, 36, { round: 4 }),
  area('mist', 'M321,89L334,68L347,89Z'),
  // A lamp that is on.
  disc('honey', 412, 84, 54, 0.22),
  box('ink', 410, 96, 4, 118, { round: 2 }),
  oval('ink', 412, 214, 40, 7),
  area(
    'honey',
    'M394,58H430Q432,58 433,60L442,98Q443,102 439,102H385Q381,102 382,98L391,60Q392,58 394,58Z',
  ),
  // The sofa on its rug.
  oval('cream', 284, 236, 268, 30, 0.8),
  box('ink', 212, 206, 6, 16, { round: 2 }),
  box('ink', 350, 206, 6, 16, { round: 2 }),
  box('brand', 204, 122, 160, 70, { round: 18 }),
  box('brand', 190, 152, 188, 58, { round: 16 }),
  box('blush', 212, 164, 144, 26, { round: 9 }),
  area(
    'honey',
    'M226,134L256,128Q260,127 261,131L266,158Q267,162 263,163L234,168Q230,169 229,165L222,139Q221,135 226,134Z',
  ),
  area(
    'sage',
    'M316,130L344,134Q348,135 347,139L343,164Q342,168 338,167L312,163Q308,162 309,158L312,133Q312,129 316,130Z',
  ),
  plant(112, 222, 1.1),
].join('\n');

/** Stands on the ground of the page. */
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

/** By file, without ".svg", in `src/assets/img/illustrations/`. */
export const scenes: Readonly<Record<string, Scene>> = {
  'places/living-room': { width: 480, height: 270, content: livingRoom },
  'thing/thing-devices': { width: 390, height: 170, content: devices },
};
