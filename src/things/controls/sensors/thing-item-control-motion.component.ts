/*
 * Supplies category, icon and wording for a motion item, where the text depends on the date of the
 * last update and not on the value itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ClockService, SvgIconComponent } from '@hb/base-ui/components';
import { DateUtils } from '@hb/base-ui/util';
import { getItemLastUpdatedDate, type Item, ItemCategory } from '@hb/things/data';
import { SensorControl } from './sensor-control';

/** Tells when something has moved. */
@Component({
  selector: 'hb-motion-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  templateUrl: './sensor-control.html',
  styleUrl: './sensor-control.scss',
})
export class ThingItemControlMotionComponent extends SensorControl {
  private readonly clock = inject(ClockService);

  protected readonly category = ItemCategory.MOTION;
  protected readonly icon = 'thing_motion-detector';

  /** Tells the time of the last change, also while something moves. */
  protected describe(_isActive: boolean, item: Item): string {
    const date = getItemLastUpdatedDate(item);
    // Without a date there is no time to tell, so the plain text stands in, even for a value of
    // true.
    if (!date) return this.text('THING_ITEM_CONTROL.INACTIVE');
    // Needs the present time too, because the day is named relative to it, as in "Today at".
    const time = DateUtils.convertToCalendarTime(date, this.clock.now());
    return `${this.text('THING_ITEM_CONTROL.LAST_ACTIVE_AT')}:\n${time}`;
  }
}
