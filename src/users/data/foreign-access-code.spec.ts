import { calculateRemainingMinutes, formatRemainingTime } from './foreign-access-code';

it.each([
  ['2026-05-01T08:00:00Z', 720, '11:30'],
  ['2026-05-01T10:00:00+02:00', 720, '11:30'],
  ['2026-05-01T08:00:00.500', 31, '00:01'],
  ['2026-05-01T08:00:00Z', 29, '00:00'],
  ['2026-05-01T08:00:00Z', 2880, '47:30'],
  ['gestern', 720, undefined],
  ['2026-05-01T08:00:00Z', 0, undefined],
])('a code from %s for %i minutes has %s left', (beginDate, duration, text) => {
  const now = Date.parse('2026-05-01T08:30:00Z');
  const minutes = calculateRemainingMinutes({ accessCode: 'A', beginDate, duration }, now);
  expect(minutes === undefined ? undefined : formatRemainingTime(minutes)).toBe(text);
});
