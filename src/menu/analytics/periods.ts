import dayjs, { type Dayjs } from 'dayjs';
import isoWeek from 'dayjs/plugin/isoWeek';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import type { AnalyticsTimeFrame } from '@hb/menu/data';

dayjs.extend(isoWeek);
dayjs.extend(localizedFormat);

/*
 * The periods of charts. Each is named by a day in it, the moment, which stays the same when users
 * turn from one length to another. Days are far more work to keep than years, so they are only there
 * for a while.
 */

const units = { DAY: 'day', WEEK: 'week', MONTH: 'month', YEAR: 'year' } as const;
/** A week begins on Monday, in every language. */
const periods = { DAY: 'day', WEEK: 'isoWeek', MONTH: 'month', YEAR: 'year' } as const;
/** Users can turn to periods of that length while the shown one lies so close to the earliest. */
const neighbourhoods = { DAY: 'isoWeek', WEEK: 'month', MONTH: 'year' } as const;

/** The earliest moment for periods of that length, if there is one. */
function findEarliest(now: Dayjs, timeFrame: AnalyticsTimeFrame): Dayjs | undefined {
  switch (timeFrame) {
    case 'DAY':
      return now.subtract(7, 'day');
    case 'WEEK':
      return now.subtract(30, 'day').startOf('isoWeek');
    case 'MONTH':
      return now.subtract(1, 'year').startOf('month');
    case 'YEAR':
      return undefined;
  }
}

/** The moment itself where it can be shown, else the closest one. */
export function limitMoment(moment: Dayjs, timeFrame: AnalyticsTimeFrame, now: Dayjs): Dayjs {
  const earliest = findEarliest(now, timeFrame);
  if (earliest && moment.isBefore(earliest)) return earliest;
  return moment.isAfter(now) ? now : moment;
}

export function stepMoment(
  moment: Dayjs,
  timeFrame: AnalyticsTimeFrame,
  steps: number,
  now: Dayjs,
): Dayjs {
  return limitMoment(moment.add(steps, units[timeFrame]), timeFrame, now);
}

export function canStepBack(moment: Dayjs, timeFrame: AnalyticsTimeFrame, now: Dayjs): boolean {
  const earliest = findEarliest(now, timeFrame);
  return !earliest || !moment.subtract(1, units[timeFrame]).isBefore(earliest);
}

export function canStepForward(moment: Dayjs, timeFrame: AnalyticsTimeFrame, now: Dayjs): boolean {
  const period = periods[timeFrame];
  return now.startOf(period).isAfter(moment.startOf(period));
}

/** Whether users can turn from the shown period to one of another length. */
export function canTurnTo(timeFrame: AnalyticsTimeFrame, moment: Dayjs, now: Dayjs): boolean {
  const earliest = findEarliest(now, timeFrame);
  if (!earliest || timeFrame === 'YEAR') return true;
  const neighbourhood = neighbourhoods[timeFrame];
  return !moment.startOf(neighbourhood).isBefore(earliest.startOf(neighbourhood));
}

export function describePeriod(moment: Dayjs, timeFrame: AnalyticsTimeFrame): string {
  switch (timeFrame) {
    case 'DAY':
      return moment.format('dddd, L');
    case 'WEEK': {
      const days = [moment.startOf('isoWeek'), moment.endOf('isoWeek')];
      return days.map((day) => day.format('L')).join(' - ');
    }
    case 'MONTH':
      return moment.format('MMMM YYYY');
    case 'YEAR':
      return moment.format('YYYY');
  }
}
