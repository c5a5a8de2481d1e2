import { ArrayUtils } from '@hb/base-ui/util';
import type { ChangelogEntry } from './changelog-entry';

/** The newest version that the user has been told of, for one type of release. */
export interface ChangelogVersion {
  readonly type?: string;
  readonly version: string;
}

const NO_VERSION = '0';

export const defaultChangelogVersions: readonly ChangelogVersion[] = [
  { type: 'APP', version: NO_VERSION },
  { type: 'BACKEND', version: NO_VERSION },
  { type: 'GATEWAY', version: NO_VERSION },
  { version: NO_VERSION }, // for releases without a type
];

/** 1 when `a` is the newer one. Segments such as "01" and "1" make neither newer than the other. */
export function compareVersionNumbers(a?: string | null, b?: string | null): 1 | 0 | -1 {
  if (a == null) return -1;
  if (b == null) return 1;
  return compareSplittedVersions(a.split('.'), b.split('.'));
}

function compareSplittedVersions(a: readonly string[], b: readonly string[]): 1 | 0 | -1 {
  const index = a.findIndex((segment, position) => segment !== b[position]);
  if (index >= 0 && index < b.length) return parseInt(a[index]) > parseInt(b[index]) ? 1 : -1;
  if (a.length === b.length) return 0;
  return a.length > b.length ? 1 : -1;
}

export function filterLatestChangelogs(
  releases: readonly ChangelogEntry[],
  known: readonly ChangelogVersion[],
): ChangelogEntry[] {
  return releases.filter(
    ({ type, version }) =>
      compareVersionNumbers(version, getChangelogVersionOfType(known, type)) > 0,
  );
}

/** The known versions, raised to those of the releases. */
export function updateChangelogVersions(
  releases: readonly ChangelogEntry[],
  known: readonly ChangelogVersion[],
): readonly ChangelogVersion[] {
  return releases.reduce(
    (versions, { type, version }) =>
      version && compareVersionNumbers(version, getChangelogVersionOfType(versions, type)) > 0
        ? updateChangelogVersionOfType(versions, type, version)
        : versions,
    known,
  );
}

function getChangelogVersionOfType(
  versions: readonly ChangelogVersion[],
  type: string | null | undefined,
): string {
  return versions.find((known) => isOfType(known, type))?.version ?? NO_VERSION;
}

function updateChangelogVersionOfType(
  versions: readonly ChangelogVersion[],
  type: string | null | undefined,
  version: string,
): readonly ChangelogVersion[] {
  const updated = { ...(type != null && { type }), version };
  return ArrayUtils.addOrReplaceInArray(versions, updated, (known) => isOfType(known, type));
}

/** Absent and null both mean a release without a type. */
function isOfType(known: ChangelogVersion, type: string | null | undefined): boolean {
  return (known.type ?? null) === (type ?? null);
}
