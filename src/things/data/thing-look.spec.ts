/*
 * Each test builds a fake thing from a list of item categories, passes it to createThingLook and
 * checks one part of the look: the label, the order of the categories or the tiles. The last test
 * also hands the tiles and that order to chooseVisibleMappings. Mappings are cut down to short
 * pairs by describeMappings before they are compared.
 */
import { ItemCategory } from './item';
import { createFakeThing } from './fake-thing';
import { chooseVisibleMappings } from './control-mappings';
import { createThingLook } from './thing-look';
import { type Thing, ThingCategory } from './thing';

const { BATTERY, DAY_NIGHT, DEWPOINT, DIMMER, HUMIDITY, IMAGE, KEY, MILDEW } = ItemCategory;
const { SMOKE, SWITCH, TEMPERATURE, VIDEO } = ItemCategory;
const thingOf = (categories: ItemCategory[], fields?: Partial<Thing>) =>
  createFakeThing(
    categories.map((category) => [category]),
    fields,
  );
/**
 * The numbers are strings because a variant's property conditions are compared with !==.
 */
const layout = (columns: string, rows: string) => ({
  KEY_LAYOUT_NUMBER_COLUMNS: columns,
  KEY_LAYOUT_NUMBER_ROWS: rows,
});

// Undefined properties differ from empty ones. Undefined drops the property conditions, so a
// variant scores by its items alone and the first of equals wins; with {}, a variant that asks for
// a layout scores 0.
it.each<[string, ItemCategory[], Thing['properties']]>([
  ['DIMMER', [DIMMER, SWITCH], {}],
  ['WALL_SWITCH', [SWITCH, KEY], {}],
  ['SIMPLE_SWITCH', [KEY, KEY], layout('1', '2')],
  ['SIMPLE_SWITCH', [KEY, KEY], undefined],
  ['DOUBLE_SWITCH', [KEY, KEY, KEY, KEY], layout('2', '2')],
  ['WALL_SWITCH_DETAIL', [KEY, KEY], layout('2', '1')],
  ['WALL_SWITCH_DETAIL', [KEY], {}],
])('calls a switch %s when it has %s and %o', (label, categories, properties) => {
  const thing = thingOf(categories, { category: ThingCategory.WALL_SWITCH, properties });
  expect(createThingLook(thing).defaultLabel).toBe(`THING_CATEGORIES.${label}`);
});

// The order comes from the category's lists, not from the order of the items. The cast stands for
// a category that the enum lacks, which must get a look too.
it.each<[ThingCategory | undefined, ItemCategory[], ItemCategory[]]>([
  [ThingCategory.SMOKE_DETECTOR, [BATTERY, SMOKE], [SMOKE, BATTERY]],
  [ThingCategory.CAMERA, [DAY_NIGHT, VIDEO, IMAGE], [IMAGE, VIDEO, DAY_NIGHT]],
  ['NEW' as ThingCategory, [BATTERY, TEMPERATURE, SWITCH], [SWITCH, TEMPERATURE, BATTERY]],
])('orders the items of %s', (category, categories, expected) => {
  const look = createThingLook(thingOf(categories, { category }));
  expect(look.itemCategoriesPriority).toEqual(expected);
});

// Each tile with the items that it shows. A digit is the position of an item.
it.each<[ItemCategory[], Record<string, string>]>([
  [[SWITCH, SWITCH], { Switch: '0', Unknown: '1' }],
  [[DIMMER, SWITCH, SWITCH], { Dimmer: '012' }],
  [[VIDEO, VIDEO, IMAGE, DAY_NIGHT], { CombinedImageVideo: '023', Video: '1' }],
  [[KEY, KEY, KEY, BATTERY], { Key: '012', Battery: '3' }],
])('gives each of the items %s to one tile', (categories, expected) => {
  const { controlMappings } = createThingLook(thingOf(categories));
  // Both sides are lists of pairs, so the order of the tiles counts as well.
  expect(describeMappings(controlMappings)).toEqual(Object.entries(expected));
});

// The outlet's two switches make the tiles Switch and Unknown, as in the test above, but only
// Switch may remain here.
it.each<[ThingCategory, ItemCategory[], string[]]>([
  [
    ThingCategory.HUMIDITY_DETECTOR,
    [TEMPERATURE, HUMIDITY, MILDEW, DEWPOINT, BATTERY],
    ['Humidity', 'Dewpoint', 'Temperature', 'Battery'],
  ],
  [ThingCategory.POWER_OUTLET, [SWITCH, SWITCH], ['Switch']],
  [ThingCategory.REMOTE_SWITCH, [BATTERY, KEY, KEY], ['Key', 'Battery']],
])('shows the tiles of %s in their order', (category, categories, expected) => {
  const thing = thingOf(categories, { category });
  const { controlMappings, itemCategoriesPriority } = createThingLook(thing);
  const visible = chooseVisibleMappings(thing.items, controlMappings, itemCategoriesPriority);
  expect(describeMappings(visible).map(([tile]) => tile)).toEqual(expected);
});

function describeMappings(
  mappings: readonly { controlName: string; itemUIDs: readonly string[] }[],
) {
  // Only the last character of a uid is read, so a thing here can have ten items at most, 0 to 9.
  return mappings.map(({ controlName, itemUIDs }) => [
    /ThingItemTile(\w+)Component/.exec(controlName)?.[1],
    itemUIDs.map((uid) => uid.at(-1)).join(''),
  ]);
}
