/*
 * Shows the number field with a reset icon, and then empty, marked as wrong and disabled. Only the
 * first one is live: its value comes from a signal that its own change and reset events write to.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { InputNumberComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

/**
 * The value 500 is marked as wrong by the class passed in; no limit is set here that it would
 * break.
 */
@Component({
  selector: 'hb-input-number-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputNumberComponent, StateComponent],
  template: `
    <hb-gallery-state label="Digits only, with a reset icon">
      <hbc-input-number
        label="Minuten"
        placeholder="-"
        resetIcon="close"
        resetLabel="Zurücksetzen"
        restrict="0-9"
        [value]="minutes()"
        (valueChange)="minutes.set($event)"
        (valueReset)="minutes.set(5)"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Empty, wrong, disabled">
      <hbc-input-number label="Minuten" placeholder="-" value="" />
      <hbc-input-number label="Minuten" errorStyle="hbc-input-number--error" [value]="500" />
      <hbc-input-number label="Minuten" resetIcon="close" [value]="5" [isDisabled]="true" />
    </hb-gallery-state>
  `,
})
export class InputNumberPage {
  /**
   * Holds strings as well as numbers, as valueChange is stored as it comes.
   */
  protected readonly minutes = signal<number | string>(5);
}
