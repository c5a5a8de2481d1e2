/*
 * Checks that an address and its coordinates lead to the same house, and that an unknown street or
 * a place far outside leads to none.
 */
import { expect, it } from 'vitest';
import { findHouse, searchHouse, toAnswer } from './town';

it('finds the same house by its address and by its place', () => {
  const house = searchHouse('rosenweg 12, Herdingen')!;
  const { lat, lon } = toAnswer(house) as { lat: string; lon: string };
  expect(findHouse(Number(lat), Number(lon))).toEqual(house);
  expect(house).toMatchObject({ number: 12, street: { name: 'Rosenweg' } });
  expect(searchHouse('Nirgendwo 1')).toBeUndefined();
  expect(findHouse(52, 10)).toBeUndefined();
});
