/*
 * Each operator runs on a short synchronous stream, whose results are gathered into a promise and
 * compared. The cases fix which values count as missing and how sorting treats ties.
 */
import { from, lastValueFrom, of, toArray } from 'rxjs';
import { filterDefined, filterDefinedStructure, sortByKey } from './operators';

describe('stream operators', () => {
  it('filterDefined drops only absent values and null', async () => {
    const passed = from([0, '', false, null, undefined]).pipe(filterDefined(), toArray());
    expect(await lastValueFrom(passed)).toEqual([0, '', false]);
  });

  it('filterDefinedStructure passes values with the path', async () => {
    // The null at the end of the path still counts as present, while a null or an empty object on
    // the way there does not.
    const full = { headers: { 'x-data-version': null } };
    const passed = from([full, { headers: null }, { headers: {} }]).pipe(
      filterDefinedStructure(['headers', 'x-data-version']),
      toArray(),
    );
    expect(await lastValueFrom(passed)).toEqual([full]);
  });

  it('sortByKey keeps the order of equal elements and the given list', async () => {
    // Frozen, so sorting in place would throw.
    const list = Object.freeze([
      { label: 'b', active: false },
      { label: 'B', active: true },
      { label: 'a', active: true },
    ]);
    const labels = async (sorted: Promise<typeof list | { label: string }[]>) =>
      (await sorted).map(({ label }) => label);
    // Plain `<` compares character codes, which puts the capital "B" before "a".
    expect(await labels(lastValueFrom(of(list).pipe(sortByKey('label'))))).toEqual(['B', 'a', 'b']);
    expect(await labels(lastValueFrom(of(list).pipe(sortByKey('active', false))))).toEqual([
      'B',
      'a',
      'b',
    ]);
  });
});
