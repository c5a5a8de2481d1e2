import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  OnDestroy,
  OnInit,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { type GeoPosition, type MapMark, Maps, type MapView } from '@hb/platform';

/**
 * A road map in the app's colours, as high as the page makes it. It always shows the current
 * `marks`. Its position belongs to the user: the page changes it only by calls.
 */
@Component({
  selector: 'hbb-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The library draws its elements itself.
  encapsulation: ViewEncapsulation.None,
  template: `<div #container class="hbb-map__container"></div>`,
  styleUrl: './map.component.scss',
  host: { class: 'hbb-map' },
})
export class MapComponent implements OnInit, OnDestroy {
  private readonly maps = inject(Maps);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  /** Where the map opens. */
  readonly center = input.required<GeoPosition>();
  readonly zoom = input(14);
  readonly isDraggable = input(true);
  readonly marks = input<readonly MapMark[]>([]);
  readonly tapped = output<GeoPosition>();

  private view!: MapView;

  constructor() {
    effect(() => this.view.draw(this.marks()));
  }

  ngOnInit(): void {
    this.view = this.maps.show({
      container: this.container().nativeElement,
      center: this.center(),
      zoom: this.zoom(),
      isDraggable: this.isDraggable(),
      onTap: (position) => this.tapped.emit(position),
      onFailure: (error) =>
        Logger.log(LogLevel.ERROR, 'MapComponent', 'Could not load the map:', error),
    });
  }

  /** Jumps to a place. Without a zoom, the present one stays. */
  centerOn(position: GeoPosition, zoom?: number): void {
    this.view.centerOn(position, zoom);
  }

  /** Slides to a place. */
  panTo(position: GeoPosition): void {
    this.view.panTo(position);
  }

  /** Shows all these places at once, no closer than asked; without any the map stays as it is. */
  fitTo(positions: readonly GeoPosition[], closestZoom?: number): void {
    this.view.fitTo(positions, closestZoom);
  }

  ngOnDestroy(): void {
    this.view.destroy();
  }
}
