/*
 * Passes plain values through unchanged and turns ISO dates into a short localized date, a comma
 * and the time.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { DateUtils } from '@hb/base-ui/util';
import type { DisplayedProperty } from '@hb/things/data';

/** A fact about a thing as users read it. */
@Pipe({ name: 'thingPropertyValue' })
export class ThingPropertyValuePipe implements PipeTransform {
  transform({ value, isDate }: DisplayedProperty): string {
    if (!isDate) return value;
    const date = DateUtils.convertIsoToLocalizedDateShort(value);
    // An empty date is returned as it is, so no lone comma appears.
    return date && `${date}, ${DateUtils.convertIsoToLocalizedTime(value)}`;
  }
}
