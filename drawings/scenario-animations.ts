/*
 * Builds one animated picture per scenario template and collects them in a table keyed by template
 * name, all made once when the module loads. Small helpers wrap an icon or shape in a group whose
 * place, scale or opacity is either fixed or follows pairs of time and value, and `story` sets
 * such parts on a common ground and tinted disc. Parts are listed from back to front. The courses
 * shared between entries are timed against each other within the same five seconds and, apart from
 * `crosses`, end on the value they start with, so that the last moment matches the first.
 */
import {
  type Course,
  drawing,
  ellipse,
  evenly,
  group,
  icon,
  line,
  type Part,
  type Point,
  shape,
  softly,
  toAndFro,
  type Tone,
} from './drawing';

// Animations that tell in a few seconds what each template for scenarios is about. Most take place
// around the same house.

const SECONDS = 5;

/** The opacity of something that is on in the middle of the story only, or off in the middle. */
const lit = softly([0.9, 0], [1.6, 1], [4.4, 1], [5, 0]);
/**
 * Timed to follow `leaves`: the phone is out at 1.4, the windows are dark at 1.7, and both come
 * back between 4.6 and 5.
 */
const unlit = softly([0, 1], [1, 1], [1.7, 0], [4.6, 0], [5, 1]);

function story(tone: Tone, ...parts: Part[]): object {
  return drawing(
    280,
    SECONDS,
    ellipse('sand', 140, 250, 236, 16),
    ellipse(tone, 140, 138, 224),
    ...parts,
  );
}

/** The house. Each of its windows has a light of its own. */
function house(...lights: (Course | number)[]): Part {
  // Relative to the middle of the house. The fourth spot, at the lower right, is taken by the
  // door.
  const places: Point[] = [
    [-36, 4],
    [36, 4],
    [-36, 52],
  ];
  // Each window is a dark pane with a honey one of the same size over it, so the opacity of the
  // upper one alone switches the light. A missing light falls back to the first: `house(lit)`
  // drives all three windows together. The fallback uses `??`, so the 0 in `house(0)` counts as a
  // real value and keeps them dark.
  const panes = places.flatMap((at, index) => [
    group({ at }, shape('mist', 'M-15,-15H15V15H-15Z')),
    group({ at, opacity: lights[index] ?? lights[0] }, shape('honey', 'M-15,-15H15V15H-15Z')),
  ]);
  return group(
    { at: [140, 168] },
    shape('brand', 'M40,-84H58V-44H40Z'),
    shape('cream', 'M-66,-26H66V78H-66Z'),
    shape('brand', 'M-84,-18L0,-84L84,-18Z'),
    ...panes,
    shape('brand', 'M20,32H52V78H20Z'),
    ellipse('honey', 46, 56, 5),
  );
}

function moving(iconId: string, size: number, at: Point | Course, opacity: Course | number = 1) {
  return group({ at, opacity }, icon('ink', iconId, size));
}

/** A sign in a bubble that pops up. */
function bubble(iconId: string, at: Point, from = 2): Part {
  // Hidden until `from`, full half a second later, and gone again at 5. Keep `from` below 4, or
  // growing would run past the start of shrinking at 4.5.
  return group(
    { at, scale: softly([0, 0], [from, 0], [from + 0.5, 1], [4.5, 1], [5, 0]) },
    ellipse('cream', 0, 0, 64),
    icon('brand', iconId, 40),
  );
}

/** Rings that spread and fade, three times. */
function alarm(x: number, y: number): Part[] {
  // Each ring lasts 1.6 seconds and the next starts after 1.4, so two overlap briefly. The last
  // one ends at 2.8 + 1.6 = 4.4, within the story.
  return [0, 1.4, 2.8].map((start) =>
    group(
      {
        at: [x, y],
        scale: softly([start, 0.4], [start + 1.6, 1.3]),
        opacity: softly([start, 0], [start + 0.2, 0.9], [start + 1.6, 0]),
      },
      line('brand', 5, 'M0,-72A72,72 0 1 1 0,72A72,72 0 1 1 0,-72Z'),
    ),
  );
}

