/*
 * Shows the given properties as rows in a section with a translated heading. It keeps no state and
 * looks nothing up, so the parent decides what is listed.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DisplayedProperty } from '@hb/things/data';
import { DetailSectionComponent } from './detail-section.component';
import { PropertyRowsComponent } from './property-rows.component';

/** What the device tells about itself. */
@Component({
  selector: 'hb-thing-detail-property',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailSectionComponent, PropertyRowsComponent, TranslatePipe],
  template: `
    <hb-detail-section
      [heading]="'THING-PROPERTY.DEVICE-DETAILS' | translate"
      [isExpandable]="properties().length > 3"
    >
      <hb-property-rows [properties]="properties()" />
    </hb-detail-section>
  `,
})
export class ThingDetailPropertyComponent {
  /**
   * Three properties leave the section without the option to expand, a fourth turns it on. An
   * empty list still renders the section.
   */
  readonly properties = input.required<readonly DisplayedProperty[]>();
}
