import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ChoiceFieldComponent } from '@hb/controls';
import { ScenarioActions } from '@hb/scenarios/data';
import { GeofenceCreateComponent, GeofenceListComponent } from '@hb/users';
import type { Geofence } from '@hb/users/data';
import { type PickOption, PickPageComponent } from './pick-page.component';
import type { PickRow } from './task-editors';

/** Shows what is chosen, and opens a page with all that there is. */
@Component({
  selector: 'hb-pick-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChoiceFieldComponent, TranslatePipe],
  template: `
    <hbc-choice-field
      [iconId]="pick().iconId"
      [label]="label() | translate"
      [value]="chosen()?.text ?? (texts() + '.' + pick().placeholder | translate)"
      (onClick)="open()"
    />
  `,
})
export class PickFieldComponent {
  private readonly scenarioActions = inject(ScenarioActions);

  readonly pick = input.required<PickRow>();
  readonly options = input.required<readonly PickOption[]>();
  readonly value = input.required<unknown>();
  /** What the translation keys of the editor begin with. */
  readonly texts = input.required<string>();
  /** Takes the page. */
  readonly stack = input<NavigationComponent>();
  readonly valueChange = output<unknown>();

  protected readonly label = computed(() => `${this.texts()}.${this.pick().label}`);
  protected readonly chosen = computed(() =>
    this.options().find(({ value }) => value === this.value()),
  );

  protected open(): void {
    if (this.pick().kind === 'PLACE') return this.openPlaces();
    this.scenarioActions.setTaskCreationNavigationTitles(this.label(), '');
    const inputs = {
      options: this.options().map((option) => ({ iconId: this.pick().iconId, ...option })),
      value: this.value(),
      onPicked: (value: unknown) => this.valueChange.emit(value),
    };
    void this.stack()?.pushComponent(PickPageComponent, inputs, true);
  }

  /** Who needs a new place makes it there. */
  private openPlaces(): void {
    this.scenarioActions.setTaskCreationNavigationTitles('GEOLOCATIONS.OVERVIEW.LOCATION', '');
    const inputs = {
      onGeofenceSelected: ({ uid }: Geofence) => {
        this.valueChange.emit(uid);
        void this.stack()?.popComponent(true);
      },
      onCreateGeofence: () => void this.stack()?.pushComponent(GeofenceCreateComponent, {}, true),
    };
    void this.stack()?.pushComponent(GeofenceListComponent, inputs, true);
  }
}