/**
 * Has to come before the house among the parts of a story, so that the disc sinks and rises behind
 * it.
 */
function sky(tone: Tone, at: Course): Part {
  return group({ at }, ellipse(tone, 0, 0, 52));
}

const rises = softly([0, [96, 180]], [1.8, [92, 72]], [4.6, [92, 72]], [5, [96, 180]]);
const sets = softly([0, [92, 72]], [1.8, [96, 184]], [4.6, [96, 184]], [5, [92, 72]]);
const comes = softly([0, [20, 226]], [1.2, [86, 226]], [4.6, [86, 226]], [5, [20, 226]]);
const leaves = softly([0, [86, 226]], [1.4, [14, 226]], [4.6, [14, 226]], [5, [86, 226]]);
const crosses = evenly([0, [40, 226]], [5, [240, 226]]);

/** Warmth that goes up from a radiator. */
function warmth(x: number, start: number): Part {
  // Climbs 60 units in 2.4 seconds while it fades. The latest start in use, 2.4, ends at 4.8; one
  // above 2.6 would outlast the story.
  return group(
    {
      at: softly([start, [x, 130]], [start + 2.4, [x, 70]]),
      opacity: softly([start, 0], [start + 0.6, 1], [start + 2.4, 0]),
    },
    line('brand', 7, 'M0,24C-12,14 12,6 0,-4C-12,-14 12,-20 0,-28'),
  );
}

/** The animations by the names that the templates use. */
export const scenarioAnimations: Readonly<Record<string, object>> = {
  'custom-scenario': story(
    'sage',
    moving('clock', 64, toAndFro(1, 5, [74, 92], [82, 100])),
    moving('location-pin', 64, toAndFro(1, 5, [206, 92], [198, 100])),
    moving('thing_light-bulb', 64, toAndFro(1, 5, [140, 214], [140, 204])),
    group({ at: [140, 138], turn: toAndFro(1, 5, -8, 8) }, icon('brand', 'puzzle', 72)),
  ),
  'welcome-home': story('honey', house(lit), moving('thing_phone', 48, comes)),
  'good-evening': story('blush', sky('honey', sets), house(lit)),
  'away-from-home': story('mist', house(unlit), moving('thing_phone', 48, leaves)),
  panic: story('blush', ...alarm(140, 140), moving('thing_siren', 120, [140, 140])),
  'everything-fine': story(
    'sage',
    house(0),
    moving('thing_motion-detector-inactive', 56, crosses),
    bubble('checkmark', [214, 70]),
  ),
  'good-night': story('mist', sky('cream', rises), house(unlit)),
  'simulate-presence': story(
    'mist',
    house(
      softly([0, 0], [0.4, 1], [2, 1], [2.4, 0]),
      softly([1.6, 0], [2, 1], [3.8, 1], [4.2, 0]),
      softly([2.8, 0], [3.2, 1], [4.6, 1], [5, 0]),
    ),
  ),
  'secure-night': story(
    'mist',
    sky('cream', toAndFro(1, 5, [92, 78], [92, 70])),
    house(lit),
    ...alarm(214, 78),
    moving('thing_siren', 48, [214, 78]),
  ),
  'secure-absence': story(
    'sage',
    house(lit),
    moving('thing_phone', 48, leaves),
    ...alarm(214, 78),
    moving('thing_siren', 48, [214, 78]),
  ),
  'good-morning': story('honey', sky('brand', rises), house(lit)),
  'control-heating': story(
    'blush',
    warmth(92, 0),
    warmth(140, 1.2),
    warmth(188, 2.4),
    moving('thing_radiator-control', 132, [140, 182]),
  ),
  'check-window': story(
    'mist',
    moving('thing_contact-detector', 140, [124, 156]),
    bubble('exclamation-mark', [206, 82], 1),
  ),
};
