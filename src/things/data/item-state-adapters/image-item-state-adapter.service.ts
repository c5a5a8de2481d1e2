/*
 * Passes image values through as whole objects and gives them no text.
 */
import { Injectable } from '@angular/core';
import type { Item, ItemState } from '../item';
import type { ItemStateAdapter } from './item-state-adapter';

/** Reads the addresses of pictures and videos. */
@Injectable({ providedIn: 'root' })
export class ImageItemStateAdapterService implements ItemStateAdapter {
  getValue({ targetValue, value }: ItemState): unknown {
    // A reported object without a URL counts as no value; a target is not checked for one.
    const isAddress = (value as { URL?: string } | null)?.URL != null;
    return targetValue ?? (isAddress ? value : null);
  }

  getDisplayValue(): string {
    return '';
  }

  createValue(_item: Item, value: unknown): unknown {
    // Null becomes undefined, which marks a value as unsuitable.
    return value ?? undefined;
  }
}
