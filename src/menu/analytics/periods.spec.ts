/*
 * Checks how far users can go back in charts, which lengths they can turn to from there, and how
 * moments out of range are limited. Each case walks back from one fixed day through `stepMoment`,
 * so the expected dates hold whenever the tests run.
 */
import dayjs from 'dayjs';
import type { AnalyticsTimeFrame } from '@hb/menu/data';
import {
  canStepBack,
  canStepForward,
  canTurnTo,
  describePeriod,
  limitMoment,
  stepMoment,
} from './periods';

/**
 * A Tuesday and the last day of a month. The earliest day is thus 24 March, and the earliest week,
 * 30 days back on 1 March, begins on Monday, 23 February.
 */
const now = dayjs('2026-03-31');
const frames = ['DAY', 'WEEK', 'MONTH', 'YEAR'] as const;

function goBack(timeFrame: AnalyticsTimeFrame, steps: number) {
  let moment = now;
  // Single steps are limited one by one, and months shorten the day for good: 31 March, 28
  // February, 28 January.
  while (steps-- > 0) moment = stepMoment(moment, timeFrame, -1, now);
  return moment;
}

it.each([
  ['DAY', 7, 'Tuesday, 03/24/2026'],
  ['WEEK', 5, '02/23/2026 - 03/01/2026'],
  ['MONTH', 12, 'March 2025'],
] as const)('leads back from one %s to another, %d times', (timeFrame, steps, earliest) => {
  expect(canStepForward(now, timeFrame, now)).toBe(false);
  // One step before the earliest period there must still be a way back, which proves that the
  // limit is not reached too soon.
  expect(canStepBack(goBack(timeFrame, steps - 1), timeFrame, now)).toBe(true);
  const moment = goBack(timeFrame, steps);
  expect(describePeriod(moment, timeFrame)).toBe(earliest);
  expect(canStepBack(moment, timeFrame, now)).toBe(false);
  expect(canStepForward(moment, timeFrame, now)).toBe(true);
});

it.each([
  ['WEEK', 1, frames],
  ['WEEK', 2, ['WEEK', 'MONTH', 'YEAR']],
  ['YEAR', 1, ['MONTH', 'YEAR']],
  ['YEAR', 2, ['YEAR']],
] as const)('%s, %d back: can turn to %s', (timeFrame, steps, expected) => {
  const moment = goBack(timeFrame, steps);
  expect(frames.filter((frame) => canTurnTo(frame, moment, now))).toEqual(expected);
});

it('shows the closest period when there is none of that length', () => {
  const day = limitMoment(goBack('MONTH', 1), 'DAY', now);
  expect(describePeriod(day, 'DAY')).toBe('Tuesday, 03/24/2026');
  // A year after the 31st of March last year there is no later day to show than today.
  expect(stepMoment(now.subtract(1, 'day'), 'YEAR', 1, now).isSame(now)).toBe(true);
});
