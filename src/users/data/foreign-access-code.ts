import { Read } from '@hb/base-ui/util';

/** Lets service staff into the home for a while. */
export interface ForeignAccessCode {
  readonly accessCode: string;
  /** An ISO date. */
  readonly beginDate?: string;
  /** In minutes. */
  readonly duration?: number;
}

const readFields = Read.record<ForeignAccessCode>({
  accessCode: Read.text,
  beginDate: Read.text,
  duration: Read.number,
});

/** Leaves out records without a code, which nobody could use or revoke. */
export const readForeignAccessCode: Read.Reader<ForeignAccessCode> = (record, path) => {
  const code = readFields(record, path);
  return code?.accessCode ? code : undefined;
};

/** The whole minutes that are left, none once the code is over. Undefined when it does not tell. */
export function calculateRemainingMinutes(
  { beginDate = '', duration }: ForeignAccessCode,
  now: number,
): number | undefined {
  const hasZone = /(?:Z|[+-]\d{2}:?\d{2})$/.test(beginDate);
  const begin = Date.parse(hasZone ? beginDate : `${beginDate}Z`);
  if (Number.isNaN(begin) || !duration) return undefined;
  return Math.max(0, Math.floor((begin - now) / 60_000 + duration));
}

/** Such as "11:59". */
export function formatRemainingTime(minutes: number): string {
  const parts = [Math.floor(minutes / 60), minutes % 60];
  return parts.map((part) => String(part).padStart(2, '0')).join(':');
}
