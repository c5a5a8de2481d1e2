import { computed, inject, Injectable, signal, type Type } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom, map, switchMap, takeUntil, timer } from 'rxjs';
import type { BaseView, TabbarComponent } from '@hb/base-ui/navigation';
import { filterDefined } from '@hb/base-ui/util';
import { TabPage } from '../store/app-constants';
import { StoreService } from '../store/store.service';
import { TabbarActions } from '../store/tabbar.actions';
import type { TabbarElements } from '../store/tabbar.reducer';
import type { DashboardTabPageBase } from './tabs/dashboard-tab-page-base';
import { MenuTabPageComponent } from './tabs/menu-tab-page.component';
import { PlaceTabPageComponent } from './tabs/place-tab-page.component';
import { ScenarioTabPageComponent } from './tabs/scenario-tab-page.component';
import { ThingTabPageComponent } from './tabs/thing-tab-page.component';

const SELECTION_DELAY = 125;
/** How long a tab may take to come into view, in ms. Later, the user expects no page any more. */
const LONGEST_WAIT = 5000;

/** The tabs in the order in which the bar shows them. */
const tabPages: Readonly<Record<TabPage, Type<DashboardTabPageBase>>> = {
  Thing: ThingTabPageComponent,
  Place: PlaceTabPageComponent,
  Scenario: ScenarioTabPageComponent,
  Menu: MenuTabPageComponent,
};
const positions = Object.keys(tabPages);

/** Fills the tab bar, and selects the tabs that the store asks for. */
@Injectable({ providedIn: 'root' })
export class TabbarRegistrationService {
  private readonly tabbarActions = inject(TabbarActions);
  private readonly tabbar = signal<TabbarComponent | undefined>(undefined);
  private readonly selectedPage = computed(() => {
    const tabbar = this.tabbar();
    return tabbar?.tabPages()[tabbar.selectedIndex()]?.instance as DashboardTabPageBase | undefined;
  });
  /** The tab in view. Undefined while there is no home to show. */
  readonly selectedTab = computed(() => this.selectedPage()?.tabPageName);
  private readonly shown$ = toObservable(
    computed(() => ({
      tab: this.selectedTab(),
      rootScreen: this.selectedPage()?.navigationRef().viewStack().at(0),
    })),
  );

  constructor() {
    inject(StoreService)
      .select(({ tabbar }) => tabbar.nextTab)
      .pipe(filterDefined())
      .subscribe((tab) => this.selectTab(tab));
  }

  /** Fills the tab bar with new tabs. Called for each new tab bar, and for each new home. */
  initializeTabbar(tabbar: TabbarComponent): void {
    this.tabbar.set(tabbar);
    tabbar.clearComponents();
    tabbar.registerComponents(Object.values(tabPages));
    const elements = Object.entries(tabPages).map(([tab, tabbarComponentRef]) => [
      tab,
      { tabPosition: positions.indexOf(tab), tabbarComponentRef },
    ]);
    this.tabbarActions.setTabbar(Object.fromEntries(elements) as TabbarElements);
    this.tabbarActions.setNextTab(TabPage.Thing);
  }

  cleanupTabbar(): void {
    this.tabbar()?.clearComponents();
    this.tabbar.set(undefined);
  }

  getTabbar(): TabbarComponent | undefined {
    return this.tabbar();
  }

  /**
   * Resolves with the tab's first screen once it is in view, or with undefined when it does not
   * come. `notBefore`, in ms, gives a forced change the time to replace the old screen.
   */
  whenTabShown(tab: TabPage, notBefore: number): Promise<BaseView | undefined> {
    const rootScreen$ = timer(notBefore).pipe(
      switchMap(() => this.shown$),
      filter((shown) => shown.tab === tab),
      map(({ rootScreen }) => rootScreen),
      filterDefined(),
      takeUntil(timer(LONGEST_WAIT)),
    );
    return firstValueFrom(rootScreen$, { defaultValue: undefined });
  }

  private selectTab(tab: TabPage): void {
    const select = () => this.tabbar()?.setActiveTabPage(positions.indexOf(tab), true);
    // The delay is for the switch from another tab. The first one comes at once.
    if (this.selectedPage()) setTimeout(select, SELECTION_DELAY);
    else select();
  }
}
