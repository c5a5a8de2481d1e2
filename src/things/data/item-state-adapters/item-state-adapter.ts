import type { Item, ItemState } from '../item';
import type { DisplayParams } from '../item-look';

/**
 * Knows one form of item values. While a change is under way, its target counts as the value. One
 * instance serves all items, so it keeps nothing of them.
 */
export interface ItemStateAdapter<V = unknown> {
  /** Null, or an empty text, while there is none. */
  getValue(state: ItemState): V | null;
  getDisplayValue(state: ItemState, params?: DisplayParams): string;
  /** The value in the form for the gateway. Absent when it does not suit the item. */
  createValue(item: Item, value: unknown): unknown;
}
