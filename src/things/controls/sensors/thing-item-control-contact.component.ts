/*
 * Supplies category, icon and wording for a contact item, while `SensorControl` finds the item and
 * deals with a missing value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ItemCategory } from '@hb/things/data';
import { SensorControl } from './sensor-control';

/** Tells whether a window or a door is open. */
@Component({
  selector: 'hb-contact-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  templateUrl: './sensor-control.html',
  styleUrl: './sensor-control.scss',
})
export class ThingItemControlContactComponent extends SensorControl {
  protected readonly category = ItemCategory.CONTACT;
  protected readonly icon = 'thing_contact-detector';

  /**
   * True means open, so the "-active" icon appears together with the OPEN text.
   */
  protected describe(isActive: boolean): string {
    return this.text(isActive ? 'THING_ITEM_CONTROL.OPEN' : 'THING_ITEM_CONTROL.CLOSED');
  }
}
