import { Read } from '@hb/base-ui/util';

export enum ChangelogType {
  APP = 'APP',
  BACKEND = 'BACKEND',
  GATEWAY = 'GATEWAY',
}

/** One release. Its texts are translation keys or plain texts; descriptions may hold markup. */
export interface ChangelogEntry {
  /** One of `ChangelogType`, or a type that this version of the app does not know. */
  readonly type?: string | null;
  readonly version?: string | null;
  readonly title?: string;
  readonly description?: string;
  readonly filterOS?: string;
  readonly animationId?: string;
  readonly imageId?: string;
  readonly details?: readonly ChangelogDetail[];
}

export interface ChangelogDetail {
  readonly title?: string;
  readonly description?: string;
  /** The platform that the detail is about; without it, every platform. */
  readonly filterOS?: string | null;
}

export const readReleases = Read.list(
  Read.record<ChangelogEntry>({
    type: Read.text,
    version: Read.text,
    title: Read.text,
    description: Read.text,
    animationId: Read.text,
    imageId: Read.text,
    details: Read.list(
      Read.record<ChangelogDetail>({
        title: Read.text,
        description: Read.text,
        filterOS: Read.text,
      }),
    ),
  }),
);
