/*
 * Shows the progress bar at 0, 0.45 and 1. Joining the number to an empty text turns it into the
 * string used as the caption, such as "0.45".
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ProgressbarComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-progressbar-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ProgressbarComponent, StateComponent],
  template: `
    @for (progress of [0, 0.45, 1]; track progress) {
      <hb-gallery-state [label]="'' + progress">
        <hbc-progressbar aria-label="Fortschritt" [progress]="progress" />
      </hb-gallery-state>
    }
  `,
})
export class ProgressbarPage {}
