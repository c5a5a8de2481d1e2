/*
 * Supplies the words on and off; the base class does the reading and writing.
 */
import { Injectable } from '@angular/core';
import { BinaryItemStateAdapter } from './binary-item-state-adapter';

@Injectable({ providedIn: 'root' })
export class OnOffItemStateAdapterService extends BinaryItemStateAdapter {
  protected readonly whenTrue = 'THING-ITEM.ON';
  protected readonly whenFalse = 'THING-ITEM.OFF';
}
