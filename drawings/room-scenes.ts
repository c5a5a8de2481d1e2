/*
 * Builds the room pictures as plain strings of shapes, each painted from back to front. `room`
 * lays down the wall and floor, and a scene's own shapes follow, some of them made by `pane`,
 * `pendant` and `board`. Nothing is computed on demand: the scenes are finished when the module
 * loads, and the record at the end offers them by id. Things rest on one another only because
 * their coordinates agree, so moving a table, shelf or board means moving what stands on it.
 */
import type { Tone } from './drawing';
import { area, box, disc, oval, plant } from './shapes';

// The pictures that rooms can have. A card shows only the middle of each, cut round.

const WIDTH = 480;
const HEIGHT = 270;
/**
 * Where the wall ends and the floor begins. Furniture reaches below it so that it seems to stand
 * in the room. The bathroom's tiles end here by numbers of their own, 96 + 108, and have to follow
 * any change.
 */
const FLOOR = 204;

/** A scene in a room, with wall and floor. */
function room(...shapes: string[]): string {
  // The wall colour fills the whole picture, and the floor is a thin layer of blush over it. Both
  // must come before the shapes, which they would otherwise cover.
  return [
    box('sand', 0, 0, WIDTH, HEIGHT),
    box('blush', 0, FLOOR, WIDTH, HEIGHT - FLOOR, { opacity: 0.45 }),
    ...shapes,
  ].join('\n');
}

/** A window with a view of hills. */
function pane(x: number, y: number, width: number, height: number): string {
  const [right, bottom] = [x + width, y + height];
  // The hills begin 30 percent above the lower edge. For the living room's window, with y = 42 and
  // a height of 96, the bottom is 138 and this gives 109.2.
  const hill = bottom - height * 0.3;
  // The frame is a larger box behind the view, so 8 of it show on each side. The crossbar and sill
  // come last, over sky and hills. The sun's size follows the shorter side, which keeps it in
  // proportion in wide and in tall windows. The waves of the hill are fixed amounts and do not
  // scale.
  return [
    box('cream', x - 8, y - 8, width + 16, height + 16, { round: 8 }),
    box('mist', x, y, width, height, { round: 3 }),
    disc('honey', right - width * 0.25, y + height * 0.3, Math.min(width, height) * 0.13),
    area(
      'sage',
      `M${x},${hill}Q${x + width * 0.3},${hill - 22} ${x + width * 0.55},${hill + 4}T${right},${hill - 8}V${bottom}H${x}Z`,
    ),
    box('cream', x + width / 2 - 3, y, 6, height),
    box('cream', x - 14, bottom + 6, width + 28, 8, { round: 4 }),
  ].join('\n');
}

/** A lit lamp that hangs from the ceiling. The middle of its lower edge is at (x, y). */
function pendant(x: number, y: number, tone: Tone = 'honey'): string {
  // The cord runs from the top of the picture to 2 below the upper edge of the shade, which hides
  // its end. So y has to be larger than 28 for the shade to fit. The tone colours only the shade:
  // the glow stays honey, even for the kitchen's `brand` lamp.
  return [
    disc('honey', x, y - 4, 50, 0.22),
    box('ink', x - 1.5, 0, 3, y - 26),
    area(tone, `M${x - 12},${y - 28}H${x + 12}L${x + 28},${y}H${x - 28}Z`),
  ].join('\n');
}

/** Boards on the wall, for things to stand on. */
function board(x: number, y: number, width: number): string {
  // Here y is the upper edge, so a thing stands on the board when its own y plus its height equals
  // it, as with the basement's jars: 98 + 22 = 120.
  return box('cream', x, y, width, 6, { round: 3 });
}

/**
 * The rug and the sofa's feet come before the sofa, whose body hides the tops of the feet. The
 * cushions come after the seat, or the sofa would cover them. The lamp's glow lies behind its
 * pole, and the shade covers the pole's upper end.
 */
const livingRoom = room(
  pane(70, 42, 112, 96),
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
);

/**
 * The worktop's upper edge is y = 140, and all that stands on it ends there: the pot at 108 + 32,
 * the sage box at 104 + 36, the discs at 130 + 10 or 131 + 9. The worktop is painted after the
 * unit and covers its upper edge.
 */
