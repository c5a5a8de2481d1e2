/*
 * Puts the map of all geofences above their list and opens a modal for the one to edit or create.
 * The map gets no `uids`, so it shows all of them, and it can't be dragged. The list gets no
 * callbacks, so its clicks arrive through its outputs.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { ModalService } from '@hb/base-ui/overlays';
import { outletInputs, OutletModalComponent } from '@hb/controls';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { GeofenceCreateComponent } from './geofence-create.component';
import { GeofenceListComponent } from './geofence-list.component';
import { GeofenceMapComponent } from './geofence-map.component';

/** The page of all geofences. */
@Component({
  selector: 'hb-geofence-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [GeofenceListComponent, GeofenceMapComponent],
  template: `
    <hb-geofence-map [isMapDraggable]="false" />
    <hb-geofence-list
      (onCreateGeofenceClicked)="openGeofence()"
      (listItemClicked)="openGeofence($event.uid)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }

    hb-geofence-list {
      flex: 1;
    }
  `,
})
export class GeofenceOverviewComponent extends StatusNavigationComponent {
  private readonly modalService = inject(ModalService);

  override readonly title = translate('GEOLOCATIONS.OVERVIEW.MANAGE_LOCATIONS');
  override readonly defaultSubTitle = translate('GEOLOCATIONS.OVERVIEW.OVERVIEW');

  /** Without a uid, for a new one. */
  protected openGeofence(geofenceUID?: string): void {
    // One component serves both cases: a row passes its uid, for example 'home', while the button
    // leaves `geofenceUID` undefined. The page stays as it is, and changes reach its map and list
    // through the store.
    this.modalService.create(
      OutletModalComponent,
      outletInputs(GeofenceCreateComponent, { geofenceUID }, { hasNavigation: true }),
    );
  }
}
