/*
 * Runs `isComplete` and `isWindowWrong` on pairs of a stored task and a draft, with the real
 * editors from `taskEditors`. Each row goes through both functions, as the first relies on the
 * second. A separate test covers the range that several shutters share and how values are fitted
 * into it.
 */
import { createFakeThing, type Item, ItemCategory } from '@hb/things/data';
import { fitValue, getShutterLevel, levels } from './level';
import { isComplete, isWindowWrong } from './task-draft';
import { taskEditors } from './task-editors';

/**
 * Goes over midnight, so its start is the later text. The test below recognises it by identity:
 * rows must use this very object, not a copy.
 */
const night = { days: [1], from: '22:00', to: '05:00' };

describe('what an editor makes of a task', () => {
  it.each<[string, object | undefined, object, boolean]>([
    // Nobody means "below 0 watts" without having said so.
    ['SCENARIO_TRIGGER ENERGY_CURRENT', undefined, {}, false],
    ['SCENARIO_TRIGGER ENERGY_CURRENT', undefined, { operator: 'LT' }, true],
    ['SCENARIO_TRIGGER ENERGY_CURRENT', { operator: 'GT', value: '150' }, {}, true],
    ['SCENARIO_TRIGGER TIME', undefined, {}, false],
    ['SCENARIO_TRIGGER TIME', undefined, { days: [5] }, true],
    // Prepared without a time.
    ['SCENARIO_TRIGGER TIME', {}, { days: [5] }, false],
    ['SCENARIO_TRIGGER TIME', {}, { days: [5], at: '07:00' }, true],
    ['SCENARIO_CONDITION TIME_SPAN', undefined, { days: [5] }, false],
    ['SCENARIO_CONDITION TIME_SPAN', undefined, { days: [5], from: '08:00', to: '08:05' }, true],
    ['SCENARIO_CONDITION TIME_SPAN', night, {}, true],
    // A look at the wheels changes nothing.
    ['SCENARIO_CONDITION TIME_SPAN', night, { to: '05:00' }, true],
    ['SCENARIO_CONDITION TIME_SPAN', night, { to: '06:00' }, false],
    ['SCENARIO_CONDITION GEOLOCATION', undefined, { geofenceUID: 'garden' }, false],
    ['SCENARIO_ACTION SCENARIO_ACTIVATION', undefined, {}, false],
  ])('%s, stored as %j and changed by %j, can be saved: %s', (name, stored, draft, expected) => {
    const [kind, type] = name.split(' ');
    // The level is the same for all rows: it only shapes `value`, whose fitted result `isComplete`
    // does not look at.
    const sources = {
      editor: taskEditors[kind][type],
      stored: stored as Record<string, unknown> | undefined,
      draft: draft as Record<string, unknown>,
      level: levels.SHUTTER,
    };
    expect(isComplete(sources)).toBe(expected);
    // Only the row that moves `to` from 05:00 to 06:00 has a wrong window. The other rows that
    // cannot be saved lack something else, such as a day or a time.
    expect(isWindowWrong(sources)).toBe(stored === night && !expected);
  });

  it('takes the range of a shutter from the one that moves in the smallest steps', () => {
    const { items } = createFakeThing([[ItemCategory.SHUTTER], [ItemCategory.SHUTTER]]);
    const [coarse, fine] = Object.values(items);
    const shutters: Item[] = [
      { ...coarse, properties: { VALUE_STEP_SIZE: '10' } },
      { ...fine, properties: { VALUE_STEP_SIZE: '5', VALUE_MAXIMUM: '255' } },
    ];
    const level = getShutterLevel(shutters);
    expect(level).toMatchObject({ min: 0, max: 255, step: 5 });
    // No value gives 128, about the middle of 0 to 255. 200 stays, and 300 is cut to the maximum.
    expect([undefined, 200, 300].map((value) => fitValue('SHUTTER', value, level))).toEqual([
      128, 200, 255,
    ]);
  });
});
