import svgpath from 'svgpath';
import { iconPath } from './icon-table';

// Flat shapes that move, written in the format of the vector-animation player. Positions are in
// pixels of the drawing, times in seconds.

const FRAME_RATE = 60;

/** The classes in `src/styles/_drawings.scss`, which give a drawing the colours of the theme. */
export type Tone = 'brand' | 'blush' | 'honey' | 'cream' | 'sage' | 'mist' | 'sand' | 'ink';

export type Point = readonly [x: number, y: number];
type Value = number | readonly number[];

/** How a value changes: what it is at some moments, and whether it moves evenly between them. */
export class Course {
  constructor(
    readonly moments: readonly (readonly [time: number, value: Value])[],
    readonly even: boolean,
  ) {}
}

/** A change that slows down at each of its moments. */
export const softly = (...moments: [number, Value][]) => new Course(moments, false);
export const evenly = (...moments: [number, Value][]) => new Course(moments, true);

/** A change there and back again, several times in a row. */
export function toAndFro(times: number, seconds: number, here: Value, there: Value): Course {
  const moments = Array.from({ length: times }, (_, turn): [number, Value][] => [
    [turn * seconds, here],
    [(turn + 0.5) * seconds, there],
  ]);
  return softly(...moments.flat(), [times * seconds, here]);
}

interface Placing {
  /** The place of the group's own zero point, about which it also turns and grows. */
  readonly at?: Point | Course;
  /** In degrees, clockwise. */
  readonly turn?: number | Course;
  /** The size, where 1 is as drawn. */
  readonly scale?: number | Course;
  /** From 0 to 1. */
  readonly opacity?: number | Course;
}

export type Part = Readonly<Record<string, unknown>>;

/** A square drawing that lasts some seconds. */
export function drawing(size: number, seconds: number, ...parts: Part[]): object {
  const time = { ip: 0, op: seconds * FRAME_RATE };
  const layer = { ...time, ty: 4, st: 0, ks: placed({}), shapes: [group({}, ...parts)] };
  return { ...time, v: '5.13.0', fr: FRAME_RATE, w: size, h: size, assets: [], layers: [layer] };
}

/** Parts that move together. Later ones are drawn over earlier ones. */
export function group(placing: Placing, ...parts: Part[]): Part {
  return { ty: 'gr', it: [...parts.toReversed(), { ty: 'tr', ...placed(placing) }] };
}

export function ellipse(
  tone: Tone,
  x: number,
  y: number,
  width: number,
  height = width,
  id?: string,
): Part {
  const outline = { ty: 'el', p: property([x, y]), s: property([width, height]) };
  return group({}, area(tone, id), outline);
}

/** A filled outline, written as in an SVG path. */
export function shape(tone: Tone, path: string): Part {
  return group({}, area(tone), ...outlines(path));
}

/** A stroke with round ends along an SVG path. */
export function line(tone: Tone, width: number, path: string, id?: string): Part {
  const stroke = { ty: 'st', lc: 2, lj: 2, w: property(width), ...paint(`hb-line-${tone}`, id) };
  return group({}, stroke, ...outlines(path));
}

/** An icon of our set, centred on its group's zero point. */
export function icon(tone: Tone, id: string, size: number): Part {
  const path = svgpath(iconPath(id))
    .translate(-12, -12)
    .scale(size / 24);
  return shape(tone, path.toString());
}

function area(tone: Tone, id?: string): Part {
  return { ty: 'fl', r: 1, ...paint(`hb-area-${tone}`, id) };
}

/** The format wants a colour, but the page never shows it: the class has its own. */
function paint(className: string, id?: string): Part {
  return { c: property([0.5, 0.5, 0.5, 1]), o: property(100), cl: className, ln: id };
}

function placed({ at = [0, 0], turn = 0, scale = 1, opacity = 1 }: Placing): Part {
  return {
    a: property([0, 0]),
    p: property(at),
    r: property(turn),
    s: property(scale, (value) => [value, value].flat().map((share) => share * 100)),
    o: property(opacity, (value) => [value].flat().map((share) => share * 100)),
  };
}

function property(value: Value | Course, convert = (plain: Value) => plain): Part {
  if (!(value instanceof Course)) return { a: 0, k: convert(value) };
  const [near, far] = value.even ? [0, 1] : [0.4, 0.6];
  const keyframes = value.moments.map(([time, plain]) => ({
    t: time * FRAME_RATE,
    s: [convert(plain)].flat(),
    o: { x: [near], y: [0] },
    i: { x: [far], y: [1] },
  }));
  return { a: 1, k: keyframes };
}

/** Points, and from each of them the handles of the curves before and after it. */
interface Outline {
  readonly v: number[][];
  readonly i: number[][];
  readonly o: number[][];
  c: boolean;
}

function outlines(path: string): Part[] {
  const found: Outline[] = [];
  const add = (x: number, y: number, before = [0, 0]) => {
    const { v, i, o } = found.at(-1)!;
    v.push([x, y]);
    i.push(before);
    o.push([0, 0]);
  };
  const simple = svgpath(path).abs().unarc().unshort();
  simple.iterate((segment, _, x, y) => {
    switch (segment[0]) {
      case 'M':
        found.push({ c: false, v: [], i: [], o: [] });
        return add(segment[1], segment[2]);
      case 'L':
        return add(segment[1], segment[2]);
      case 'H':
        return add(segment[1], y);
      case 'V':
        return add(x, segment[1]);
      case 'C': {
        const [, x1, y1, x2, y2, endX, endY] = segment;
        found.at(-1)!.o.splice(-1, 1, [x1 - x, y1 - y]);
        return add(endX, endY, [x2 - endX, y2 - endY]);
      }
      case 'Z':
        found.at(-1)!.c = true;
        return;
      default:
        throw new Error(`The path command ${segment[0]} is not supported.`);
    }
  });
  return found.map((outline) => ({ ty: 'sh', ks: { a: 0, k: outline } }));
}