const kitchen = room(
  pane(70, 52, 92, 74),
  pendant(240, 78, 'brand'),
  // Cupboards on the wall, and a hood.
  box('cream', 296, 30, 64, 62, { round: 5 }),
  box('cream', 366, 30, 64, 62, { round: 5 }),
  disc('ink', 352, 80, 2.5),
  disc('ink', 374, 80, 2.5),
  // The kitchen unit, with an oven in the middle.
  box('ink', 66, 224, 364, 8),
  box('brand', 60, 148, 376, 78, { round: 6 }),
  box('cream', 52, 140, 392, 12, { round: 5 }),
  box('blush', 70, 162, 54, 52, { round: 4 }),
  box('blush', 132, 162, 54, 52, { round: 4 }),
  box('cream', 196, 158, 84, 64, { round: 5 }),
  box('mist', 206, 174, 64, 38, { round: 4 }),
  box('ink', 206, 164, 64, 4, { round: 2 }),
  box('blush', 290, 162, 62, 24, { round: 4 }),
  box('blush', 290, 192, 62, 24, { round: 4 }),
  box('blush', 360, 162, 66, 54, { round: 4 }),
  // A pot on the stove, and what is to go in.
  box('ink', 206, 112, 8, 5, { round: 2 }),
  box('ink', 266, 112, 8, 5, { round: 2 }),
  box('honey', 212, 108, 56, 32, { round: 5 }),
  box('ink', 208, 104, 64, 6, { round: 3 }),
  disc('brand', 322, 130, 10),
  disc('honey', 340, 131, 9),
  disc('sage', 357, 130, 10),
  box('sage', 394, 104, 22, 36, { round: 5 }),
);

/**
 * The foam discs alternate between y = 146 and 138 for an uneven top. They and the tub's feet come
 * before the tub, whose body and rim hide their other halves. Painted later, the foam would lie in
 * front of the tub.
 */
const bathroom = room(
  box('mist', 0, 96, WIDTH, 108, { opacity: 0.55 }),
  ...[0, 1, 2, 3, 4, 5, 6, 7].map((tile) => box('cream', 30 + tile * 60, 96, 2, 108)),
  ...[96, 132, 168].map((y) => box('cream', 0, y, WIDTH, 2)),
  // A mirror above the basin.
  disc('cream', 100, 66, 38),
  disc('mist', 100, 66, 31),
  box('cream', 62, 136, 76, 24, { round: 10 }),
  box('cream', 92, 158, 16, 56, { round: 4 }),
  box('ink', 97, 116, 5, 20, { round: 2 }),
  box('ink', 97, 116, 18, 5, { round: 2 }),
  // The tub, full of foam.
  ...[196, 222, 250, 280, 308, 336].map((x, index) => disc('cream', x, 146 - (index % 2) * 8, 18)),
  area('honey', 'M258,130Q258,112 274,112Q286,112 287,122L296,126L287,131Q286,142 272,142H252Z'),
  disc('ink', 278, 121, 2),
  box('ink', 366, 106, 6, 44, { round: 3 }),
  box('ink', 346, 106, 26, 6, { round: 3 }),
  disc('ink', 196, 236, 8),
  disc('ink', 350, 236, 8),
  area(
    'brand',
    'M160,146H384Q390,146 389,153Q382,234 330,234H214Q162,234 155,153Q154,146 160,146Z',
  ),
  box('blush', 148, 142, 248, 12, { round: 6 }),
  // A towel.
  box('ink', 408, 76, 50, 4, { round: 2 }),
  box('honey', 414, 78, 38, 66, { round: 3 }),
  box('cream', 414, 126, 38, 6),
);

/**
 * The window is drawn by hand because `pane` shows a sunny day. On the bed, the order is
 * headboard, mattress, pillows, blanket: the blanket's upper edge curves from 184 up to 174 in the
 * middle and so overlaps the pillows, which end at 178.
 */
const bedroom = room(
  // The moon in the window.
  box('cream', 30, 36, 92, 100, { round: 8 }),
  box('ink', 38, 44, 76, 84, { round: 3, opacity: 0.75 }),
  disc('honey', 78, 78, 16),
  disc('cream', 54, 60, 2),
  disc('cream', 100, 106, 2),
  disc('cream', 96, 56, 2),
  box('cream', 206, 40, 88, 44, { round: 4 }),
  area('mist', 'M212,78L236,54L252,70L266,58L288,78Z'),
  // The bed.
  oval('cream', 250, 240, 330, 26, 0.8),
  box('ink', 142, 222, 8, 18, { round: 2 }),
  box('ink', 350, 222, 8, 18, { round: 2 }),
  box('brand', 136, 104, 228, 110, { round: 18 }),
  box('cream', 146, 156, 208, 50, { round: 10 }),
  box('blush', 160, 136, 82, 42, { round: 14 }),
  box('blush', 258, 136, 82, 42, { round: 14 }),
  area('sage', 'M136,184Q250,164 364,184V222Q364,230 356,230H144Q136,230 136,222Z'),
  area('honey', 'M136,200Q250,180 364,200V214Q250,194 136,214Z'),
  // A lamp on the bedside table.
  disc('honey', 412, 132, 40, 0.25),
  box('ink', 410, 138, 4, 34),
  area('honey', 'M400,112H424L434,142H390Z'),
  box('brand', 386, 170, 52, 58, { round: 5 }),
  box('blush', 392, 178, 40, 18, { round: 3 }),
  box('blush', 392, 202, 40, 18, { round: 3 }),
);

