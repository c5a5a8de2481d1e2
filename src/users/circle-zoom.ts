const WIDE_RADIUS = 1000;
const WIDE_ZOOM = 11;

/** How closely a map looks at a circle of so many metres. */
export function zoomFor(radius: number, nearZoom: number): number {
  return radius < WIDE_RADIUS ? nearZoom : WIDE_ZOOM;
}
