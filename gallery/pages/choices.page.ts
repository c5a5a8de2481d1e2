/*
 * Puts the controls for choosing side by side in their off, on and disabled states. Values are set
 * once through constant inputs and no output is bound, so the page neither learns of a choice nor
 * reacts to it. Only the segmented control takes its items from the class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import {
  CheckboxComponent,
  FavoriteCheckboxComponent,
  RadiobuttonComponent,
  SegmentedControlComponent,
  ToggleComponent,
} from '@hb/controls';
import { StateComponent } from '../state.component';

/**
 * Controls without a visible label get an aria-label, or they would have no name for a screen
 * reader. Two radio buttons are checked at the same time; the second has a groupName of its own,
 * since a radio group holds one choice. Rows align at the end, so controls of different height
 * share a lower edge.
 */
@Component({
  selector: 'hb-choices-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CheckboxComponent,
    FavoriteCheckboxComponent,
    RadiobuttonComponent,
    SegmentedControlComponent,
    StateComponent,
    ToggleComponent,
  ],
  template: `
    <hb-gallery-state label="Checkbox: off, on, disabled">
      <div class="row">
        <hbc-checkbox aria-label="Flur" />
        <hbc-checkbox aria-label="Küche" [checked]="true" />
        <hbc-checkbox aria-label="Bad" [disabled]="true" />
        <hbc-checkbox aria-label="Büro" [disabled]="true" [checked]="true" />
      </div>
    </hb-gallery-state>
    <hb-gallery-state label="Favourite checkbox">
      <div class="row">
        <hbc-favorite-checkbox aria-label="Flur" />
        <hbc-favorite-checkbox aria-label="Küche" [checked]="true" />
      </div>
    </hb-gallery-state>
    <hb-gallery-state label="Toggle">
      <div class="row">
        <hbc-toggle aria-label="Push" labelActive="An" labelInactive="Aus" />
        <hbc-toggle aria-label="Push" labelActive="An" labelInactive="Aus" [toggleStatus]="true" />
      </div>
      <div class="row">
        <hbc-toggle aria-label="Push" [isDisabled]="true" />
        <hbc-toggle aria-label="Push" [isDisabled]="true" [toggleStatus]="true" />
      </div>
    </hb-gallery-state>
    <hb-gallery-state label="Radio button">
      <div class="row">
        <hbc-radiobutton label="Unter" />
        <hbc-radiobutton label="Über" [checked]="true" />
        <hbc-radiobutton aria-label="Nie" [disabled]="true" />
        <hbc-radiobutton aria-label="Immer" groupName="other" [disabled]="true" [checked]="true" />
      </div>
    </hb-gallery-state>
    <hb-gallery-state label="Segmented control">
      <hbc-segmented-control [items]="periods" />
    </hb-gallery-state>
  `,
  styles: `
    .row {
      display: flex;
      align-items: end;
      gap: 24px;
    }

    .row + .row {
      margin-top: 16px;
    }
  `,
})
export class ChoicesPage {
  /**
   * The flags are optional: 'Woche' is the one marked as selected and 'Jahr' the one marked as
   * disabled, while the others leave both out. Mark at most one as selected, as the periods
   * exclude each other.
   */
  protected readonly periods = [
    { itemText: 'Tag' },
    { itemText: 'Woche', selected: true },
    { itemText: 'Monat' },
    { itemText: 'Jahr', disabled: true },
  ];
}