/**
 * The tent is built up in layers: pole, canvas, top, dark opening, and then the flap that is
 * folded back over part of the opening. The upper building block is centred at x = 374, over the
 * gap between the two lower ones.
 */
const childsRoom = room(
  // Flags along the wall.
  area('ink', 'M40,30Q240,74 440,30L440,33Q240,77 40,33Z'),
  ...(['brand', 'honey', 'sage', 'mist', 'brand', 'honey', 'sage'] as const).map((tone, index) => {
    // Flags start 50 apart and are 28 wide, so the middle one is centred at 224 + 14 = 238, close
    // to the lowest point of the cord at 240.
    const x = 74 + index * 50;
    // A parabola that roughly follows the sagging cord: the middle flag hangs at 52, its
    // neighbours at about 50.3, and the outermost two at 52 - 15 = 37.
    const y = 52 - ((index - 3) / 3) ** 2 * 15;
    return area(tone, `M${x},${y}H${x + 28}L${x + 14},${y + 28}Z`);
  }),
  // A tent to play in.
  oval('cream', 236, 238, 320, 28, 0.8),
  box('ink', 234, 84, 4, 30, { round: 2 }),
  area('honey', 'M236,98L324,232H148Z'),
  area('cream', 'M236,98L262,138H210Z'),
  area('ink', 'M236,146L270,232H202Z', 0.7),
  area('honey', 'M236,146L240,156L214,232H202Z'),
  // A ball and building blocks.
  disc('brand', 120, 222, 20),
  area('cream', 'M101,216Q120,204 139,216L140,224Q120,212 100,224Z'),
  box('sage', 340, 206, 32, 32, { round: 4 }),
  box('brand', 376, 206, 32, 32, { round: 4 }),
  box('mist', 358, 172, 32, 32, { round: 4 }),
  // A cloud lamp.
  disc('cream', 62, 112, 15),
  disc('cream', 80, 103, 19),
  disc('cream', 99, 113, 14),
  box('cream', 60, 112, 42, 15, { round: 7 }),
);

/**
 * The towels are stacked on the blanket, whose top is at 168: the lower one ends exactly there,
 * and the upper one overlaps it by 1. The suitcase's handle looks hollow only because its inner
 * box has the colour of the wall, so it has to stay above the floor line. The case itself covers
 * the handle's lower end.
 */
const guestroom = room(
  pane(60, 44, 96, 84),
  box('cream', 216, 44, 48, 58, { round: 4 }),
  disc('sage', 240, 73, 13),
  box('cream', 276, 44, 48, 58, { round: 4 }),
  area('blush', 'M284,92L300,64L316,92Z'),
  // A made bed with towels on it.
  oval('cream', 232, 240, 340, 26, 0.8),
  box('ink', 84, 218, 8, 20, { round: 2 }),
  box('ink', 352, 218, 8, 20, { round: 2 }),
  box('brand', 74, 132, 16, 90, { round: 7 }),
  box('brand', 74, 196, 292, 26, { round: 8 }),
  box('cream', 88, 172, 272, 32, { round: 10 }),
  box('blush', 96, 152, 72, 30, { round: 12 }),
  area('sage', 'M186,168H350Q364,168 364,182V208H186Z'),
  box('honey', 236, 156, 62, 12, { round: 5 }),
  box('cream', 242, 145, 50, 12, { round: 5 }),
  // The suitcase of a guest.
  box('ink', 398, 142, 32, 22, { round: 6 }),
  box('sand', 403, 147, 22, 18, { round: 3 }),
  box('honey', 382, 160, 64, 74, { round: 8 }),
  box('ink', 394, 160, 5, 74),
  box('ink', 429, 160, 5, 74),
);

