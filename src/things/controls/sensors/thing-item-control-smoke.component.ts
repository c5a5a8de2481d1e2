/*
 * Supplies category, icon and wording for a smoke item, while `SensorControl` finds the item and
 * deals with a missing value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ItemCategory } from '@hb/things/data';
import { SensorControl } from './sensor-control';

/** Tells whether there is smoke. */
@Component({
  selector: 'hb-smoke-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  templateUrl: './sensor-control.html',
  styleUrl: './sensor-control.scss',
})
export class ThingItemControlSmokeComponent extends SensorControl {
  protected readonly category = ItemCategory.SMOKE;
  protected readonly icon = 'thing_smoke-detector';

  /**
   * Gets a known value only: the base class shows the placeholder for null, not INACTIVE.
   */
  protected describe(isActive: boolean): string {
    return this.text(isActive ? 'THING_ITEM_CONTROL.ACTIVE' : 'THING_ITEM_CONTROL.INACTIVE');
  }
}
