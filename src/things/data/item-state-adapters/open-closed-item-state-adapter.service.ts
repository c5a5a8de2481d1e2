/*
 * Shows true as open and false as closed; the base class does the rest.
 */
import { Injectable } from '@angular/core';
import { BinaryItemStateAdapter } from './binary-item-state-adapter';

@Injectable({ providedIn: 'root' })
export class OpenClosedItemStateAdapterService extends BinaryItemStateAdapter {
  protected readonly whenTrue = 'THING-ITEM.OPEN';
  protected readonly whenFalse = 'THING-ITEM.CLOSED';
}
