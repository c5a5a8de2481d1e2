/*
 * Draws a list of properties as rows, with the translated name on one side and the value,
 * formatted by a pipe, on the other. It holds no state and looks nothing up: the parent picks the
 * properties and says when the thing is busy, which adds a spinner to each row while the value
 * stays visible.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import type { DisplayedProperty } from '@hb/things/data';
import { ThingPropertyValuePipe } from './thing-property-value.pipe';

/** Facts about a thing, one a row. */
@Component({
  selector: 'hb-property-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewComponent,
    ListViewContentItemComponent,
    PendingSpinnerComponent,
    ThingPropertyValuePipe,
    TranslatePipe,
  ],
  template: `
    <hbc-list-view>
      @for (property of properties(); track property.name) {
        <hbc-list-view-content-item
          [itemText]="'THING-PROPERTY.' + property.name | translate"
          [showSeparator]="!$last"
        >
          @if (isPending()) {
            <hb-pending-spinner class="back-content" [isShown]="true" />
          }
          <span class="back-content">{{ property | thingPropertyValue }}</span>
        </hbc-list-view-content-item>
      }
    </hbc-list-view>
  `,
  styles: `
    // A name and a date on one row of the smallest phones.
    @media (width < 360px) {
      :host {
        font-size: 14px;
      }
    }
  `,
})
export class PropertyRowsComponent {
  /**
   * The name of a property is both the key of its row and the end of its translation key, as in
   * 'THING-PROPERTY.FIRMWARE_VERSION', so names must differ within the list.
   */
  readonly properties = input.required<readonly DisplayedProperty[]>();
  /** Whether the thing is busy, so that its facts may change. */
  readonly isPending = input(false);
}
