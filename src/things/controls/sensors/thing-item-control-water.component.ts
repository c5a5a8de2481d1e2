/*
 * Supplies category, icon and wording for a water item, while `SensorControl` finds the item and
 * deals with a missing value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ItemCategory } from '@hb/things/data';
import { SensorControl } from './sensor-control';

/** Tells whether there is water on the floor. */
@Component({
  selector: 'hb-water-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  templateUrl: './sensor-control.html',
  styleUrl: './sensor-control.scss',
})
export class ThingItemControlWaterComponent extends SensorControl {
  protected readonly category = ItemCategory.WATER;
  protected readonly icon = 'thing_water-detector';

  /**
   * False is a real report of no water; a value of null ends in the placeholder before it gets
   * here.
   */
  protected describe(isActive: boolean): string {
    return this.text(
      isActive ? 'THING_ITEM_CONTROL.WATER_DETECTED' : 'THING_ITEM_CONTROL.NO_WATER_DETECTED',
    );
  }
}
