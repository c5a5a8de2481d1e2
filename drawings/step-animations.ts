/*
 * Builds the four-second animations for the device wizards, as a table whose entries each pass
 * their parts to `story`. The helpers turn a place and a starting time into a part with its own
 * course of position, scale or opacity, and the entries stagger these times to tell a sequence.
 * Parts are listed from back to front, so a badge put after a line hides the end of that line. The
 * presses of the hand and the flashes of the lamp come from the same list of times, which keeps
 * the two in step.
 */
import {
  type Course,
  drawing,
  ellipse,
  group,
  icon,
  line,
  type Part,
  type Point,
  shape,
  softly,
  type Tone,
} from './drawing';

// Animations for the wizards that add and delete devices: what people do with a device, and what
// the gateway does. Each shows above the text of a page.

const SECONDS = 4;

function story(tone: Tone, ...parts: Part[]): object {
  return drawing(
    280,
    SECONDS,
    ellipse('sand', 140, 254, 150, 12),
    ellipse(tone, 140, 130, 216),
    ...parts,
  );
}

/** A box with round corners around the zero point of its group. */
function box(tone: Tone, width: number, height: number, round: number): Part {
  // The straight stretches left between the corners. `round` may be at most half of the shorter
  // side, or these turn negative and the outline crosses itself.
  const [across, down] = [width - 2 * round, height - 2 * round];
  // A quarter circle, drawn relative to where the path stands. The signs of x and y say which way
  // it heads: (1, 1) goes right and down, which is the top right corner.
  const corner = (x: number, y: number) => `a${round},${round} 0 0 1 ${x * round},${y * round}`;
  // Runs clockwise from the left end of the top edge. For a box of 124 by 124 with corners of 20,
  // it starts at (-42, -62) and first goes 84 to the right.
  return shape(
    tone,
    `M${round - width / 2},${-height / 2}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}Z`,
  );
}

/** The opacity of something that is there from one moment to another. */
const during = (from: number, to: number) =>
  softly([0, 0], [from, 0], [from + 0.3, 1], [to, 1], [to + 0.3, 0], [SECONDS, 0]);

/**
 * Moments at which the finger touches, in seconds. Both `hand` and `lamp` build on them: they must
 * ascend, lie more than 0.28 apart so that a flash ends before the next one, and stay clear of the
 * fixed times that follow in both, the earliest being 2.4.
 */
const PRESSES = [0.9, 1.5, 2.1];

/** A hand that comes, presses three times and goes. Its fingertip ends at (x, y). */
function hand([x, y]: Point): Part {
  // Places for the middle of the icon, not for the fingertip, hence the offsets from (x, y). From
  // touching to away, the hand moves down and to the right.
  const [middle, near, away]: Point[] = [
    [x + 3, y + 30],
    [x + 5, y + 44],
    [x + 16, y + 62],
  ];
  // Before each press the hand is back at `near` a quarter of a second earlier: near at 0.65,
  // touching at 0.9, near at 1.25, touching at 1.5, and so on.
  const at = softly(
    [0, away],
    ...PRESSES.flatMap((time): [number, Point][] => [
      [time - 0.25, near],
      [time, middle],
    ]),
    [2.4, near],
    [3.2, away],
    [SECONDS, away],
  );
  // Faded out by 3.0, shortly before the hand comes to rest at 3.2.
  return group({ at, opacity: during(0.1, 2.7) }, icon('brand', 'hand', 76));
}

/** A lamp on the device. It flashes at each press, and stays on once the device has joined. */
function lamp(at: Point): Part {
  // Full at the very moment of the touch and dark 0.28 later: 1 at 0.9, 0 at 1.18, 1 again at 1.5.
  const flashes = PRESSES.flatMap((time): [number, number][] => [
    [time, 1],
    [time + 0.28, 0],
  ]);
  // The last flash ends at 2.38. From there the light comes up once more, and holds from 2.9 to
  // 3.7.
  const opacity = softly([0, 0], [0.6, 0], ...flashes, [2.9, 1], [3.7, 1], [SECONDS, 0]);
  // The sand disc is the lamp when it is off; the brand disc of the same size covers it as the
  // light goes on.
  return group({ at }, ellipse('sand', 0, 0, 14), group({ opacity }, ellipse('brand', 0, 0, 14)));
}

