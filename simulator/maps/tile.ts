/*
 * Draws map tiles as SVG in one coordinate system, metres from the middle of the town. Roads and
 * labels are built once from the streets when the module loads. Each call then works out the
 * window of its tile and the sizes that depend on zoom, and the viewBox cuts the window out of the
 * shared drawing.
 */
import { areaOfTile, streets, TOWN_RADIUS } from './town';

/** From this zoom on, streets show their names. */
const NAMES_ZOOM = 15;

const landscape = `
  <pattern id="land" width="5200" height="4400" patternUnits="userSpaceOnUse" x="900" y="1300">
    <path fill="#e3ecd4" d="M0 0h2100l300 1500-1500 700L0 1700zM3100 2600l1700-300 400 1500-1600 500z"/>
    <path fill="#efe9d2" d="M2600 200l2200-200v1700l-1900 300zM300 2500l1800-100 300 1600-2000 200z"/>
    <path fill="#c9dfb9" d="M3300 700c500-500 1300-200 1200 400s-900 700-1300 300-200-400 100-700
      M600 3100c300-500 1000-400 1100 100s-500 700-900 500-400-300-200-600"/>
    <path class="way" d="M0 2250c1500-250 3700 250 5200 0M2550 0c-200 1400 250 2900 0 4400"/>
  </pattern>`;

const roads = streets.map(({ leads, offset }) =>
  leads === 'east'
    ? `M${-TOWN_RADIUS} ${offset}h${2 * TOWN_RADIUS}`
    : `M${offset} ${-TOWN_RADIUS}v${2 * TOWN_RADIUS}`,
);

/**
 * Streets lie 240 m apart, so -360, 120 and 600 are each half way between two crossings, where a
 * name covers no side street.
 */
const labels = streets.flatMap(({ leads, name, offset }) =>
  [-360, 120, 600].map((way) => {
    const place =
      leads === 'east' ? `translate(${way} ${offset})` : `translate(${offset} ${way}) rotate(90)`;
    return `<text transform="${place}">${name}</text>`;
  }),
);

/** Draws a piece of the map. All pieces are the same drawing, each seen through its own window. */
export function drawTile(zoom: number, x: number, y: number): string {
  const { left, size, top } = areaOfTile(zoom, x, y);
  // Metres per screen pixel. Text is measured in metres here, so multiplying by this keeps names
  // 12 pixels high at each zoom.
  const pixel = size / 256;
  // Doubles per zoom step within limits: zoom 15 gives 4, zoom 13 gives 1 and is raised to 1.5,
  // zoom 17 gives 16 and is cut to 14.
  const road = Math.min(14, Math.max(1.5, 2 ** (zoom - 13)));
  const radius = TOWN_RADIUS + 120;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="${left} ${top} ${size} ${size}">
  <style>
    .way, .river { fill: none; vector-effect: non-scaling-stroke }
    .way { stroke: #fff; stroke-width: ${road} }
    .river { stroke: #a9cbe0; stroke-width: ${road * 3} }
    text {
      font: ${12 * pixel}px sans-serif; text-anchor: middle; dominant-baseline: central;
      fill: #5d5854; stroke: #fff; stroke-width: ${3 * pixel}px; paint-order: stroke
    }
  </style>
  <defs>${landscape}</defs>
  <rect x="${left}" y="${top}" width="${size}" height="${size}" fill="#f2f0e9"/>
  <rect x="${left}" y="${top}" width="${size}" height="${size}" fill="url(#land)"/>
  <rect x="${-radius}" y="${-radius}" width="${2 * radius}" height="${2 * radius}" rx="200" fill="#e4ddd3"/>
  <path class="river" d="M-40000 900c9000-2600 18000 2800 26000 400S-3000 1500 0 1150 9000-900 16000 700 30000 2800 44000-600"/>
  <path class="way" d="${roads.join('')}"/>
  ${zoom < NAMES_ZOOM ? '' : labels.join('')}
</svg>`;
}
