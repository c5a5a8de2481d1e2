/*
 * Replaces maps and address searches in specs, without loading anything. A spec sets the places
 * and the address beforehand, and afterwards finds each view in the list of those shown. A view
 * keeps just its latest state, and changes it at once.
 */
import type { GeoPosition } from '../geo-position';
import type { GeoAddress } from './addresses';
import type { MapMark, MapOptions, MapView } from './map-view';
import { Maps } from './maps';

/** For specs: remembers what is shown, and knows the places and addresses that it is given. */
export class FakeMaps extends Maps {
  readonly shown: FakeMapView[] = [];
  readonly positions: Record<string, GeoPosition> = {};
  address: GeoAddress | null = null;

  show(options: MapOptions): MapView {
    const view = new FakeMapView(options);
    this.shown.push(view);
    return view;
  }

  async findPosition(address: string): Promise<GeoPosition | null> {
    // The text has to match the key exactly.
    return this.positions[address] ?? null;
  }

  async findAddress(_position: GeoPosition): Promise<GeoAddress | null> {
    return this.address;
  }
}

export class FakeMapView implements MapView {
  marks: readonly MapMark[] = [];
  center: GeoPosition;
  zoom: number;
  isDestroyed = false;

  constructor(readonly options: MapOptions) {
    // The parentheses are needed: a statement that starts with a brace would be read as a block.
    ({ center: this.center, zoom: this.zoom } = options);
  }

  /** Taps on the map. */
  tap(position: GeoPosition): void {
    this.options.onTap(position);
  }

  draw(marks: readonly MapMark[]): void {
    this.marks = marks;
  }

  /**
   * Without a zoom, the current one stays.
   */
  centerOn(position: GeoPosition, zoom = this.zoom): void {
    this.center = position;
    this.zoom = zoom;
  }

  panTo(position: GeoPosition): void {
    this.center = position;
  }

  /** Centers on the first position. */
  fitTo([first = this.center]: readonly GeoPosition[]): void {
    // An empty list leaves the center where it is. The zoom does not change in either case.
    this.center = first;
  }

  destroy(): void {
    this.isDestroyed = true;
  }
}
