/*
 * Shows a map with marks, and loads Leaflet only when a map is created. The constructor starts the
 * loading and keeps its promise. The methods queue their steps on it through `change`, so they can
 * be called at once and still take effect in order. After `destroy`, further calls do nothing.
 */
import type * as Leaflet from 'leaflet';
import type { GeoPosition } from '../geo-position';
import { loadCode } from '../load-code';
import type { MapMark, MapOptions, MapView } from './map-view';

interface Tiles {
  readonly tileUrl: string;
  readonly tileAttribution: string;
}

interface LoadedMap {
  readonly leaflet: typeof Leaflet;
  readonly map: Leaflet.Map;
  readonly marks: Leaflet.LayerGroup;
}

/** The closest zoom when several places have to fit, however near they are. */
const CLOSEST_FIT = 16;
const PIN = `
  <svg viewBox="0 0 24 32">
    <path d="M12 32S0 20 0 12a12 12 0 1 1 24 0c0 8-12 20-12 20m0-15.5a4.5 4.5 0 1 0 0-9 4.5 4.5 0 0 0 0 9" />
  </svg>`;

/** A map by Leaflet. Its marks get their colours from the styles of the component around it. */
export class LeafletMap implements MapView {
  private readonly loaded: Promise<LoadedMap>;
  /**
   * Leaflet remembers the size of its container and has to be told when it changes.
   */
  private readonly resized = new ResizeObserver(() =>
    this.change(({ map }) => map.invalidateSize({ animate: false })),
  );
  private isDestroyed = false;

  constructor(
    private readonly options: MapOptions,
    tiles: Tiles,
  ) {
    this.loaded = this.load(tiles);
    // Reports the failure once. The waiting steps ignore it on their own.
    this.loaded.catch(options.onFailure);
    this.resized.observe(options.container);
  }

  draw(marks: readonly MapMark[]): void {
    this.change((loaded) => {
      loaded.marks.clearLayers();
      for (const mark of marks) loaded.marks.addLayer(this.createLayer(mark, loaded.leaflet));
    });
  }

  centerOn(position: GeoPosition, zoom?: number): void {
    // The zoom is read when the step runs, so it includes what earlier steps have changed.
    this.change(({ map }) => map.setView(position, zoom ?? map.getZoom(), { animate: false }));
  }

  panTo(position: GeoPosition): void {
    this.change(({ map }) => map.panTo(position));
  }

  fitTo(positions: readonly GeoPosition[], maxZoom = CLOSEST_FIT): void {
    // Leaflet throws when it has to fit bounds without a point.
    if (!positions.length) return;
    this.change(({ leaflet, map }) => {
      const bounds = leaflet.latLngBounds(positions.map(({ lat, lng }) => [lat, lng]));
      // The padding is as large as a pin is high, so a pin at the upper edge is seen whole.
      map.fitBounds(bounds, { animate: false, maxZoom, padding: [32, 32] });
    });
  }

  destroy(): void {
    this.resized.disconnect();
    // Has to be queued before the flag is set, or `change` would drop it. A map that is still
    // loading is created first and then removed.
    this.change(({ map }) => map.remove());
    this.isDestroyed = true;
  }

  private async load({ tileUrl, tileAttribution }: Tiles): Promise<LoadedMap> {
    const leaflet = await loadCode(() => import('leaflet/dist/leaflet-src.esm.js'));
    const { center, container, isDraggable, onTap, zoom } = this.options;
    const map = leaflet.map(container, {
      center,
      zoom,
      dragging: isDraggable,
      doubleClickZoom: false,
      zoomControl: false,
    });
    map.attributionControl.setPrefix(false);
    // Leaflet counts on beyond the date line: `wrap` turns a longitude of 190 into -170.
    map.on('click', ({ latlng }) => onTap(toPosition(latlng.wrap())));
    leaflet.tileLayer(tileUrl, { attribution: tileAttribution, maxZoom: 19 }).addTo(map);
    return { leaflet, map, marks: leaflet.layerGroup().addTo(map) };
  }

  /** Runs the steps in the order of the calls, as soon as the map is loaded. */
  private change(step: (loaded: LoadedMap) => void): void {
    // The flag counts at the time of the call: steps queued before `destroy` still run, ahead of
    // the removal.
    if (!this.isDestroyed) this.loaded.then(step, () => undefined);
  }

  private createLayer(mark: MapMark, leaflet: typeof Leaflet): Leaflet.Layer {
    const { kind, position } = mark;
    const className = `hbb-map__${kind}`;
    if (kind === 'circle') {
      // The radius is in metres, so the circle grows with the zoom. Taps go through it to the map.
      return leaflet.circle(position, { className, interactive: false, radius: mark.radius });
    }
    const isPin = kind === 'pin';
    // The anchor puts the tip of the pin, at the middle of its lower edge, on the position.
    // Without one, Leaflet centers the icon.
    const icon = leaflet.divIcon({
      className,
      html: isPin ? PIN : '',
      iconSize: isPin ? [24, 32] : [20, 20],
      iconAnchor: isPin ? [12, 32] : undefined,
    });
    const marker = leaflet.marker(position, {
      icon,
      interactive: !isPin,
      keyboard: false,
      zIndexOffset: isPin ? 1000 : 0,
    });
    // Reports the place of the mark, not that of the finger. Pins are not interactive, so a tap on
    // one counts as a tap on the map.
    return marker.on('click', () => this.options.onTap(position));
  }
}

function toPosition({ lat, lng }: Leaflet.LatLng): GeoPosition {
  return { lat, lng };
}