/** An icon on a disc. */
function badge(iconId: string, size: number, at: Point | Course, scale: Course | number = 1): Part {
  // The scale sits on the group, so disc and icon grow as one, as with `popUp` in the search.
  return group({ at, scale }, ellipse('cream', 0, 0, size), icon('ink', iconId, size * 0.62));
}

/** The size of something that grows from nothing and stays until the end. */
const popUp = (from: number) => softly([0, 0], [from, 0], [from + 0.4, 1], [3.6, 1], [SECONDS, 0]);

/** A wave that spreads and fades. */
function wave(at: Point, start: number): Part {
  // Lasts 1.6 seconds from `start`, so 2.4 is the latest start that fits; the third wave of the
  // alarm ends exactly at 4. Until its start the wave waits small and invisible.
  return group(
    {
      at,
      scale: softly([0, 0.4], [start, 0.4], [start + 1.6, 1.2]),
      opacity: softly([0, 0], [start, 0], [start + 0.3, 0.8], [start + 1.6, 0]),
    },
    line('brand', 4, 'M0,-70A70,70 0 1 1 0,70A70,70 0 1 1 0,-70Z'),
  );
}

/** A spark that runs from one device to another. */
function spark(from: Point, to: Point, start: number): Part {
  // Takes 0.9 seconds and fades over the last 0.15, just before it arrives. With starts one second
  // apart, as in the cable animation, a spark is gone at 1.1 before the next sets out at 1.2.
  return group(
    {
      at: softly([0, from], [start, from], [start + 0.9, to], [SECONDS, to]),
      opacity: softly([0, 0], [start, 0], [start + 0.15, 1], [start + 0.75, 1], [start + 0.9, 0]),
    },
    ellipse('brand', 0, 0, 14),
  );
}

/** Part of the sign for Wi-Fi. */
function arc(radius: number, start: number): Part {
  // Distance of both ends from the centre, across and up, for a quarter circle that is open
  // towards the bottom: a radius of 34 gives about 24.
  const reach = radius * Math.SQRT1_2;
  // All arcs share this centre, which nests them. They never vanish but wait at 0.2, light up one
  // after another from the inside, and dim together from 3.6.
  return group(
    {
      at: [140, 116],
      opacity: softly([0, 0.2], [start, 0.2], [start + 0.3, 1], [3.6, 1], [4, 0.2]),
    },
    line('brand', 11, `M${-reach},${-reach}A${radius},${radius} 0 0 1 ${reach},${-reach}`),
  );
}

/**
 * Order within an entry matters. In the cable animation, sparks run from y 104 to 160 but the
 * badges listed after them cover everything above 114 and below 146, so they seem to leave one
 * device and enter the other. In the login, three dots appear at 0.3, 0.65 and 1, then the closed
 * lock fades out from 1.6 to 1.9 while the open one fades in over the same time; change those
 * times together.
 */
