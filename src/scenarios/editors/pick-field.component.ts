import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  type Signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ChoiceFieldComponent } from '@hb/controls';
import { ScenarioActions } from '@hb/scenarios/data';
import { GeofenceCreateComponent, GeofenceListComponent } from '@hb/users';
import type { Geofence } from '@hb/users/data';
import { type PickOption, PickPageComponent } from './pick-page.component';
import type { PickRow } from './task-editors';

/** For so long the list of numbers stays after a tap, to show the new choice. In ms. */
const MARK_TIME = 250;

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
  /** The options as a signal: they follow the home, also while another page covers this field. */
  readonly options = input.required<Signal<readonly PickOption[]>>();
  readonly value = input.required<unknown>();
  /** What the translation keys of the editor begin with. */
  readonly texts = input.required<string>();
  /** The stack onto which the page with the list is pushed. */
  readonly stack = input<NavigationComponent>();
  readonly valueChange = output<unknown>();

  protected readonly label = computed(() => `${this.texts()}.${this.pick().label}`);
  protected readonly chosen = computed(() =>
    this.options()().find(({ value }) => value === this.value()),
  );

  protected open(): void {
    if (this.pick().kind === 'PLACE') return this.openPlaces();
    this.scenarioActions.setTaskCreationNavigationTitles(this.label(), '');
    const inputs = {
      options: this.options(),
      value: this.value(),
      rest: this.pick().kind === 'NUMBER' ? MARK_TIME : 0,
      onPicked: (value: unknown) => this.valueChange.emit(value),
    };
    void this.stack()?.pushComponent(PickPageComponent, inputs, true);
  }

  /** The list of places leads on to a page for a new one. */
  private openPlaces(): void {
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
