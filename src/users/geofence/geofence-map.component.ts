/*
 * Draws geofences as circles and pins and the user as a dot, and moves the view to fit them.
 * Geofences come from the store, narrowed by `uids`; the user's position comes from the device
 * once the permission is there. Both feed the marks as well as an effect that moves the map after
 * rendering. On Android, the permission is checked at the start and at each resume; the answer
 * goes through the store and comes back here as a signal, which hides the button and starts the
 * search for the user.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, merge, startWith, Subject, switchMap } from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { MapComponent } from '@hb/base-ui/map';
import { ButtonComponent } from '@hb/controls';
import { EventListenerService } from '@hb/core/startup';
import { defaultGatewayLocation, StoreService } from '@hb/core/store';
import { DevicePosition, isAndroid, type MapMark } from '@hb/platform';
import { selectGeofences } from '@hb/users/data';
import { zoomFor } from '../circle-zoom';
import { injectHomePosition } from '../home-position';
import { RequestLocationPermissionService } from '../location-permission/request-location-permission.service';

const NEAR_ZOOM = 13;
const WIDE_ZOOM = 11;

/** The geofences of the home on a map, and where the user is. */
@Component({
  selector: 'hb-geofence-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, MapComponent, SvgIconComponent, TranslatePipe],
  template: `
    <hbb-map
      [center]="homePosition() ?? defaultPosition"
      [zoom]="12"
      [isDraggable]="isMapDraggable()"
      [marks]="marks()"
    />
    @if (!locationPermissionGranted()) {
      <hbc-button
        shape="hbc-button--medium"
        theme="hbc-button--filled-primary"
        [label]="'GEOLOCATIONS.LOCATION_ACCESS' | translate"
        (buttonClicked)="requestLocationPermission()"
      />
    }
    @if (goToCurrentPosition()) {
      <hbc-button
        class="geofence-map__current"
        shape="hbc-button--circled-medium"
        theme="hbc-button--filled-primary"
        [aria-label]="'POSITION_PICKER.CURRENT' | translate"
        (buttonClicked)="locate$.next()"
      >
        <hbb-svg-icon id="location-current" [size]="32" />
      </hbc-button>
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      height: min(300px, 38dvh); /* The places and the button below it come into view, too. */
    }

    hbb-map {
      height: 100%;
    }

    hbc-button {
      position: absolute;
      inset: 16px 16px auto;
      max-width: 320px;
      margin-inline: auto;
    }

    .geofence-map__current {
      inset: auto 16px 32px auto;
    }
  `,
})
export class GeofenceMapComponent {
  private readonly devicePosition = inject(DevicePosition);
  private readonly permissionService = inject(RequestLocationPermissionService);
  private readonly store = inject(StoreService);
  /**
   * Throws when read before the view exists, which is why the map is moved in an effect that runs
   * after rendering.
   */
  private readonly map = viewChild.required(MapComponent);

  readonly isMapDraggable = input(true);
  /** The uids of the geofences to show. Without any, the map shows all. */
  readonly uids = input<readonly string[]>([]);
  /** Looks at the user, and has a button that leads back there. */
  readonly goToCurrentPosition = input(false);

  protected readonly homePosition = injectHomePosition();
  protected readonly defaultPosition = defaultGatewayLocation;
  private readonly allGeofences = this.store.signal((state) => selectGeofences(state).map);
  /**
   * Keeps the order of the store, not that of `uids`. Uids that match nothing give an empty list,
   * and the view then goes to the user as if there were no geofences.
   */
  private readonly geofences = computed(() => {
    const uids = this.uids();
    const geofences = [...this.allGeofences().values()];
    return uids.length ? geofences.filter(({ uid }) => uids.includes(uid)) : geofences;
  });

  /** Only an Android phone is asked by the app. */
  protected readonly locationPermissionGranted = this.store.signal(
    (state) => !isAndroid() || selectGeofences(state).locationPermissionGiven,
  );
  /**
   * Each press of the button for the current position asks the device again.
   */
  protected readonly locate$ = new Subject<void>();
  /**
   * `toObservable` also emits the first value, so a permission that is already there starts a
   * search without a click. The filter drops presses and changes while it is missing. `switchMap`
   * lets a new search replace one that is still running. The value is undefined until the first
   * answer.
   */
  private readonly userPosition = toSignal(
    merge(toObservable(this.locationPermissionGranted), this.locate$).pipe(
      filter(() => this.locationPermissionGranted()),
      switchMap(() => this.devicePosition.find()),
    ),
    // The map may have been moved away from the same place.
    { equal: () => false },
  );

  /**
   * Two geofences and a known user give five marks: two circles, the dot, two pins. A geofence has
   * `lat` and `lng` itself, so it serves as the position.
   */
  protected readonly marks = computed((): MapMark[] => {
    const geofences = this.geofences();
    const userPosition = this.userPosition();
    return [
      ...geofences.map(
        (position) => ({ kind: 'circle', position, radius: position.radius }) as const,
      ),
      ...(userPosition ? [{ kind: 'dot', position: userPosition } as const] : []),
      ...geofences.map((position) => ({ kind: 'pin', position }) as const),
    ];
  });

  constructor() {
    if (isAndroid()) {
      // `startWith` brings the first check at once instead of at the next resume. Later checks
      // notice a permission that was changed in the phone's settings while the app was in the
      // background.
      inject(EventListenerService)
        .onResume()
        .pipe(startWith(null), takeUntilDestroyed())
        .subscribe(() => this.permissionService.locationPermissionAlreadyGranted());
    }
    // Runs again whenever a signal that `showAll` has read changes, so the view follows new
    // geofences and each new answer of the device.
    afterRenderEffect(() => this.showAll());
  }

  protected requestLocationPermission(): void {
    // The answer needs no handling here, as the service puts it into the store. The subscription
    // is still needed, since the service's `tap` doesn't run without one. False means that this is
    // not the first login, so a refusal ends the screen without the page about it.
    this.permissionService.showLocationRequestScreen(false).subscribe();
  }

  /** Brings all geofences into view, or the user where that is asked for or there are none. */
  private showAll(): void {
    // Both are read ahead of the branches, so the effect depends on both whichever branch it
    // takes.
    const geofences = this.geofences();
    const userPosition = this.userPosition();
    if (this.goToCurrentPosition() || !geofences.length) {
      // Until the user is found, the map stays at its `center`: the home, or the default position.
      if (userPosition) this.map().centerOn(userPosition);
    } else if (geofences.length === 1) {
      const [only] = geofences;
      // The radius of a single geofence decides the zoom. Several are fitted by their positions
      // instead.
      this.map().centerOn(only, zoomFor(only.radius, NEAR_ZOOM, WIDE_ZOOM));
    } else this.map().fitTo(geofences, NEAR_ZOOM);
  }
}