export const stepAnimations = {
  alarm: story(
    'mist',
    ...[0, 1.2, 2.4].map((start) => wave([140, 130], start)),
    badge('thing_siren', 116, [140, 130]),
  ),
  'plug-in': story(
    'honey',
    group({ at: [140, 118] }, box('cream', 124, 124, 20), ellipse('sand', 0, 0, 86)),
    group(
      {
        at: softly([0, [140, 196]], [1.2, [140, 118]], [3.3, [140, 118]], [SECONDS, [140, 196]]),
        opacity: during(0, 3.4),
      },
      box('brand', 78, 78, 28),
      icon('cream', 'power-plug', 46),
      group({ at: [24, -24], opacity: during(1.4, 3) }, ellipse('honey', 0, 0, 10)),
    ),
  ),
  batteries: story(
    'mist',
    group({ at: [140, 126] }, box('cream', 112, 148, 24), box('sand', 56, 98, 12)),
    group(
      {
        at: softly([0, [140, 36]], [1.2, [140, 126]], [3.4, [140, 126]], [SECONDS, [140, 36]]),
        opacity: during(0, 3.4),
      },
      group({ at: [0, -38] }, box('ink', 16, 12, 3)),
      box('brand', 38, 70, 8),
      group({ at: [0, -16] }, icon('cream', 'plus', 24)),
    ),
  ),
  press: story(
    'sage',
    group({ at: [140, 112] }, box('cream', 112, 140, 26), ellipse('sand', 0, 16, 52)),
    lamp([140, 68]),
    hand([140, 128]),
  ),
  'wall-switch': story(
    'mist',
    group({ at: [140, 112] }, box('cream', 124, 124, 18), box('sand', 84, 84, 10)),
    group({ at: [140, 112] }, box('cream', 74, 74, 8), line('sand', 4, 'M-28,0H28')),
    hand([140, 130]),
  ),
  search: story(
    'mist',
    wave([140, 138], 0.2),
    wave([140, 138], 1.1),
    group({ at: [140, 138] }, icon('ink', 'gateway', 84)),
    badge('thing_smoke-detector', 50, [78, 84], popUp(0.8)),
    badge('thing_radiator-control', 50, [140, 58], popUp(1.3)),
    badge('thing_camera', 50, [202, 84], popUp(1.8)),
  ),
  cable: story(
    'mist',
    line('ink', 6, 'M140,80V188'),
    ...[0.2, 1.2, 2.2].map((start) => spark([140, 104], [140, 160], start)),
    badge('thing_camera', 84, [140, 72]),
    badge('gateway', 84, [140, 188]),
  ),
  unplug: story(
    'mist',
    group(
      {
        // Begins as it ends, for people who see only the first picture.
        at: softly(
          [0, [140, 150]],
          [0.8, [140, 150]],
          [0.9, [140, 118]],
          [1.8, [140, 118]],
          [2.6, [140, 150]],
          [SECONDS, [140, 150]],
        ),
        opacity: softly([0, 1], [0.4, 1], [0.8, 0], [0.9, 0], [1.3, 1], [SECONDS, 1]),
      },
      line('ink', 6, 'M0,0V70'),
      group({ at: [0, -16] }, box('ink', 16, 12, 3)),
      box('brand', 28, 28, 6),
    ),
    badge('thing_camera', 84, [140, 68]),
    badge('wifi-3', 46, [208, 86]),
    badge('gateway', 64, [140, 206]),
  ),
  wifi: story(
    'sage',
    arc(34, 0.4),
    arc(58, 0.9),
    arc(82, 1.4),
    badge('thing_camera', 92, [140, 166]),
  ),
  login: story(
    'blush',
    group({ at: [140, 130] }, box('ink', 100, 172, 20), box('cream', 82, 144, 10)),
    group(
      { at: [140, 108], opacity: softly([0, 1], [1.6, 1], [1.9, 0], [3.7, 0], [4, 1]) },
      icon('brand', 'lock-closed', 58),
    ),
    group({ at: [140, 108], opacity: during(1.6, 3.6) }, icon('brand', 'lock-open', 58)),
    ...[-22, 0, 22].map((x, index) =>
      group(
        { at: [140 + x, 164], opacity: during(0.3 + index * 0.35, 3.4) },
        ellipse('ink', 0, 0, 12),
      ),
    ),
  ),
  heating: story(
    'sage',
    line('ink', 5, 'M196,78L84,130L196,182'),
    ...[0.2, 1.2, 2.2].flatMap((start) => [
      spark([122, 112], [170, 90], start),
      spark([122, 148], [170, 170], start),
    ]),
    badge('thing_room-thermostat', 84, [82, 130]),
    badge('thing_radiator-control', 60, [198, 78]),
    badge('thing_radiator-control', 60, [198, 182]),
  ),
  remove: story(
    'mist',
    group({ at: [104, 130] }, icon('ink', 'gateway', 96)),
    group(
      {
        at: softly([0, [182, 118]], [1, [182, 118]], [2.6, [214, 62]], [SECONDS, [214, 62]]),
        scale: softly([0, 1], [1.2, 1], [2.6, 0.4], [SECONDS, 0.4]),
        opacity: softly([0, 0], [0.3, 1], [1.8, 1], [2.6, 0], [SECONDS, 0]),
      },
      ellipse('cream', 0, 0, 72),
      icon('brand', 'power-plug', 44),
    ),
  ),
};
