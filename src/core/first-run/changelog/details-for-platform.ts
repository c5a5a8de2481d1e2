import type { ChangelogDetail } from './changelog-entry';

/** The details that concern the device; its platform is "unknown" outside the native shell. */
export function detailsForPlatform(
  details: readonly ChangelogDetail[] | null | undefined,
  platform = window.hearthbloomShell?.platform.toLowerCase() ?? 'unknown',
): ChangelogDetail[] {
  if (!Array.isArray(details)) return [];
  return details.filter(({ filterOS }) => filterOS == null || filterOS.toLowerCase() === platform);
}
