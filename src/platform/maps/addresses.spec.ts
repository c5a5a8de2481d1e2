/*
 * Checks how answers of the address service are read, including errors, gaps and values of the
 * wrong type.
 */
import { readAddress, readPosition } from './addresses';

// The first of several places counts. A place without `lon` is none, for half a position is of no
// use.
it.each([
  [
    [
      { lat: '51.5', lon: '10.25' },
      { lat: '1', lon: '2' },
    ],
    { lat: 51.5, lng: 10.25 },
  ],
  [[], null],
  [[{ lat: '51.5' }], null],
  [{ error: 'too many requests' }, null],
  [null, null],
])('of the answer %j, the place is %j', (answer, position) => {
  expect(readPosition(answer)).toEqual(position);
});

// In the second row `road` is a number, so the name "Am See" steps in as the street.
it.each([
  [
    { road: 'Rosenweg', house_number: '12', postcode: '01234', town: 'Dorf' },
    ['Rosenweg', '12', '01234', 'Dorf', 'Rosenweg 12, 01234 Dorf'],
  ],
  [{ village: 'Dorf', road: 7 }, ['Am See', '', '', 'Dorf', 'Am See, Dorf']],
])(
  'of the parts %j, the address is %j',
  (address, [street, streetnumber, zipcode, cityname, formattedAddress]) => {
    const expected = { street, streetnumber, zipcode, cityname, formattedAddress };
    expect(readAddress({ name: 'Am See', address })).toEqual(expected);
  },
);

it.each([{ error: 'Unable to geocode' }, { address: null }, 'busy'])(
  '%j is no address',
  (answer) => {
    expect(readAddress(answer)).toBeNull();
  },
);
