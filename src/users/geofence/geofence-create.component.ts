import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ModalViewBase } from '@hb/base-ui/overlays';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { AlertService, InputComponent, SliderComponent } from '@hb/controls';
import {
  closeWithRecord,
  StatusNavigationComponent,
  StepButtonComponent,
  StepPageComponent,
} from '@hb/core/navigation';
import { ErrorToastService } from '@hb/core/toasts';
import { ScenarioUsageService } from '@hb/scenarios/data';
import { describeGeofence, GeofenceActions } from '@hb/users/data';
import { PositionAddressComponent } from '../position-picker/position-address.component';
import { PositionPickerComponent } from '../position-picker/position-picker.component';
import { GeofenceEditor } from './geofence-editor';

/** Where users put a new geofence on the map, or change one and delete it. */
@Component({
  selector: 'hb-geofence-create',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    InputComponent,
    PositionAddressComponent,
    PositionPickerComponent,
    SliderComponent,
    StepButtonComponent,
    StepPageComponent,
    TranslatePipe,
  ],
  templateUrl: './geofence-create.component.html',
  styleUrl: './geofence-create.component.scss',
})
export class GeofenceCreateComponent extends StatusNavigationComponent {
  private readonly alertService = inject(AlertService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly geofenceActions = inject(GeofenceActions);
  private readonly scenarioUsageService = inject(ScenarioUsageService);

  /** Without it, the page makes a new one. */
  readonly geofenceUID = input('');
  /** Closes with the page. Without it, the page leads back to the one below. */
  readonly parentModal = input<ModalViewBase | null>(null);

  protected readonly describe = describeGeofence;
  protected readonly editor = new GeofenceEditor(this.geofenceUID);
  protected readonly isValid = computed(
    () => this.editor.label() !== '' && this.editor.position() !== null,
  );
  protected readonly geofenceRequestPending = signal(false);

  override readonly title = computed(() =>
    this.geofenceUID() ? this.editor.label() : this.text('GEOLOCATIONS.OVERVIEW.ADD_LOCATION'),
  );
  override readonly defaultSubTitle = computed(() =>
    this.text(
      this.geofenceUID()
        ? 'GEOLOCATIONS.EDIT_LOCATION.EDIT_LOCATION'
        : 'GEOLOCATIONS.OVERVIEW.OVERVIEW',
    ),
  );
  override readonly backIgnoresModals = signal(true);

  constructor() {
    super();
    closeWithRecord(this, () => !this.geofenceUID() || this.editor.isStored());
  }

  override navigateBack(): void {
    this.closePage();
  }

  override closePage(): void {
    const modal = this.parentModal();
    if (modal) modal.close();
    else super.closePage();
  }

  protected async createGeofence(): Promise<void> {
    const { label, position, radius } = this.editor;
    if (!position()) return;
    const geofence = { ...position()!, radius: radius(), label: label() };
    await this.run('CREATE', 'error creating geofence: ', async () => {
      await this.geofenceActions.createGeofence(geofence);
      return true;
    });
  }

  protected async deleteGeofence(): Promise<void> {
    const uid = this.geofenceUID();
    await this.run('DELETE', 'error deleting geofence: ', async () => {
      const isInUse = await this.scenarioUsageService.isGeofenceInUse(uid);
      if (isInUse) this.showGeofenceCannotBeDeleted();
      else this.geofenceActions.removeGeofence(uid);
      return !isInUse;
    });
  }

  /** Closes the page when the request answers true. */
  private async run(
    name: 'CREATE' | 'DELETE',
    errorText: string,
    request: () => Promise<boolean>,
  ): Promise<void> {
    const refusal = `GEOLOCATIONS.ERROR_TOAST.${name}`;
    // What fails here before a deletion is the look at the scenarios, so nothing was deleted.
    const texts = name === 'DELETE' ? { refusal, silence: refusal } : { refusal };
    this.geofenceRequestPending.set(true);
    try {
      if (await request()) this.closePage();
      this.errorToastService.withdrawFailure(texts);
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'GeofenceCreateComponent', errorText, error);
      this.errorToastService.showFailure(error, texts);
    }
    this.geofenceRequestPending.set(false);
  }

  private showGeofenceCannotBeDeleted(): void {
    void this.alertService.ask({
      title: 'GEOLOCATIONS.NO-SCENARIO-MODAL.HEADING',
      message: 'GEOLOCATIONS.NO-SCENARIO-MODAL.TEXT',
      confirm: 'GEOLOCATIONS.NO-SCENARIO-MODAL.CLOSE',
    });
  }
}
