const WIDE_RADIUS = 1000;

/** How closely a map looks at a circle of so many metres. */
export function zoomFor(radius: number, nearZoom: number, wideZoom: number): number {
  return radius < WIDE_RADIUS ? nearZoom : wideZoom;
}