/**
 * The mirror's corner radius is half its width, in the frame and in the glass, which makes both
 * ends round. The bench's seat covers the tops of its legs, and the shoes share a ground line at y
 * = 238. The stand comes after the umbrella, because it has to hide the tip.
 */
const hall = room(
  // A mirror and a row of hooks with coats.
  box('cream', 76, 46, 64, 112, { round: 32 }),
  box('mist', 83, 53, 50, 98, { round: 25 }),
  box('ink', 190, 62, 200, 8, { round: 4 }),
  area('brand', 'M210,74Q230,62 250,74L260,172Q230,180 200,172Z'),
  box('ink', 229, 72, 2, 102),
  area('honey', 'M270,74Q288,62 306,74L313,156Q288,163 263,156Z'),
  area('sage', 'M326,72Q346,80 366,72L360,142Q346,148 332,142Z', 0.95),
  // A bench above shoes.
  oval('cream', 246, 244, 320, 22, 0.8),
  box('ink', 176, 196, 7, 44, { round: 2 }),
  box('ink', 374, 196, 7, 44, { round: 2 }),
  box('blush', 164, 186, 228, 14, { round: 6 }),
  area('brand', 'M206,218H222L228,228H242Q250,228 250,238H206Z'),
  area('brand', 'M254,218H270L276,228H290Q298,228 298,238H254Z'),
  area('mist', 'M312,214H328V228H344Q352,228 352,238H312Z'),
  // An umbrella in its stand.
  box('ink', 108, 152, 4, 60, { round: 2 }),
  area('honey', 'M103,158H117L113,216H107Z'),
  box('brand', 92, 200, 36, 38, { round: 5 }),
  plant(432, 238, 0.95),
);

/**
 * Shared by the staircase's outline, its treads and its handrail posts, so that they stay aligned.
 */
const steps = [0, 1, 2, 3, 4, 5, 6];

/**
 * Each step is 46 wide and 26 high. The outline starts at x = 96, rises to 216, 190 and so on up
 * to 60, and ends at 96 + 7 * 46 = 418. The treads stick out by 6 on both sides. The handrail is a
 * fixed path with the same slope, 166 up over 294 across, so new step sizes need a new path. Its
 * upper end lies above the picture's edge.
 */
const stairway = room(
  pane(78, 40, 84, 76),
  area('brand', `M96,242${steps.map((step) => `V${216 - step * 26}h46`).join('')}V242Z`),
  ...steps.map((step) => box('cream', 90 + step * 46, 212 - step * 26, 58, 7, { round: 3 })),
  // The handrail.
  ...[0, 2, 4, 6].map((step) => box('ink', 116 + step * 46, 146 - step * 26, 4, 68)),
  area('ink', 'M104,148L398,-18L402,-10L108,156Z'),
  plant(52, 240, 0.9),
);

/**
 * The books alternate between heights of 32 and 26 and start at 34 or 40, so they all end on the
 * board at y = 66. The desk's top edge is 162, where the cup ends too. The chair comes last
 * because it stands in front of the desk.
 */
const workroom = room(
  board(84, 66, 112),
  ...(['brand', 'honey', 'sage', 'mist', 'brand'] as const).map((tone, index) =>
    box(tone, 94 + index * 13, 34 + (index % 2) * 6, 11, 32 - (index % 2) * 6, { round: 2 }),
  ),
  disc('honey', 178, 56, 10),
  pane(330, 42, 88, 74),
  // The desk with screen and lamp.
  oval('cream', 244, 244, 320, 22, 0.8),
  box('ink', 112, 172, 7, 68, { round: 2 }),
  box('ink', 372, 172, 7, 68, { round: 2 }),
  box('ink', 234, 142, 14, 20),
  box('ink', 216, 158, 50, 6, { round: 3 }),
  box('ink', 178, 78, 126, 72, { round: 7 }),
  box('mist', 185, 85, 112, 58, { round: 3 }),
  area('brand', 'M196,130L222,108L244,122L284,94V134H196Z', 0.8),
  box('brand', 98, 162, 296, 14, { round: 5 }),
  disc('honey', 130, 122, 30, 0.25),
  area('ink', 'M138,162L128,130L152,108L155,111L133,131L142,162Z'),
  area('honey', 'M150,98L170,116L142,124Z'),
  box('cream', 326, 142, 20, 20, { round: 4 }),
  // The chair.
  box('ink', 242, 216, 6, 22),
  box('ink', 220, 236, 50, 6, { round: 3 }),
  box('honey', 206, 178, 78, 34, { round: 14 }),
  box('blush', 200, 204, 90, 16, { round: 8 }),
);

