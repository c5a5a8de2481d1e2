/*
 * Fills the menu tab with a navigation stack, whose first page the base class looks up under the
 * name in `dashboard`; without a registration of exactly that name the tab shows the placeholder.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { TabPage } from '../../store/app-constants';
import { DashboardTabPageBase } from './dashboard-tab-page-base';

@Component({
  selector: 'hb-menu-tab-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation />`,
})
export class MenuTabPageComponent extends DashboardTabPageBase {
  readonly tabPageName = TabPage.Menu;
  protected readonly titleKey = 'TABBAR_ITEMS.MENU';
  protected readonly icon = '#menu';
  protected readonly dashboard = 'MenuOverviewComponent';
}
