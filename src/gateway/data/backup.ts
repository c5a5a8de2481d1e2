import { DateUtils, Read } from '@hb/base-ui/util';
import { takeList } from '@hb/core/backend';

export enum BackupType {
  INITIAL = 'INITIAL',
  MANUAL = 'MANUAL',
  PERIODIC = 'PERIODIC',
  SYSTEM = 'SYSTEM',
  FIRMWARE_UPDATE = 'FIRMWARE_UPDATE',
}

/** A backup as the backend lists it. */
export interface BackupMetadata {
  readonly uuid: string;
  /** A newer gateway may send a type that is unknown here. */
  readonly type: BackupType | string;
  readonly backupCreated?: string;
  readonly description?: string;
}

/** A backup as screens show it. */
export interface BackupDisplaydata extends Omit<BackupMetadata, 'backupCreated'> {
  readonly backupCreated?: Date;
  /** Date and time, or an empty text. */
  readonly createdDisplay: string;
}

const readList = Read.list(
  Read.record<BackupMetadata>({
    uuid: Read.text,
    type: Read.text,
    backupCreated: Read.text,
    description: Read.text,
  }),
);

/** Reads the backups, the newest first, and last those without a date. */
export function readBackups(content: unknown): BackupDisplaydata[] {
  const backups = takeList(readList, 'backups')(content);
  return backups
    .filter(({ uuid, type }) => uuid && type)
    .map(toDisplaydata)
    .sort((a, b) => Number(b.backupCreated ?? 0) - Number(a.backupCreated ?? 0));
}

function toDisplaydata({ backupCreated, ...backup }: BackupMetadata): BackupDisplaydata {
  const createdDisplay = DateUtils.convertIsoToLocalizedDateTime(backupCreated);
  return {
    ...backup,
    createdDisplay,
    ...(createdDisplay && { backupCreated: new Date(backupCreated!) }),
  };
}
