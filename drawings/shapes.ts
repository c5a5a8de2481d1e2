import type { Tone } from './drawing';
import { iconPath } from './icon-table';

// The flat shapes of which the larger pictures are put together: later ones lie over earlier ones.

interface Look {
  /** Radius of the corners. */
  readonly round?: number;
  readonly opacity?: number;
}

export function box(
  tone: Tone,
  x: number,
  y: number,
  width: number,
  height: number,
  look: Look = {},
) {
  const size = `x="${x}" y="${y}" width="${width}" height="${height}"`;
  return `<rect class="${tone}" ${size} rx="${look.round ?? 0}" opacity="${look.opacity ?? 1}"/>`;
}

export function disc(tone: Tone, x: number, y: number, radius: number, opacity = 1) {
  return `<circle class="${tone}" cx="${x}" cy="${y}" r="${radius}" opacity="${opacity}"/>`;
}

export function oval(tone: Tone, x: number, y: number, width: number, height: number, opacity = 1) {
  const size = `cx="${x}" cy="${y}" rx="${width / 2}" ry="${height / 2}"`;
  return `<ellipse class="${tone}" ${size} opacity="${opacity}"/>`;
}

export function area(tone: Tone, path: string, opacity = 1) {
  return `<path class="${tone}" d="${path}" opacity="${opacity}"/>`;
}

/** An icon of our set, with its middle at (x, y). */
export function sign(tone: Tone, id: string, x: number, y: number, size: number): string {
  const scale = size / 24;
  return `<path class="${tone}" transform="translate(${x - size / 2} ${y - size / 2}) scale(${scale})" d="${iconPath(id)}"/>`;
}

/** Leaves that rise from a pot, whose foot stands at (x, y). */
export function plant(x: number, y: number, size: number) {
  const leaf = (turn: number, length: number) =>
    `<path class="sage" transform="rotate(${turn})" d="M0,0C-12,${-length * 0.4} -9,${-length * 0.8} 0,${-length}C9,${-length * 0.8} 12,${-length * 0.4} 0,0Z"/>`;
  return `<g transform="translate(${x} ${y}) scale(${size})">
<g transform="translate(0 -26)">${leaf(-52, 42)}${leaf(52, 42)}${leaf(-24, 58)}${leaf(24, 58)}${leaf(0, 68)}</g>
${area('blush', 'M-16,-30H16L12,-2Q12,0 10,0H-10Q-12,0 -12,-2Z')}
</g>`;
}

export interface Scene {
  readonly width: number;
  readonly height: number;
  /** SVG elements, whose classes name their tones. */
  readonly content: string;
}
