/*
 * Fills the scenario tab with a navigation stack that the base class starts with the registered
 * dashboard. Unlike a plain tab, it refuses a reset while further pages are open and offers one
 * step back instead.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { TabPage } from '../../store/app-constants';
import type { DashboardBaseComponent } from '../dashboard-base.component';
import { DashboardTabPageBase } from './dashboard-tab-page-base';

@Component({
  selector: 'hb-scenario-tab-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation />`,
})
export class ScenarioTabPageComponent extends DashboardTabPageBase {
  readonly tabPageName = TabPage.Scenario;
  protected readonly titleKey = 'TABBAR_ITEMS.SCENARIOS';
  protected readonly icon = '#puzzle';
  protected readonly dashboard = 'ScenarioDashboardComponent';

  /** A scenario that is being edited is not thrown away, nor one of its tasks beside the list. */
  override allowTabReset(): boolean {
    const [dashboard, ...pages] = this.navigationRef().viewStack();
    // An empty stack, or a dashboard without a detail navigation, counts as zero pages and allows
    // the reset. A detail stack of 1 allows it too, one of 2 does not.
    const detail = (dashboard as DashboardBaseComponent | undefined)?.detailNavigation();
    return pages.length === 0 && (detail?.viewStack().length ?? 0) <= 1;
  }

  override tabResetSubstitute(): void {
    this.navigationRef().peekViewStack()?.navigateBack();
  }
}
