import { inject, Injectable, InjectionToken } from '@angular/core';
import type { GeoPosition } from '../geo-position';
import { type GeoAddress, readAddress, readPosition } from './addresses';
import { LeafletMap } from './leaflet-map';
import type { MapOptions, MapView } from './map-view';

/** Where maps and addresses come from. */
export interface MapSettings {
  /** Holds the placeholders {z}, {x} and {y}. */
  readonly tileUrl: string;
  /** The sources that the map has to name. The text may hold links. */
  readonly tileAttribution: string;
  /** Both addresses belong to services that answer as Nominatim does, with JSON. */
  readonly searchUrl: string;
  readonly addressUrl: string;
}

export const MAP_SETTINGS = new InjectionToken<MapSettings>('map settings');

const LONGEST_WAIT = 10_000;

/** Shows maps, and finds places and their addresses. The library behind it comes with the first map. */
@Injectable({ providedIn: 'root', useFactory: () => new BrowserMaps() })
export abstract class Maps {
  abstract show(options: MapOptions): MapView;

  /** Finds the place of an address. Null when there is none, or the service does not answer. */
  abstract findPosition(address: string): Promise<GeoPosition | null>;

  /** Finds the address of a place. Null when there is none, or the service does not answer. */
  abstract findAddress(position: GeoPosition): Promise<GeoAddress | null>;
}

export class BrowserMaps extends Maps {
  private readonly settings = inject(MAP_SETTINGS);

  show(options: MapOptions): MapView {
    return new LeafletMap(options, this.settings);
  }

  async findPosition(address: string): Promise<GeoPosition | null> {
    return readPosition(await this.ask(this.settings.searchUrl, { q: address, limit: '1' }));
  }

  async findAddress({ lat, lng }: GeoPosition): Promise<GeoAddress | null> {
    return readAddress(await this.ask(this.settings.addressUrl, { lat: `${lat}`, lon: `${lng}` }));
  }

  private async ask(url: string, query: Record<string, string>): Promise<unknown> {
    const address = `${url}?${new URLSearchParams({ format: 'jsonv2', ...query })}`;
    try {
      const reply = await fetch(address, { signal: AbortSignal.timeout(LONGEST_WAIT) });
      return reply.ok ? await reply.json() : null;
    } catch {
      return null; // No network, no answer in time, or one that is no JSON.
    }
  }
}
