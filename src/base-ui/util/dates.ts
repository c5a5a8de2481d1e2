import dayjs, { ManipulateType } from 'dayjs';
import calendar from 'dayjs/plugin/calendar';
import localizedFormat from 'dayjs/plugin/localizedFormat';

dayjs.extend(localizedFormat);
dayjs.extend(calendar);

const TIME = '(?:[01]\\d|2[0-3]):[0-5]\\d(?::[0-5]\\d(?:\\.\\d+)?)?';
const OFFSET = 'Z|[+-]\\d{2}:?\\d{2}';
const ISO_8601 = new RegExp(`^(\\d{4}-\\d{2}-\\d{2})(?:[T ]${TIME}(?:${OFFSET})?)?$`);

/** Such as "1. Mai 2024". Like the others here it returns "" for what is no date. */
export function convertIsoToLocalizedDate(iso: string | null | undefined): string {
  return formatIso(iso, 'LL');
}

/** Such as "01.05.2024". */
export function convertIsoToLocalizedDateShort(iso: string | null | undefined): string {
  return formatIso(iso, 'L');
}

/** Such as "13:45". */
export function convertIsoToLocalizedTime(iso: string | null | undefined): string {
  return formatIso(iso, 'LT');
}

/** Such as "01.05.2024, 13:45". */
export function convertIsoToLocalizedDateTime(iso: string | null | undefined): string {
  return formatIso(iso, 'L, LT');
}

/** Such as "20240501". */
export function convertIsoToSortableDateString(iso: string | null | undefined): string {
  return formatIso(iso, 'YYYYMMDD');
}

/** Such as "13:45:12". */
export function convertTimestampToLocalizedTimeLong(timestamp: number | null | undefined): string {
  return timestamp ? dayjs(timestamp).format('LTS') : '';
}

/**
 * When something happened, such as "gestern um 13:45 Uhr", or the date alone when that is longer ago
 * than a week. It never lies ahead, although `now` may be a minute old, and the gateway's clock may be
 * fast.
 */
export function convertToCalendarTime(date: Date, now = Date.now()): string {
  return dayjs(date).calendar(Math.max(now, date.getTime()));
}

/**
 * Whether a time is older than an amount of time; null when something is missing. A template or
 * `computed` passes the value of its clock signal as `now`, so that it follows the time.
 */
export function isGivenTimeBeforeAmountOfTime(
  iso: string | null | undefined,
  amount: number | null | undefined,
  unit: ManipulateType | null | undefined,
  now = Date.now(),
): boolean | null {
  const time = parseIso(iso);
  if (!time || !amount || !unit) return null;
  return time.isBefore(dayjs(now).subtract(amount, unit));
}

function formatIso(iso: string | null | undefined, template: string): string {
  return parseIso(iso)?.format(template) ?? '';
}

function parseIso(iso: string | null | undefined): dayjs.Dayjs | undefined {
  const day = ISO_8601.exec(iso ?? '')?.[1];
  // The library itself would read the 31st of February as a day in March.
  return day && dayjs(day).format('YYYY-MM-DD') === day ? dayjs(iso) : undefined;
}
