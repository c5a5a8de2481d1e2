/*
 * Shows the slider at three values and without one. The parentheses in the label matter: '' +
 * undefined would give 'undefined' before ?? could choose the fallback text.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { EmoteSliderComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-emote-slider-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EmoteSliderComponent, StateComponent],
  template: `
    @for (value of [22, 48, 81, undefined]; track value) {
      <hb-gallery-state [label]="'' + (value ?? 'Without a value')">
        <hbc-emote-slider
          aria-label="Luftfeuchtigkeit"
          unit="%"
          [labels]="['Trocken', 'Optimal', 'Feucht']"
          [value]="value"
        />
      </hb-gallery-state>
    }
  `,
})
export class EmoteSliderPage {}
