import { inject, Injectable } from '@angular/core';
import type { TabPage } from './app-constants';
import { StoreService } from './store.service';
import { setNextTab, setTabbar, type TabbarElements } from './tabbar.reducer';

/** Changes the tab bar from anywhere in the app. */
@Injectable({ providedIn: 'root' })
export class TabbarActions {
  private readonly store = inject(StoreService);

  setTabbar(elements: TabbarElements): void {
    this.store.dispatch(setTabbar(elements));
  }

  setNextTab(tab: TabPage | null): void {
    // Null first, so that asking again for the tab of the last request counts as a change.
    this.store.dispatch(setNextTab(null));
    this.store.dispatch(setNextTab(tab));
  }
}
