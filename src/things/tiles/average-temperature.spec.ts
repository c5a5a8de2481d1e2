/*
 * Checks the mean temperature for rounding, mixed units and outdated readings. A row lists its
 * readings as degrees, age in minutes and unit, then the expected mean, where undefined stands for
 * a value of null.
 */
import { createFakeThing, type Item, ItemCategory } from '@hb/things/data';
import { averageTemperature } from './average-temperature';

/**
 * Fixed and passed in, so the ages do not depend on the real clock.
 */
const NOW = Date.parse('2025-01-10T12:00:00Z');

/** A temperature and the minutes since it was reported. */
function reading([decimalNumber, age, unit = 'CELSIUS']: readonly [
  number,
  number?,
  string?,
]): Item {
  const [item] = Object.values(createFakeThing([[ItemCategory.TEMPERATURE]]).items);
  const lastUpdatedValueDate =
    age === undefined ? undefined : new Date(NOW - age * 60_000).toISOString();
  return {
    ...item,
    state: { ...item.state, value: { decimalNumber, unit }, lastUpdatedValueDate },
  };
}

// The first mean is 20.75, which becomes 20.8; -2.25 becomes -2.2, as Math.round takes halves
// upwards. 68 °F are 20 °C, which with 22 °C gives 21. The ages 359 and 361 lie on either side of
// six hours.
it.each([
  [
    'halves go up',
    [
      [20, 1],
      [21.5, 1],
    ],
    20.8,
  ],
  [
    'also below zero',
    [
      [-2, 1],
      [-2.5, 1],
    ],
    -2.2,
  ],
  [
    'both units',
    [
      [22, 1],
      [68, 1, 'FAHRENHEIT'],
    ],
    21,
  ],
  [
    'without the old ones',
    [
      [10, 361],
      [20, 359],
    ],
    20,
  ],
  [
    'nothing while its own reading is too old',
    [
      [20, 1],
      [10, 361],
    ],
    undefined,
  ],
  ['nothing without a date', [[20]], undefined],
] as const)('gives the mean temperature: %s', (_name, readings, expected) => {
  const item = averageTemperature(readings.map(reading), NOW);
  expect(item.state.value).toEqual(
    expected === undefined ? null : { decimalNumber: expected, unit: 'CELSIUS' },
  );
});
