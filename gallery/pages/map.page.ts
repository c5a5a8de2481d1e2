/*
 * Shows two maps around the default gateway location: one whose marks follow a tap, and one zoomed
 * to 11 that can't be dragged and has no marks.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { MapComponent } from '@hb/base-ui/map';
import { defaultGatewayLocation } from '@hb/core/store';
import type { GeoPosition, MapMark } from '@hb/platform';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-map-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MapComponent, StateComponent],
  template: `
    <hb-gallery-state label="A tap moves the pin">
      <hbb-map [center]="home" [marks]="marks()" (tapped)="position.set($event)" />
    </hb-gallery-state>
    <hb-gallery-state label="From afar, fixed">
      <hbb-map [center]="home" [zoom]="11" [isDraggable]="false" />
    </hb-gallery-state>
  `,
  styles: `
    hbb-map {
      width: min(600px, 100%);
      height: 300px;
    }
  `,
})
export class MapPage {
  protected readonly home = defaultGatewayLocation;
  /**
   * A tap replaces this value and leaves home alone, so the map keeps its centre.
   */
  protected readonly position = signal<GeoPosition>(this.home);
  /**
   * The circle and the pin move together with the tapped position. The dot hangs on home instead
   * and stays put, 0.002 degrees north and 0.004 degrees west of it.
   */
  protected readonly marks = computed<MapMark[]>(() => [
    { kind: 'circle', position: this.position(), radius: 400 },
    { kind: 'dot', position: { lat: this.home.lat + 0.002, lng: this.home.lng - 0.004 } },
    { kind: 'pin', position: this.position() },
  ]);
}
