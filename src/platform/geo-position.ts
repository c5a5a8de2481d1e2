/** A point on earth, in degrees. */
export interface GeoPosition {
  readonly lat: number;
  readonly lng: number;
}
