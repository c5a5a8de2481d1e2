import { inject, Injectable } from '@angular/core';
import { resetHome, resetState } from './root-action-creators';
import { StoreService } from './store.service';

/** Changes of the whole state. */
@Injectable({ providedIn: 'root' })
export class RootActions {
  private readonly store = inject(StoreService);

  resetState(): void {
    this.store.dispatch(resetState());
  }

  resetHome(): void {
    this.store.dispatch(resetHome());
  }
}
