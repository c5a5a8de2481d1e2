/*
 * Shows one switch for each entry of a fixed list, with the entry's label as the title of its
 * card.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SwitchComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-switch-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StateComponent, SwitchComponent],
  template: `
    @for (state of states; track state.label) {
      <hb-gallery-state [label]="state.label">
        <hbc-switch
          aria-label="Stehlampe"
          labelOn="An"
          labelOff="Aus"
          [active]="state.active"
          [danger]="state.danger"
        />
      </hb-gallery-state>
    }
  `,
})
export class SwitchPage {
  /**
   * `active` has three values: null is neither on nor off and must not be turned into false. The
   * labels serve as track keys, so they must stay distinct.
   */
  protected readonly states = [
    { label: 'Off', active: false, danger: false },
    { label: 'On', active: true, danger: false },
    { label: 'Neither', active: null, danger: false },
    { label: 'Off, danger', active: false, danger: true },
    { label: 'On, danger', active: true, danger: true },
  ];
}
