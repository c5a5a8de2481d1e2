/*
 * Fills the thing tab with a navigation stack, on which the base class pushes the screen
 * registered under the name in `dashboard`, or the placeholder if that name is unknown or its code
 * fails to load.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { TabPage } from '../../store/app-constants';
import { DashboardTabPageBase } from './dashboard-tab-page-base';

@Component({
  selector: 'hb-thing-tab-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation />`,
})
export class ThingTabPageComponent extends DashboardTabPageBase {
  readonly tabPageName = TabPage.Thing;
  protected readonly titleKey = 'TABBAR_ITEMS.THINGS';
  protected readonly icon = '#thing';
  protected readonly dashboard = 'ThingDashboardComponent';
}
