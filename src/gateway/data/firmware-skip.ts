import { DateUtils } from '@hb/base-ui/util';
import type { FirmwareStatus } from '@hb/core/store';

/** The key under which this phone stores the offer that the user has put off. */
export const FIRMWARE_UPDATE_SKIPPED = 'firmware-update-skipped';
const DAYS_OF_REST = 7;

/** The offer that the user has put off. */
export interface FirmwareSkip {
  readonly version?: string;
  readonly timestamp?: string;
}

/** Whether the user is to be asked, unless this very version was put off a few days ago. */
export function isOfferDue(
  { availableVersion, mandatory }: FirmwareStatus,
  skip: FirmwareSkip | null | undefined,
): boolean {
  if (mandatory || !skip) return true;
  return (
    skip.version !== availableVersion ||
    !!DateUtils.isGivenTimeBeforeAmountOfTime(skip.timestamp, DAYS_OF_REST, 'days')
  );
}
