import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NavigationHeadlessComponent } from '@hb/base-ui/navigation';
import { nativeLib } from '@hb/platform';
import { setSocketConnectionStatus } from '../store/app-action-creators';
import { WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { DashboardBaseComponent } from './dashboard-base.component';
import { StatusNavigationComponent } from './status-navigation.component';

@Component({
  selector: 'hb-test-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class DetailComponent extends StatusNavigationComponent {}

@Component({
  selector: 'hb-test-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationHeadlessComponent],
  template: `<hbb-navigation-headless />`,
})
class TestDashboardComponent extends DashboardBaseComponent {
  override readonly defaultSubTitle = signal('3 Räume');
  override readonly cleanUpViewStack = super.cleanUpViewStack;
  readonly details = this.detailNavigation;
}

describe('DashboardBaseComponent', () => {
  async function create() {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(TestDashboardComponent);
    await fixture.whenStable();
    return fixture.componentInstance;
  }

  it('says in its subtitle when there is no connection', async () => {
    const dashboard = await create();
    const store = TestBed.inject(StoreService);
    const subTitleWith = (status: WebsocketStatus) => {
      store.dispatch(setSocketConnectionStatus(status));
      return dashboard.navigationItem().subTitle;
    };
    expect(subTitleWith(WebsocketStatus.OFFLINE)).toMatch(/STATE_OFFLINE$/);
    expect(subTitleWith(WebsocketStatus.CONNECTED)).toBe('3 Räume');
  });

  it('ends the app when back is pressed twice quickly', async () => {
    const exitApp = vi.spyOn(nativeLib, 'exitApp');
    const dashboard = await create();
    vi.useFakeTimers();
    dashboard.navigateBack();
    vi.advanceTimersByTime(400);
    dashboard.navigateBack();
    expect(exitApp).not.toHaveBeenCalled();
    vi.advanceTimersByTime(200);
    dashboard.navigateBack();
    expect(exitApp).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });

  it('takes the top screen of its detail pane along, and throws the others away', async () => {
    const dashboard = await create();
    const stack = dashboard.details()!;
    for (let count = 0; count < 3; count++) await stack.pushComponent(DetailComponent);
    const [, , top] = stack.viewStack();
    dashboard.onViewDisappears();
    expect(top.visible()).toBe(false);
    dashboard.onViewAppears();
    expect(top.visible()).toBe(true);
    dashboard.cleanUpViewStack();
    expect(stack.viewStack()).toEqual([top]);
  });
});
