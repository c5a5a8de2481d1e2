/*
 * Checks the date helpers with fixed values for the current time, so that results don't depend on
 * the day the tests run.
 */
import * as DateUtils from './dates';

describe('DateUtils', () => {
  // 2023-02-29 fits the pattern, but reads as March 1 and so fails the comparison with its own
  // text. The hour 25 already fails the pattern.
  it.each([
    ['2024-05-01', 'May 1, 2024'],
    ['2024-05-01T13:45:12.123', 'May 1, 2024'],
    ['2024-05-01T13:45:12Z', 'May 1, 2024'],
    ['2024-13-01', ''],
    ['2023-02-29', ''],
    ['2024-05-01T25:00', ''],
    ['1 May 2024', ''],
    [undefined, ''],
  ])('shows the date of %s', (iso, expected) => {
    expect(DateUtils.convertIsoToLocalizedDate(iso)).toBe(expected);
  });

  it('shows a time with an offset in local time', () => {
    // The expectation comes from the same instant through `Date`, so it holds in any time zone.
    const local = new Date('2024-05-01T23:30:00-07:00');
    const time = DateUtils.convertTimestampToLocalizedTimeLong(local.getTime());
    expect(time).toBe(local.toLocaleTimeString('en-US').replace(/\s/, ' '));
    expect(DateUtils.convertIsoToLocalizedTime('2024-05-01T23:30:00-07:00')).toBe(
      time.replace(':00 ', ' '),
    );
  });

  // Six hours before 12:00 is 06:00: 05:00 lies before it, 07:00 doesn't. An amount of 0 counts as
  // missing.
  it.each([
    ['2024-05-01T05:00:00Z', 6, true],
    ['2024-05-01T07:00:00Z', 6, false],
    ['2024-05-01T05:00:00Z', 0, null],
    ['yesterday', 6, null],
  ])('tells whether %s is more than %d hours ago', (iso, amount, expected) => {
    const now = Date.parse('2024-05-01T12:00:00Z');
    expect(DateUtils.isGivenTimeBeforeAmountOfTime(iso, amount, 'hours', now)).toBe(expected);
  });

  // The last date lies after `now`, so it is compared with itself and becomes today.
  it.each([
    [new Date(2024, 4, 1, 8, 15), 'Today at 8:15 AM'],
    [new Date(2024, 3, 30, 23, 59), 'Yesterday at 11:59 PM'],
    [new Date(2024, 3, 1), '04/01/2024'],
    [new Date(2024, 4, 2), 'Today at 12:00 AM'],
  ])('names the day of %s', (date, expected) => {
    const now = new Date(2024, 4, 1, 12).getTime();
    expect(DateUtils.convertToCalendarTime(date, now)).toBe(expected);
  });
});
