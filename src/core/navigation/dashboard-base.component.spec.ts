import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { OrientationService } from '@hb/base-ui/components';
import { NavigationComponent, NavigationService } from '@hb/base-ui/navigation';
import { nativeLib } from '@hb/platform';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { provideFiles } from '../storage/files';
import { setSocketConnectionStatus } from '../store/app-action-creators';
import { provideSliceLoader } from '../store/slice-loaders';
import { LoadStatus, WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { DashboardBaseComponent } from './dashboard-base.component';
import { DashboardFrameComponent } from './dashboard-frame/dashboard-frame.component';
import { DashboardService } from './dashboard.service';
import { StatusNavigationComponent } from './status-navigation.component';

@Component({
  selector: 'hb-test-room',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '{{ name() }}',
})
class RoomComponent extends StatusNavigationComponent {
  readonly name = input.required<string>();
  override readonly title = this.name;
}

@Component({
  selector: 'hb-test-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DashboardFrameComponent],
  template: `
    <hb-dashboard-frame
      picture="rooms"
      [slice]="slice"
      [isEmpty]="isEmpty()"
      [emptyTextKeys]="['Keine Räume']"
    />
  `,
})
class RoomDashboardComponent extends DashboardBaseComponent {
  override readonly defaultSubTitle = signal('3 Räume');
  readonly isEmpty = signal(false);
  readonly status = signal(LoadStatus.FromGateway);
  protected readonly slice = () => ({
    status: this.status(),
    hasLoaded: true,
    map: new Map(),
  });

  open(name: string): Promise<void> {
    return this.openDetail((stack, isAnimated) =>
      stack.pushComponent(RoomComponent, { name }, isAnimated),
    );
  }
}

describe('DashboardBaseComponent', () => {
  const exitApp = vi.spyOn(nativeLib, 'exitApp');
  const isTabletMode = vi.fn();
  const load = vi.fn();

  async function create(isTablet = true) {
    exitApp.mockClear();
    isTabletMode.mockReturnValue(isTablet);
    TestBed.configureTestingModule({
      providers: [
        provideFiles(),
        provideTranslateService(),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
        provideSliceLoader(() => ({ load, loadCached: vi.fn() })),
      ],
    });
    vi.spyOn(TestBed.inject(OrientationService), 'isTabletMode').mockImplementation(isTabletMode);
    const fixture = TestBed.createComponent(NavigationComponent);
    const tab = fixture.componentInstance;
    const dashboard = await tab.pushComponent(RoomDashboardComponent);
    await fixture.whenStable();
    const detail = dashboard.detailNavigation()!;
    return {
      dashboard,
      detail,
      fixture,
      tab,
      arrow: () => dashboard.topBarItemsLeft().at(0),
      names: (stack = detail) => stack.viewStack().map((room) => (room as RoomComponent).name?.()),
      goFurther: (name: string) => detail.pushComponent(RoomComponent, { name }),
    };
  }

  it('says in its subtitle when there is no connection', async () => {
    const { dashboard } = await create();
    const store = TestBed.inject(StoreService);
    const subTitleWith = (status: WebsocketStatus) => {
      store.dispatch(setSocketConnectionStatus(status));
      return dashboard.navigationItem().subTitle;
    };
    expect(subTitleWith(WebsocketStatus.OFFLINE)).toMatch(/STATE_OFFLINE$/);
    expect(subTitleWith(WebsocketStatus.CONNECTED)).toBe('3 Räume');
  });

  it('loads a list that has failed when the tab is opened again', async () => {
    const { dashboard } = await create();
    dashboard.onViewAppearStarts();
    expect(load).not.toHaveBeenCalled();
    dashboard.status.set(LoadStatus.Error);
    dashboard.onViewAppearStarts();
    expect(load).toHaveBeenCalledOnce();
  });

  it('ends the app when back is pressed twice quickly', async () => {
    const { dashboard } = await create();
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

  it('hears of the back button of the device when only one page stands beside the list', async () => {
    const { dashboard, detail, goFurther, names } = await create();
    await dashboard.open('Bad');
    await goFurther('Farbe');
    const service = TestBed.inject(NavigationService);
    service.goBack(false);
    await vi.waitFor(() => expect(detail.animationInProgress()).toBe(false));
    expect(names()).toEqual(['Bad']);
    service.goBack(false);
    expect(exitApp).not.toHaveBeenCalled();
    service.goBack(false);
    expect(names()).toEqual(['Bad']);
    expect(exitApp).toHaveBeenCalledOnce();
  });

  it('only ends the sorting of the list when back is pressed then', async () => {
    const { dashboard, goFurther, names } = await create();
    await dashboard.open('Bad');
    await goFurther('Farbe');
    const dashboardService = TestBed.inject(DashboardService);
    const service = TestBed.inject(NavigationService);
    dashboardService.changeEditable(true);
    service.goBackStream.subscribe(() => dashboardService.changeEditable(false));
    service.goBack(false);
    expect(names()).toEqual(['Bad', 'Farbe']);
    service.goBack(false);
    expect(names()).toEqual(['Bad']);
  });

  it('opens one page for a double tap on a phone', async () => {
    const { dashboard, names, tab } = await create(false);
    void dashboard.open('Bad');
    await dashboard.open('Flur');
    expect(names(tab)).toEqual([undefined, 'Bad']);
  });

  it('shows the entry that was selected last beside the list, and nothing of the one before', async () => {
    const { dashboard, goFurther, names } = await create();
    await dashboard.open('Bad');
    await goFurther('Farbe');
    await Promise.all([dashboard.open('Flur'), dashboard.open('Küche')]);
    expect(names()).toEqual(['Küche']);
  });

  it('has title and arrow of further pages beside the list, whose quick taps never end the app', async () => {
    const { arrow, dashboard, goFurther, names } = await create();
    await dashboard.open('Bad');
    expect(arrow()).toBeUndefined();
    expect(dashboard.navigationItem().title).toBe('');
    await goFurther('Farbe');
    expect(dashboard.navigationItem().title).toBe('Farbe');
    const { handler } = arrow()!;
    handler!();
    handler!();
    handler!();
    expect(names()).toEqual(['Bad']);
    expect(arrow()).toBeUndefined();
    expect(exitApp).not.toHaveBeenCalled();
  });

  it('tells the page beside the list when it comes into view', async () => {
    const { dashboard, detail, tab } = await create();
    await dashboard.open('Bad');
    const room = detail.peekViewStack()!;
    await tab.pushComponent(RoomComponent, { name: 'Flur' });
    expect(room.visible()).toBe(false);
    await tab.popComponent();
    expect(room.visible()).toBe(true);
  });

  it('has one column again when a phone is turned upright, and no page that nobody sees', async () => {
    const { dashboard, fixture, names } = await create();
    await dashboard.open('Bad');
    const turn = async (hasRoom: boolean, innerWidth: number) => {
      isTabletMode.mockReturnValue(hasRoom);
      vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(innerWidth);
      window.dispatchEvent(new Event('resize'));
      await fixture.whenStable();
    };
    await turn(false, 390);
    expect(dashboard.isTablet()).toBe(false);
    expect(names()).toEqual([]);
    await turn(true, 844);
    expect(dashboard.isTablet()).toBe(true);
    vi.restoreAllMocks();
  });

  it('closes the page of the last entry with it', async () => {
    const { dashboard, fixture, names } = await create();
    await dashboard.open('Bad');
    dashboard.isEmpty.set(true);
    await fixture.whenStable();
    expect(names()).toEqual([]);
    expect(fixture.nativeElement.textContent).toContain('Keine Räume');
  });
});
