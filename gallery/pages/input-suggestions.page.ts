/*
 * Shows the text field with suggestions in its large form, and in medium filled and disabled. The
 * same fixed list is given to the two enabled fields; nothing typed is stored by the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { InputSuggestionsComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

/**
 * The disabled field gets no suggestions. The margin rule applies to the second medium field only,
 * since the large one has no sibling in its box.
 */
@Component({
  selector: 'hb-input-suggestions-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputSuggestionsComponent, StateComponent],
  template: `
    <hb-gallery-state label="Large">
      <hbc-input-suggestions
        size="hbc-input-large"
        placeholder="Name des Raums"
        [suggestions]="rooms"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Medium, filled, disabled">
      <hbc-input-suggestions placeholder="Name des Raums" text="Bad" [suggestions]="rooms" />
      <hbc-input-suggestions placeholder="Name des Raums" text="Bad" [isDisabled]="true" />
    </hb-gallery-state>
  `,
  styles: `
    hbc-input-suggestions + hbc-input-suggestions {
      margin-top: 12px;
    }
  `,
})
export class InputSuggestionsPage {
  /**
   * Contains 'Bad', the text the medium field starts with, so that field begins on an exact match.
   */
  protected readonly rooms = [
    'Arbeitszimmer',
    'Bad',
    'Flur',
    'Kinderzimmer',
    'Küche',
    'Schlafzimmer',
    'Wohnzimmer',
  ];
}
