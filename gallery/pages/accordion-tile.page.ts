import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AccordionTileComponent } from '@hb/base-ui/components';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-accordion-tile-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccordionTileComponent, StateComponent],
  template: `
    @for (state of states; track state.label) {
      <hb-gallery-state [label]="state.label">
        <hbb-accordion-tile [expanded]="state.expanded" [expandable]="state.expandable">
          <h4 header-content>Sicherung vom 3. Mai</h4>
          <p expanded-content>Enthält Räume, Geräte und Szenarien.</p>
        </hbb-accordion-tile>
      </hb-gallery-state>
    }
  `,
})
export class AccordionTilePage {
  protected readonly states = [
    { label: 'Closed', expanded: false, expandable: true },
    { label: 'Open', expanded: true, expandable: true },
    { label: 'Open, not expandable', expanded: true, expandable: false },
  ];
}
