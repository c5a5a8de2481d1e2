import { type ChangelogEntry, ChangelogType } from '@hb/core/first-run';

const allTypes = Object.values<string>(ChangelogType);

/** Releases of an unknown type show when nothing is filtered out, those without a type when all is. */
export function filterChangelogBySelectedType(
  releases: readonly ChangelogEntry[],
  selected: readonly string[],
): ChangelogEntry[] {
  return releases.filter(({ type }) =>
    type == null
      ? selected.length === 0
      : selected.includes(type) || selected.length === allTypes.length,
  );
}
