import { ArrayUtils, NumberUtils, valuesOf } from '@hb/base-ui/util';
import { type ControlMapping, determineControlMappings } from './control-mappings';
import { ItemCategory } from './item';
import type { Thing } from './thing';
import {
  getThingCategoryLook,
  type ThingCategoryLook,
  type ThingVariant,
} from './thing-category-look';

/** How one thing is shown, as its category, its items and its properties decide. */
export interface ThingLook extends Pick<
  ThingCategoryLook,
  'defaultIcon' | 'defaultLabel' | 'defaultLabelParams' | 'coinConfiguration'
> {
  /** The tiles of the thing. Every item is in exactly one of them. */
  readonly controlMappings: readonly ControlMapping[];
  /** The categories of its items, the most important one first. */
  readonly itemCategoriesPriority: readonly ItemCategory[];
}

export function createThingLook(thing: Thing): ThingLook {
  const entry = getThingCategoryLook(thing.category);
  const look = { ...entry, ...chooseVariant(entry.variants ?? [], thing)?.look };
  return {
    defaultIcon: look.defaultIcon,
    defaultLabel: look.defaultLabel,
    defaultLabelParams: look.defaultLabelParams,
    coinConfiguration: look.coinConfiguration,
    controlMappings: determineControlMappings(thing.items),
    itemCategoriesPriority: sortCategories(
      categoriesOf(thing),
      look.highOrderItemCategories,
      look.lowOrderItemCategories,
    ),
  };
}

function categoriesOf({ items }: Thing): ItemCategory[] {
  return valuesOf(items).map(({ category }) => category);
}

/** The variant with the most conditions that the thing meets. Of equals, the first one. */
function chooseVariant(variants: readonly ThingVariant[], thing: Thing): ThingVariant | undefined {
  const scores = variants.map((variant) => rate(variant, thing));
  const best = Math.max(0, ...scores);
  return best > 0 ? variants[scores.indexOf(best)] : undefined;
}

/** The number of conditions that the thing meets, or 0 when it misses one. */
function rate({ conditions }: ThingVariant, thing: Thing): number {
  if (!NumberUtils.isSubset(conditions.itemCategories, categoriesOf(thing))) return 0;
  // A thing without properties counts as one that meets those conditions.
  const expected = Object.entries(thing.properties ? (conditions.properties ?? {}) : {});
  const properties: Readonly<Record<string, string>> = thing.properties ?? {};
  if (expected.some(([name, value]) => properties[name] !== value)) return 0;
  return conditions.itemCategories.length + expected.length;
}

function sortCategories(
  present: readonly ItemCategory[],
  first: readonly ItemCategory[],
  last: readonly ItemCategory[] = [],
): ItemCategory[] {
  const others = ArrayUtils.difference(Object.values(ItemCategory), [...first, ...last]);
  return ArrayUtils.intersection([...first, ...others, ...last], present);
}
