import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { TabPage } from '../../store/app-constants';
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

  /** A scenario that is being edited is not thrown away. */
  override allowTabReset(): boolean {
    return this.navigationRef().viewStack().length <= 1;
  }

  override tabResetSubstitute(): void {
    this.navigationRef().peekViewStack()?.navigateBack();
  }
}
