import { mkdirSync, writeFileSync } from 'node:fs';
import {
  drawing,
  ellipse,
  evenly,
  group,
  icon,
  line,
  type Part,
  type Point,
  softly,
  toAndFro,
  Tone,
} from './drawing';
import { stepAnimations } from './step-animations';
import { scenarioAnimations } from './scenario-animations';

/** A quarter of a ring that turns. Its colour can be set by the id "color". */
function pendingRing(size: number, width: number): object {
  const radius = (size - width) / 2;
  const arc = `M0,${-radius}A${radius},${radius} 0 0 1 ${radius},0`;
  const turn = evenly([0, 0], [1, 360]);
  return drawing(
    size,
    1,
    group({ at: [size / 2, size / 2], turn }, line('brand', width, arc, 'color')),
  );
}

/** Two discs that spread and fade behind a button, one after the other. */
function pulse(): object {
  const disc = (id: string, scale: number) =>
    group(
      {
        at: [42, 42],
        scale: softly([0, 0.6], [1.6, scale], [2.4, scale]),
        opacity: softly([0, 0.35], [1.6, 0], [2.4, 0]),
      },
      ellipse('brand', 0, 0, 82, 82, id),
    );
  return drawing(84, 2.4, disc('fillBrandOuter', 1), disc('fillBrandInner', 0.8));
}

/** An arrow that bounces on what is to be tapped. */
function bounce(): object {
  const at = toAndFro(1, 1.2, [36, 26], [36, 42]);
  return drawing(
    72,
    1.2,
    group({ at, opacity: 0.2 }, ellipse('brand', 0, 0, 46, 46, 'fillBrandOuter')),
    group({ at }, line('brand', 5, 'M0,-12V12M-10,3L0,13L10,3', 'fillBrandInner')),
  );
}

/** The usual picture: an icon that floats before a disc, with some dots around it. */
function scene(iconId: string, tone: Tone): object {
  const dot = (dotTone: Tone, size: number, x: number, y: number, rise: number) =>
    group({ at: toAndFro(1, 4, [x, y], [x, y - rise]) }, ellipse(dotTone, 0, 0, size));
  return drawing(
    280,
    4,
    ellipse('sand', 140, 252, 120, 12),
    ellipse(tone, 140, 132, 184),
    dot('honey', 28, 52, 66, 10),
    dot('blush', 16, 236, 88, 14),
    dot('mist', 22, 222, 204, 8),
    group({ at: toAndFro(1, 4, [140, 136], [140, 128]) }, icon('ink', iconId, 104)),
  );
}

/** A hamster in its wheel: it trots, or sits there and wonders why nothing turns. */
function hamster(trots: boolean): object {
  const rungs = Array.from({ length: 12 }, (_, index) =>
    group({ turn: index * 30 }, line('brand', 4, 'M0,-108V-96')),
  );
  const wheel = group(
    { at: [140, 126], turn: trots ? evenly([0, 0], [4, -360]) : toAndFro(1, 4, 0, 4) },
    line('sand', 14, 'M0,-102A102,102 0 1 1 0,102A102,102 0 1 1 0,-102Z'),
    ...rungs,
  );
  const stand = line('sand', 10, 'M140,126L88,266M140,126L192,266M72,266H208');

  /** A foot that swings to and fro. Feet with the other `side` swing the other way. */
  const foot = (x: number, side: 1 | -1) =>
    group(
      { at: trots ? toAndFro(5, 0.8, [x - 10 * side, 213], [x + 10 * side, 213]) : [x, 215] },
      ellipse('blush', 0, 0, 20, 11),
    );
  const body = group(
    { at: toAndFro(trots ? 10 : 1, trots ? 0.4 : 4, [0, 0], [0, -3]) },
    ellipse('blush', 84, 182, 16),
    ellipse('honey', 132, 176, 104, 74),
    ellipse('honey', 178, 164, 72, 66),
    ellipse('honey', 164, 134, 28),
    ellipse('blush', 165, 136, 15),
    ellipse('cream', 146, 194, 76, 34),
    ellipse('cream', 194, 178, 36, 28),
    ellipse('blush', 184, 178, 16, 12),
    ellipse('ink', 190, 157, 10),
    ellipse('cream', 192, 155, 3),
    ellipse('brand', 212, 168, 8, 6),
  );
  const question = group(
    { at: toAndFro(1, 4, [104, 92], [104, 84]) },
    icon('brand', 'question-mark', 56),
  );
  return drawing(
    280,
    4,
    stand,
    wheel,
    foot(108, 1),
    foot(160, -1),
    body,
    foot(122, -1),
    foot(174, 1),
    ...(trots ? [] : [question]),
  );
}

