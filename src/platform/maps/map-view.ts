import type { GeoPosition } from '../geo-position';

/** What lies on a map: a pin whose tip marks the place, a dot for the user, a circle in metres. */
export type MapMark =
  | { readonly kind: 'pin' | 'dot'; readonly position: GeoPosition }
  | { readonly kind: 'circle'; readonly position: GeoPosition; readonly radius: number };

export interface MapOptions {
  /** Gets the map as its only content. */
  readonly container: HTMLElement;
  readonly center: GeoPosition;
  /** Each step halves the width that is shown. 14 fits a part of a town. */
  readonly zoom: number;
  /** False lets the page scroll under a finger on the map. */
  readonly isDraggable: boolean;
  /** The user has tapped on the map. A tap on a dot reports the place of the dot. */
  readonly onTap: (position: GeoPosition) => void;
  /** The map cannot be loaded, and its place stays empty. */
  readonly onFailure: (error: unknown) => void;
}

/** A map in the page. Its methods can be called before the library is loaded. */
export interface MapView {
  /** Draws these marks in place of all others. */
  draw(marks: readonly MapMark[]): void;
  /** Jumps to a place. Without a zoom, the present one stays. */
  centerOn(position: GeoPosition, zoom?: number): void;
  /** Slides to a place. */
  panTo(position: GeoPosition): void;
  /** Shows all these places at once, no closer than asked; without any the map stays as it is. */
  fitTo(positions: readonly GeoPosition[], closestZoom?: number): void;
  destroy(): void;
}
