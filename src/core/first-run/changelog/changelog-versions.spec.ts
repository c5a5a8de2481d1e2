/*
 * Checks how two version numbers are ordered, how releases are filtered against the known
 * versions, and how those versions are then raised. The second test feeds the raised versions back
 * into both functions, which must then find nothing new.
 */
import type { ChangelogEntry } from './changelog-entry';
import {
  compareVersionNumbers,
  defaultChangelogVersions,
  filterLatestChangelogs,
  updateChangelogVersions,
} from './changelog-versions';

// The first differing segment decides as a number, so "1.10" beats "1.9". "1.01" and "1.1" give -1
// both ways: "01" and "1" differ as strings, but neither parses to the larger number.
it.each([
  ['1.10', '1.9', 1],
  ['1.9.1', '1.9', 1],
  ['1.2', '1.2.0', -1],
  ['2', '10', -1],
  ['1.2', '1.2', 0],
  ['1.01', '1.1', -1],
  ['1.1', '1.01', -1],
  ['1', null, 1],
  [undefined, undefined, -1],
])('compares version %s with %s', (a, b, result) => {
  expect(compareVersionNumbers(a, b)).toBe(result);
});

it('finds the releases above the known version of their type and remembers the newest', () => {
  const releases: ChangelogEntry[] = [
    { type: 'APP', version: '1.9.1' },
    { type: 'APP', version: '1.10' },
    { type: 'BACKEND', version: '0' },
    { type: 'APP' },
    { version: '3' },
    { type: 'CLOCK', version: '1' },
  ];
  const known = defaultChangelogVersions.map((entry) =>
    entry.type === 'APP' ? { type: 'APP', version: '1.9' } : entry,
  );
  expect(filterLatestChangelogs(releases, known)).toEqual([
    releases[0],
    releases[1],
    releases[4],
    releases[5],
  ]);

  const updated = updateChangelogVersions(releases, known);
  expect(filterLatestChangelogs(releases, updated)).toEqual([]);
  expect(updated).toContainEqual({ type: 'APP', version: '1.10' });
  // The four defaults and the CLOCK entry, which is added because no known version had that type.
  expect(updated).toHaveLength(5);
  // With nothing newer the very same array comes back, not a copy. The service relies on this to
  // decide whether it has to write.
  expect(updateChangelogVersions(releases, updated)).toBe(updated);
});
