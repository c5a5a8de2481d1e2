/*
 * Runs four releases, one of an unknown type and one without a type, through selections from
 * complete to empty.
 */
import { filterChangelogBySelectedType } from './filter-by-type';

// None of the releases has the type BACKEND.
it.each([
  [
    ['APP', 'BACKEND', 'GATEWAY'],
    ['APP', 'GATEWAY', 'CLOCK'],
  ],
  [['BACKEND', 'GATEWAY'], ['GATEWAY']],
  [['BACKEND'], []],
  [[], [undefined]],
])('with %j selected, the releases are %j', (selected, expected) => {
  const releases = [{ type: 'APP' }, { type: 'GATEWAY' }, {}, { type: 'CLOCK' }];
  const shown = filterChangelogBySelectedType(releases, selected);
  expect(shown.map(({ type }) => type)).toEqual(expected);
});