/** The gateway before a disc, and what happens around it. */
function gateway(seconds: number, tone: Tone, ...parts: Part[]): object {
  return drawing(
    280,
    seconds,
    ellipse('sand', 140, 252, 120, 12),
    ellipse(tone, 140, 132, 184),
    ...parts,
    group({ at: [140, 142] }, icon('ink', 'gateway', 104)),
  );
}

/** An arrow that comes down from above and goes into the gateway. */
function arrow(start: number): Part {
  const end = start + 1.2;
  return group(
    {
      at: softly([start, [140, 44]], [end, [140, 96]]),
      opacity: softly([start, 0], [start + 0.3, 1], [end - 0.2, 1], [end, 0]),
    },
    icon('brand', 'arrow-down', 52),
  );
}

/** A wave that spreads from the gateway and fades. */
function wave(start: number): Part {
  return group(
    {
      at: [140, 132],
      scale: softly([start, 0.5], [start + 2, 1.15]),
      opacity: softly([start, 0], [start + 0.4, 0.8], [start + 2, 0]),
    },
    line('brand', 4, 'M0,-92A92,92 0 1 1 0,92A92,92 0 1 1 0,-92Z'),
  );
}

/** An icon that comes from below, touches the gateway, which answers with waves, and goes again. */
function touch(iconId: string, ...parts: Part[]): object {
  const away: Point = [140, 236];
  const near: Point = [140, 206];
  const visitor = group(
    { at: softly([0, away], [1, near], [3.2, near], [4, away]) },
    ...parts,
    icon('brand', iconId, 60),
  );
  return gateway(4, 'mist', wave(1), wave(1.8), visitor);
}

const animations: Record<string, object> = {
  'error-hamster': hamster(false),
  fail: scene('close-frameless', 'blush'),
  firmware_update_loading: gateway(3, 'sage', arrow(0), arrow(0.8), arrow(1.6)),
  firmware_update_updating: gateway(
    4,
    'sage',
    arrow(0.4),
    arrow(2.4),
    group(
      { at: [140, 132], turn: evenly([0, 0], [4, 360]) },
      line('brand', 6, 'M0,-106A106,106 0 0 1 106,0'),
    ),
  ),
  'gateway-socket': gateway(4, 'mist', wave(0), wave(1.4)),
  'general-bounce': bounce(),
  'gateway-plug-in': touch('power-plug', line('brand', 6, 'M0,20V60')),
  'gateway-press': touch('hand'),
  pulse: pulse(),
  'spinner-hamster': hamster(true),
  'spinner-pending': pendingRing(84, 5),
  'spinner-pending-small': pendingRing(32, 3),
  success: scene('checkmark', 'sage'),
};

for (const [name, animation] of Object.entries(scenarioAnimations)) {
  animations[`scenario/overview/scenario-card-${name}`] = animation;
}
for (const [name, animation] of Object.entries(stepAnimations)) {
  animations[`ext/${name}`] = animation;
}
for (const [name, animation] of Object.entries(animations)) {
  const file = new URL(`../src/assets/animations/${name}.json`, import.meta.url);
  mkdirSync(new URL('.', file), { recursive: true });
  writeFileSync(file, JSON.stringify(animation));
}
console.log(`${Object.keys(animations).length} animations`);
