import dayjs from 'dayjs';
import isoWeek from 'dayjs/plugin/isoWeek';
import weekOfYear from 'dayjs/plugin/weekOfYear';
import type { AnalyticsDataPoint, AnalyticsTimeFrame } from '@hb/menu/data';

dayjs.extend(isoWeek);
dayjs.extend(weekOfYear);

/** What stands below the points of a chart. But for months, it is there also without any. */
export function createChartLabels(
  points: readonly AnalyticsDataPoint[],
  timeFrame: AnalyticsTimeFrame,
  week: string,
): string[] {
  switch (timeFrame) {
    case 'DAY':
      if (!points.length) return createList(24, (hour) => `${hour + 1}`);
      // The last hour ends with the day.
      return [...points.slice(0, -1).map(({ moment }) => moment.format('H')), '24'];
    case 'WEEK':
      return createList(7, (day) =>
        dayjs()
          .isoWeekday(day + 1)
          .format('dd'),
      );
    case 'MONTH':
      return points.map(({ moment }) => `${week} ${moment.week()}`);
    case 'YEAR':
      return createList(12, (month) => dayjs(new Date(2000, month)).format('MMM'));
  }
}

function createList(length: number, create: (index: number) => string): string[] {
  return Array.from({ length }, (_, index) => create(index));
}
