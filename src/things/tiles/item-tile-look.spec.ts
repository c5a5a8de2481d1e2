/*
 * Checks which icon, colour, label and warning a category and its value lead to. toMatchObject
 * compares only the fields that a row lists, so the rest of the look may vary.
 */
import { createFakeThing, ItemCategory } from '@hb/things/data';
import { getItemTileLook, ItemTileIconColor } from './item-tile-look';

const { BATTERY, ILLUMINANCE, SMOKE, ULTRAVIOLET_LIGHT } = ItemCategory;
const { GREEN, GREY, ORANGE, RED, WHITE } = ItemTileIconColor;

// The battery rows sit on or just below the limits: 90 is still full, 89 drops one step. A charge
// of null keeps the grey default. The made-up category is missing from the enum, so its label
// comes from the access type.
it.each([
  [BATTERY, 90, { iconId: 'battery-100', iconColor: GREEN }],
  [BATTERY, 89, { iconId: 'battery-75', iconColor: GREEN }],
  [BATTERY, 59, { iconId: 'battery-50', iconColor: ORANGE }],
  [BATTERY, 29, { iconId: 'battery-20', iconColor: RED }],
  [BATTERY, null, { iconId: 'battery-75', iconColor: GREY }],
  [SMOKE, true, { iconId: 'thing_smoke-detector', iconColor: WHITE, danger: true }],
  [SMOKE, false, { iconId: 'thing_smoke-detector', iconColor: GREY }],
  [ILLUMINANCE, 300, { label: 'THING-ITEM.ILLUMINANCE', iconId: 'weather' }],
  ['NEWER_THAN_THIS_APP', 1, { label: 'THING-ITEM.UNKNOWN-SENSOR', iconId: 'question-mark' }],
])('shows %s %s', (category, value, expected) => {
  const [item] = Object.values(createFakeThing([[category as ItemCategory, value]]).items);
  expect(getItemTileLook(item, value)).toMatchObject(expected);
});

it('explains the UV index', () => {
  const [item] = Object.values(createFakeThing([[ULTRAVIOLET_LIGHT, 4]]).items);
  // The unit is read from the state of the item, while the index arrives as a separate argument,
  // so the test has to supply both.
  const state = { ...item.state, value: { decimalNumber: 4, unit: 'UVI' } };
  const { information } = getItemTileLook({ ...item, state }, 4);
  expect(information?.title).toBe('THING_ITEM_TILE_UV_LIGHT_MODAL.MEDIUM.TITLE');
});
