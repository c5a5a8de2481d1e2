/*
 * Fills the tab for places, titled from the `ROOMS` key, with a navigation stack; the base class
 * pushes the screen registered under the name in `dashboard`, or its placeholder when there is
 * none.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { TabPage } from '../../store/app-constants';
import { DashboardTabPageBase } from './dashboard-tab-page-base';

@Component({
  selector: 'hb-place-tab-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation />`,
})
export class PlaceTabPageComponent extends DashboardTabPageBase {
  readonly tabPageName = TabPage.Place;
  protected readonly titleKey = 'TABBAR_ITEMS.ROOMS';
  protected readonly icon = '#place';
  protected readonly dashboard = 'PlaceDashboardComponent';
}