/**
 * The shelves are painted after the boxes and cover their lower edges: the upper two rows end
 * exactly at 118 and 178, the lowest at 238, 2 inside its shelf. The ladder's rungs start 4
 * further left and grow by 8 each time, which keeps them centred at x = 424 while the rails
 * spread.
 */
const storeRoom = room(
  pendant(240, 44),
  // Shelves full of boxes.
  box('ink', 112, 66, 7, 174, { round: 2 }),
  box('ink', 360, 66, 7, 174, { round: 2 }),
  box('honey', 130, 76, 62, 42, { round: 4 }),
  box('cream', 154, 76, 12, 20),
  box('sage', 202, 88, 44, 30, { round: 4 }),
  box('blush', 256, 70, 40, 48, { round: 4 }),
  box('brand', 304, 84, 46, 34, { round: 4 }),
  box('blush', 130, 136, 48, 42, { round: 4 }),
  box('mist', 188, 142, 70, 36, { round: 4 }),
  box('honey', 268, 132, 78, 46, { round: 4 }),
  box('cream', 300, 132, 14, 22),
  box('brand', 130, 196, 84, 42, { round: 4 }),
  box('cream', 164, 196, 14, 20),
  box('sage', 224, 200, 48, 38, { round: 4 }),
  disc('mist', 314, 218, 20),
  ...[118, 178, 236].map((y) => box('ink', 108, y, 264, 6, { round: 3 })),
  // A ladder.
  area('brand', 'M402,90H410L392,242H384Z'),
  area('brand', 'M436,90H444L462,242H454Z'),
  ...[116, 146, 176, 206].map((y, index) =>
    box('brand', 402 - index * 4, y, 44 + index * 8, 6, { round: 3 }),
  ),
  // A broom.
  box('honey', 60, 80, 5, 126, { round: 2 }),
  area('brand', 'M50,202H75L82,240H43Z'),
);

/**
 * Both machines come from one template, placed by their left edge x. Index 0 counts as false and
 * gets the sage panel, index 1 the honey one. The wave drawn afterwards belongs to the first drum
 * only, centred at 96 + 46 = 142. The basket ends at y = 122, on top of that machine. The boiler
 * is painted late so that it covers the end of the pipe, which reaches 132.
 */
const basement = room(
  // Pipes under the ceiling.
  box('mist', 0, 22, 330, 12),
  box('mist', 318, 22, 12, 110),
  box('cream', 146, 17, 10, 22, { round: 3 }),
  box('cream', 313, 76, 22, 10, { round: 3 }),
  // Washing machine and dryer.
  oval('cream', 220, 240, 300, 22, 0.8),
  ...[96, 196].map((x, index) =>
    [
      box('cream', x, 122, 92, 114, { round: 8 }),
      box(index ? 'honey' : 'sage', x + 10, 132, 34, 10, { round: 5 }),
      disc('blush', x + 76, 137, 6),
      disc('brand', x + 46, 190, 33),
      disc('mist', x + 46, 190, 25),
    ].join('\n'),
  ),
  area('cream', 'M119,194Q131,184 142,194T165,194Q162,213 142,214Q122,213 119,194Z', 0.8),
  // A basket, and washing on the line.
  box('honey', 108, 92, 66, 30, { round: 6 }),
  disc('blush', 126, 92, 12),
  disc('sage', 148, 90, 14),
  area('ink', 'M196,60Q250,72 304,60V62Q250,74 196,62Z'),
  area('brand', 'M216,64L228,66Q234,72 240,66L252,66L258,80L248,84V104H220V84L210,78Z'),
  box('sage', 268, 65, 20, 32, { round: 2 }),
  // The boiler.
  box('brand', 314, 128, 74, 110, { round: 14 }),
  disc('cream', 351, 162, 14),
  area('ink', 'M350,163L358,152L353,165Z'),
  box('blush', 330, 190, 42, 30, { round: 6 }),
  board(404, 120, 60),
  box('honey', 410, 98, 14, 22, { round: 3 }),
  box('sage', 428, 98, 14, 22, { round: 3 }),
  box('brand', 446, 98, 14, 22, { round: 3 }),
);

/** The scenes by the ids under which the app offers them. */
export const roomScenes: Readonly<Record<string, string>> = {
  'living-room': livingRoom,
  basement,
  bathroom,
  bedroom,
  'childs-room': childsRoom,
  guestroom,
  hall,
  kitchen,
  stairway,
  'store-room': storeRoom,
  workroom,
};
