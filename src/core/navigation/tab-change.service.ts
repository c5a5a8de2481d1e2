import { inject, Injectable } from '@angular/core';
import type { BaseView } from '@hb/base-ui/navigation';
import { TabPage } from '../store/app-constants';
import { TabbarActions } from '../store/tabbar.actions';
import { TabbarRegistrationService } from './tabbar-registration.service';

const NEXT_SCREEN_DELAY = 300;

/** An item of a thing, as far as its page of analytics needs it. */
export interface AnalyticsItem {
  readonly uid: string;
  readonly category?: string;
}

/** Pages of the menu that other tabs lead to, above its first screen. The menu provides them. */
@Injectable({ providedIn: 'root' })
export class MenuNavigation {
  canNavigateToAnalytics(_item: AnalyticsItem): boolean {
    return false;
  }

  openMenuAnalytics(_item: AnalyticsItem, _menu: BaseView): void {}

  openMenuGateway(_menu: BaseView): void {}
}

/** The first screen of the scenario tab, as far as other tabs need it. */
interface ScenarioTab {
  /** Shows the page of a scenario, as a tap on its card does. */
  openScenario(uid: string): void;
}

/** Leads from any screen to another tab. */
@Injectable({ providedIn: 'root' })
export class TabChangeService {
  private readonly menuNavigation = inject(MenuNavigation);
  private readonly tabbarActions = inject(TabbarActions);
  private readonly tabbarRegistrationService = inject(TabbarRegistrationService);

  /** The tab that is shown already starts afresh; with `force`, any tab does. */
  navigateToTab(tab: TabPage, force = false): void {
    this.tabbarActions.setNextTab(tab);
    // The first request switches, so that the second one finds the tab selected.
    if (force) this.tabbarActions.setNextTab(tab);
  }

  canNavigateToAnalytics(item: AnalyticsItem): boolean {
    return this.menuNavigation.canNavigateToAnalytics(item);
  }

  async navigateToMenuAnalytics(item: AnalyticsItem): Promise<void> {
    const menu = await this.openMenu();
    if (menu) this.menuNavigation.openMenuAnalytics(item, menu);
  }

  async navigateToMenuGateway(): Promise<void> {
    const menu = await this.openMenu();
    if (menu) this.menuNavigation.openMenuGateway(menu);
  }

  async navigateToScenarioDetail(uid: string): Promise<void> {
    // Without `force`, for the tab may hold a page with unsaved changes.
    this.navigateToTab(TabPage.Scenario);
    const { Scenario } = TabPage;
    const tab = await this.tabbarRegistrationService.whenTabShown(Scenario, NEXT_SCREEN_DELAY);
    (tab as Partial<ScenarioTab> | undefined)?.openScenario?.(uid);
  }

  /** Resolves with the first screen of the menu, which starts afresh. */
  openMenu(): Promise<BaseView | undefined> {
    this.navigateToTab(TabPage.Menu, true);
    return this.tabbarRegistrationService.whenTabShown(TabPage.Menu, NEXT_SCREEN_DELAY);
  }
}
