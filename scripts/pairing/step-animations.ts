/*
 * Composes the looping scenes that the wizard pages show, each from a common backdrop and a few
 * moving groups. Movements and lights are lists of times in seconds with values, and they share
 * one clock of `SECONDS`, so a hand and a light stay in step. Each list ends with the value it
 * began with, or the loop would jump.
 */
import {
  type Course,
  drawing,
  ellipse,
  group,
  icon,
  type Part,
  type Point,
  shape,
  softly,
  type Tone,
} from '../drawing';

// What people do with a device while it is added or deleted, shown above the text of the page.

const SECONDS = 4;

function story(tone: Tone, ...parts: Part[]): object {
  return drawing(
    280,
    SECONDS,
    ellipse('sand', 140, 252, 150, 12),
    ellipse(tone, 140, 132, 200),
    ...parts,
  );
}

/** A box with round corners around its group's zero point. */
function box(tone: Tone, width: number, height: number, round: number): Part {
  // The outline runs clockwise from the end of the top left corner. A box of 116 by 116 with
  // corners of 18 starts at -40,-58 and has straight edges of 80. `round` may be at most half of
  // the shorter side, or the edges turn negative.
  const [x, y, w, h] = [-width / 2, -height / 2, width - 2 * round, height - 2 * round];
  const corner = (dx: number, dy: number) => `a${round},${round} 0 0 1 ${dx},${dy}`;
  return shape(
    tone,
    `M${x + round},${y}h${w}${corner(round, round)}v${h}${corner(-round, round)}h${-w}${corner(-round, -round)}v${-h}${corner(round, -round)}Z`,
  );
}

const light = (at: Point, opacity: Course) => group({ at, opacity }, ellipse('brand', 0, 0, 12));

/** Three short presses, one after the other. */
const presses = [0.9, 1.5, 2.1];
/**
 * The hand waits 16 units beside its target in y and arrives exactly at each start: for the first
 * press it is off at 0.65 and there at 0.9. Times must keep rising when `presses` changes.
 */
const pressing = (away: Point, near: Point) =>
  softly(
    [0, away],
    ...presses.flatMap((start): [number, Point][] => [
      [start - 0.25, [near[0], near[1] + 16]],
      [start, near],
    ]),
    [2.4, [near[0], near[1] + 16]],
    [3.2, away],
    [SECONDS, away],
  );
/**
 * Lights up at the moment of each press and is dark 0.25 seconds later, then stays on from 3 to
 * 3.9 as the sign of success.
 */
const blinking = softly(
  [0, 0],
  ...presses.flatMap((start): [number, number][] => [
    [start, 1],
    [start + 0.25, 0],
  ]),
  [2.8, 0],
  [3, 1],
  [3.9, 1],
  [SECONDS, 0],
);

/**
 * The keys are the animation names that `page` accepts. In "plug-in" the light starts at 1.3, just
 * after the plug has arrived at 1.2.
 */
export const stepAnimations = {
  'plug-in': story(
    'honey',
    group({ at: [140, 124] }, box('cream', 116, 116, 18), ellipse('sand', 0, 0, 78)),
    group(
      { at: softly([0, [140, 208]], [1.2, [140, 124]], [3.4, [140, 124]], [SECONDS, [140, 208]]) },
      box('ink', 74, 74, 26),
      icon('cream', 'power-plug', 44),
    ),
    light([178, 84], softly([0, 0], [1.3, 0], [1.6, 1], [3.2, 1], [3.5, 0], [SECONDS, 0])),
  ),
  press: story(
    'sage',
    group({ at: [140, 118] }, box('cream', 104, 120, 22), ellipse('sand', 0, 14, 46)),
    light([140, 82], blinking),
    group({ at: pressing([176, 216], [148, 160]) }, icon('ink', 'hand', 72)),
  ),
};
