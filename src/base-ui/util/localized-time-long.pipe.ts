import { Pipe, PipeTransform } from '@angular/core';
import { convertTimestampToLocalizedTimeLong } from './dates';

/** The time of day, to the second. */
@Pipe({ name: 'localizedTimeLong' })
export class LocalizedTimeLongPipe implements PipeTransform {
  transform(timestamp: number | null | undefined): string {
    return convertTimestampToLocalizedTimeLong(timestamp);
  }
}
