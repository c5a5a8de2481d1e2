/*
 * Shows a block with few rows and one with many. The same count decides how many rooms are listed
 * and whether the block is expandable: 3 > 3 is false, 8 > 3 is true.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ExpandableBlockComponent } from '@hb/base-ui/components';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-expandable-block-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ExpandableBlockComponent, StateComponent],
  template: `
    @for (count of [3, 8]; track count) {
      <hb-gallery-state [label]="count + ' rows, expandable from 4 on'">
        <hbb-expandable-block label="Räume" [expandable]="count > 3">
          @for (room of rooms.slice(0, count); track room) {
            <p>{{ room }}</p>
          }
        </hbb-expandable-block>
      </hb-gallery-state>
    }
  `,
  styles: `
    p {
      padding: 12px 0;
      border-bottom: 1px solid var(--separator-color);
    }
  `,
})
export class ExpandableBlockPage {
  /**
   * Splits into eight names, just enough for the larger count; slice would quietly return fewer
   * rows for a count above that.
   */
  protected readonly rooms = 'Küche Bad Flur Keller Büro Garage Garten Wohnzimmer'.split(' ');
}
