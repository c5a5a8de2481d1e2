import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  model,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { from, of, startWith, switchMap } from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { MapComponent } from '@hb/base-ui/map';
import { ButtonComponent, SearchComponent } from '@hb/controls';
import { defaultGatewayLocation } from '@hb/core/store';
import { DevicePosition, type GeoPosition, type MapMark, Maps } from '@hb/platform';
import { zoomFor } from '../circle-zoom';
import { injectHomePosition } from '../home-position';

const NEAR_ZOOM = 14;
/** The largest circle fits on a phone, and the smallest one is wider than the pin. */
const WIDE_ZOOM = 12;

/**
 * A map on which the user picks a place: with a tap, by its address, or as where they are. Without a
 * place it begins with the last one. It opens at the home.
 */
@Component({
  selector: 'hb-position-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, MapComponent, SearchComponent, SvgIconComponent, TranslatePipe],
  template: `
    <hbb-map
      [center]="position() ?? homePosition() ?? defaultPosition"
      [zoom]="zoom()"
      [marks]="marks()"
      (tapped)="pickPosition($event)"
    />
    <hbc-search
      [placeholder]="'POSITION_PICKER.SEARCH' | translate"
      [autocomplete]="false"
      [text]="searchText()"
      (textChange)="typeAddress($event)"
      (onSearch)="searchPosition($event)"
      (keydown.enter)="searchPosition(searchText())"
    />
    @if (notice(); as key) {
      <p class="hb-position-picker__notice" role="alert">{{ key | translate }}</p>
    }
    <hbc-button
      class="hb-position-picker__current"
      shape="hbc-button--circled-medium"
      theme="hbc-button--filled-primary"
      [aria-label]="'POSITION_PICKER.CURRENT' | translate"
      (buttonClicked)="pickCurrentPosition()"
    >
      <hbb-svg-icon
        id="location-current"
        [class.hb-position-picker__locating]="isLocating()"
        [size]="32"
      />
    </hbc-button>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }

    hbb-map {
      height: 100%;
    }

    hbc-search,
    .hb-position-picker__notice {
      position: absolute;
      inset: 16px 16px auto;
      max-width: 452px;
      margin-inline: auto;
    }

    .hb-position-picker__notice {
      top: 64px;
      padding: 12px 16px;
      border-radius: 12px;
      background: var(--surface-color);
      color: var(--font-color-error);
    }

    .hb-position-picker__current {
      position: absolute;
      right: 16px;
      bottom: 32px;
    }

    .hb-position-picker__locating {
      animation: fade 600ms infinite alternate;
    }

    @keyframes fade {
      to {
        opacity: 0.2;
      }
    }
  `,
})
export class PositionPickerComponent implements OnInit {
  private readonly devicePosition = inject(DevicePosition);
  private readonly maps = inject(Maps);
  private readonly map = viewChild.required(MapComponent);

  readonly position = model<GeoPosition | null>(null);
  /** The radius of the circle around the place, in metres. */
  readonly radius = input(400);

  /** The address of the place. Null when it has none, undefined while nothing is known. */
  readonly address = toSignal(
    toObservable(this.position).pipe(
      switchMap((position) =>
        position ? from(this.maps.findAddress(position)).pipe(startWith(undefined)) : of(undefined),
      ),
    ),
  );

  protected readonly homePosition = injectHomePosition();
  protected readonly defaultPosition = defaultGatewayLocation;
  protected readonly zoom = computed(() => zoomFor(this.radius(), NEAR_ZOOM, WIDE_ZOOM));
  private readonly userPosition = signal<GeoPosition | null>(null);
  protected readonly marks = computed(() => {
    const position = this.position();
    const userPosition = this.userPosition();
    return [
      position && { kind: 'circle', position, radius: this.radius() },
      userPosition && { kind: 'dot', position: userPosition },
      position && { kind: 'pin', position },
    ].filter((mark): mark is MapMark => mark !== null);
  });

  /** Null until the user writes. Another place brings its address. */
  protected readonly typedText = linkedSignal<unknown, string | null>({
    source: this.position,
    computation: () => null,
  });
  protected readonly searchText = computed(
    () => this.typedText() ?? this.address()?.formattedAddress ?? '',
  );

  /** Whether the phone is looking for its position, which may take some seconds. */
  protected readonly isLocating = signal(false);
  /** The key of what could not be found. */
  protected readonly notice = signal('');

  /** What the user has asked for. Only the latest wish counts, however long an earlier one takes. */
  private wishes = 0;
  private pickedPosition?: GeoPosition;
  private shownZoom = NEAR_ZOOM;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.wishes = Infinity));
    // The map is there only once it is drawn.
    afterRenderEffect(() => {
      const position = this.position();
      const zoom = this.zoom();
      if (!position || (position === this.pickedPosition && zoom === this.shownZoom)) return;
      this.shownZoom = zoom;
      this.map().centerOn(position, zoom);
    });
  }

  async ngOnInit(): Promise<void> {
    const userPosition = await this.devicePosition.find();
    this.userPosition.set(userPosition);
    if (userPosition && !this.position() && !this.wishes) this.position.set(userPosition);
  }

  protected pickPosition(position: GeoPosition): void {
    this.wishes++;
    this.notice.set('');
    this.pickedPosition = position;
    this.position.set(position);
    this.map().panTo(position);
  }

  protected typeAddress(text: string): void {
    this.typedText.set(text);
    this.notice.set('');
  }

  protected async searchPosition(address: string): Promise<void> {
    if (!address.trim()) return;
    const position = await this.waitFor(this.maps.findPosition(address));
    if (position) this.pickPosition(position);
    else if (position === null) this.notice.set('POSITION_PICKER.NO_ADDRESS');
  }

  protected async pickCurrentPosition(): Promise<void> {
    this.isLocating.set(true);
    const position = await this.waitFor(this.devicePosition.find());
    this.isLocating.set(false);
    if (position) {
      this.userPosition.set(position);
      this.position.set({ ...position });
    } else if (position === null) this.notice.set('POSITION_PICKER.NO_POSITION');
  }

  /** Undefined when the user has gone on to something else meanwhile. */
  private async waitFor(
    wish: Promise<GeoPosition | null>,
  ): Promise<GeoPosition | null | undefined> {
    const number = ++this.wishes;
    this.notice.set('');
    const position = await wish;
    return number === this.wishes ? position : undefined;
  }
}
