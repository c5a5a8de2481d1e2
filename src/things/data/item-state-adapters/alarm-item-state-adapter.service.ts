import { Injectable } from '@angular/core';
import type { ItemState } from '../item';
import { OnOffItemStateAdapterService } from './on-off-item-state-adapter.service';

/** For sirens. One that sounds counts as on until it reports the end, for an order may get lost. */
@Injectable({ providedIn: 'root' })
export class AlarmItemStateAdapterService extends OnOffItemStateAdapterService {
  override getValue(state: ItemState): boolean | null {
    return state.value === true || super.getValue(state);
  }
}
