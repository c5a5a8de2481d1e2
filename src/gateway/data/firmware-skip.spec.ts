/*
 * Checks when an update that the user has put off is offered again.
 */
import dayjs from 'dayjs';
import { FirmwareStatusValue } from '@hb/core/store';
import { isOfferDue } from './firmware-skip';

const value = FirmwareStatusValue.UPDATE_AVAILABLE;
/**
 * Counted from now, so the cases do not age.
 */
const daysAgo = (days: number) => dayjs().subtract(days, 'days').format();

// The offer is for version 2 and the rest lasts 7 days: 3 days ago is still within it, 8 is past
// it. Without a timestamp, the same version stays put off.
it.each([
  ['never put off', undefined, false, true],
  ['put off lately', { version: '2', timestamp: daysAgo(3) }, false, false],
  ['put off long ago', { version: '2', timestamp: daysAgo(8) }, false, true],
  ['put off for another version', { version: '1', timestamp: daysAgo(3) }, false, true],
  ['put off, but needed', { version: '2', timestamp: daysAgo(3) }, true, true],
  ['put off at an unknown time', { version: '2' }, false, false],
])('knows whether an update that was %s is offered', (_, skip, mandatory, expected) => {
  expect(isOfferDue({ value, availableVersion: '2', mandatory }, skip)).toBe(expected);
});
