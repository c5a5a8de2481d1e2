/*
 * Fits the binary base to keys, whose value is an object around the flag: read unwraps it and
 * createValue wraps it.
 */
import { Injectable } from '@angular/core';
import type { Item, PushValue } from '../item';
import { BinaryItemStateAdapter } from './binary-item-state-adapter';

@Injectable({ providedIn: 'root' })
export class PushReleaseItemStateAdapterService extends BinaryItemStateAdapter {
  protected readonly whenTrue = 'THING-ITEM.PUSH';
  protected readonly whenFalse = 'THING-ITEM.RELEASE';

  override createValue(item: Item, value: unknown): PushValue | undefined {
    const pushed = super.createValue(item, value) as boolean | undefined;
    // Compared with undefined because false is a valid value, the release.
    return pushed === undefined ? undefined : { pushed, pushType: 'UNKNOWN' };
  }

  protected override read(value: unknown): unknown {
    return (value as PushValue | null)?.pushed;
  }
}
