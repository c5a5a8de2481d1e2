/*
 * Shows the geofences from the store as rows, with a button below them for a new one. The store's
 * map becomes an array, which the template draws with one row per uid. A load error takes the
 * place of the rows while there are none, and its retry asks for the geofences again. Clicks leave
 * the component through outputs or callbacks, so whoever holds it decides what opens.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  signal,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { NavigationItem } from '@hb/base-ui/navigation';
import { ButtonComponent, ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import {
  ColumnComponent,
  LoadStateComponent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { LoadStatus, StoreService } from '@hb/core/store';
import { describeGeofence, type Geofence, GeofenceActions, selectGeofences } from '@hb/users/data';

/**
 * The geofences of the home, and a button for another one. Part of a page, or a page of its own, which
 * then gets callbacks.
 */
@Component({
  selector: 'hb-geofence-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ColumnComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    LoadStateComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <hb-column>
      @if (geofences().length) {
        <hbc-list-view isCard>
          @for (geofence of geofences(); track geofence.uid) {
            <hbc-list-view-content-item
              [itemText]="describe(geofence)"
              [showSeparator]="!$last"
              (onClick)="editGeofence(geofence)"
            >
              <hbb-svg-icon class="front-content" id="location-pin" [size]="32" />
            </hbc-list-view-content-item>
          }
        </hbc-list-view>
      } @else if (requestError(); as key) {
        <hb-load-state
          hasFailed
          [isLoading]="isLoading()"
          [textKey]="key"
          (retried)="geofenceActions.getGeofences()"
        />
      }
      <hbc-button
        shape="hbc-button--large"
        theme="hbc-button--outline-primary"
        [label]="'GEOLOCATIONS.OVERVIEW.ADD_LOCATION' | translate"
        (buttonClicked)="createGeofence()"
      />
    </hb-column>
  `,
})
export class GeofenceListComponent extends StatusNavigationComponent {
  override readonly backIgnoresModals = signal(true);

  protected readonly geofenceActions = inject(GeofenceActions);
  private readonly store = inject(StoreService);

  /**
   * Plain fields instead of inputs, both optional. Whoever creates the page sets them on the
   * instance.
   */
  onGeofenceSelected?: (geofence: Geofence) => void;
  onCreateGeofence?: () => void;
  readonly onCreateGeofenceClicked = output<void>();
  readonly listItemClicked = output<Geofence>();

  override readonly title = translate('GEOLOCATIONS.OVERVIEW.LOCATION');
  /**
   * Computed, so that the bar follows each signal it reads, such as a title in another language.
   */
  override readonly navigationItem = computed((): NavigationItem => ({
    showApplicationBar: false,
    title: this.title(),
    subTitle: this.subTitle(),
    topBarItemsLeft: this.topBarItemsLeft(),
  }));

  private readonly map = this.store.signal((state) => selectGeofences(state).map);
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly describe = describeGeofence;
  /**
   * A Map keeps the order in which its keys were first set, and the rows take that order.
   */
  protected readonly geofences = computed(() => [...this.map().values()]);
  protected readonly isLoading = this.store.signal(
    (state) => selectGeofences(state).status === LoadStatus.Loading,
  );
  /**
   * Doubles as the translation key of the message. With geofences in the store the template
   * doesn't get to it, so a failed request leaves the known rows in place.
   */
  protected readonly requestError = this.store.signal(
    (state) => selectGeofences(state).requestError,
  );

  /**
   * Takes one way only: with a callback set, the output stays silent.
   */
  protected editGeofence(geofence: Geofence): void {
    if (this.onGeofenceSelected) this.onGeofenceSelected(geofence);
    else this.listItemClicked.emit(geofence);
  }

  /**
   * Unlike a click on a row, this serves both ways: first the output, then the callback if there
   * is one.
   */
  protected createGeofence(): void {
    this.onCreateGeofenceClicked.emit();
    this.onCreateGeofence?.();
  }
}
