/*
 * Runs the real tab bar with small dashboards and checks what a change of tab does to the titles,
 * the visible screens and the way back. Requests go through the tab or push service into the
 * store, and the registration service then selects the tab after a short delay. That is why the
 * tests wait for a result instead of reading it right after a request. Each test builds its own
 * tabs with `createTabs`.
 */
import { ChangeDetectionStrategy, Component, inject, OnInit, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import {
  BaseView,
  NavigationHeadlessComponent,
  NavigationService,
  TabbarComponent,
} from '@hb/base-ui/navigation';
import { provideComponents } from '../registry/provide-components';
import { DashboardRegistryService } from '../registry/registries';
import { TabPage } from '../store/app-constants';
import { DashboardBaseComponent } from './dashboard-base.component';
import { type PushNavigationTarget, PushNavigationService } from './push-navigation.service';
import { MenuNavigation, TabChangeService } from './tab-change.service';
import { TabbarRegistrationService } from './tabbar-registration.service';

@Component({
  selector: 'hb-test-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `Lampe`,
})
class ThingDashboardComponent extends DashboardBaseComponent {
  /**
   * Collects what this one instance receives, so that a test can tell a fresh dashboard's targets
   * from those of the one before it.
   */
  readonly targets: PushNavigationTarget[] = [];

  constructor() {
    super();
    const target$ = inject(PushNavigationService).getPushNavigation();
    this.subscriptions.push(target$.subscribe((target) => this.targets.push(target)));
  }
}

@Component({
  selector: 'hb-test-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class PageComponent extends BaseView {}

/** Has pages beside its list. */
@Component({
  selector: 'hb-test-wide-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationHeadlessComponent],
  template: `<hbb-navigation-headless />`,
})
class PlaceDashboardComponent extends DashboardBaseComponent implements OnInit {
  readonly pages = viewChild.required(NavigationHeadlessComponent);

  override ngOnInit(): void {
    super.ngOnInit();
    // The query already has its result in `ngOnInit` because the element stands in the template
    // unconditionally. Inside a conditional block, this required query would throw here.
    this.pages().owner = this;
  }
}

describe('navigation between the tabs', () => {
  const openMenuGateway = vi.fn();

  async function createTabs() {
    // The mock is shared by all tests of this block, so calls from an earlier one would spoil the
    // count.
    openMenuGateway.mockClear();
    // Only the things get a dashboard here. A test that needs one for the places registers it
    // itself, before or after it opens that tab.
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideComponents(DashboardRegistryService, { ThingDashboardComponent }),
        { provide: MenuNavigation, useValue: { openMenuGateway } },
      ],
    });
    const fixture = TestBed.createComponent(TabbarComponent);
    const registration = TestBed.inject(TabbarRegistrationService);
    // Registers the four tabs and asks for the things, so every test starts on the first tab.
    registration.initializeTabbar(fixture.componentInstance);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    return {
      fixture,
      registration,
      selected: () => element.querySelector('[aria-current]')?.textContent.trim(),
      // An element that is not displayed has no `offsetParent`, so the stacks of hidden tabs drop
      // out. A result with one entry therefore also proves that just one tab is visible.
      text: () =>
        [...element.querySelectorAll<HTMLElement>('hbb-navigation')]
          .filter((stack) => stack.offsetParent)
          .map((stack) => stack.textContent),
    };
  }

  it('begins with the things, and a stand-in for what is missing until there is a connection', async () => {
    const { fixture, selected, text } = await createTabs();
    // No translations are loaded yet, so the key itself is the title.
    expect(selected()).toBe('TABBAR_ITEMS.THINGS');
    expect(text()).toEqual([expect.stringContaining('Lampe')]);

    // The titles were drawn before the texts arrived, and follow them.
    const translateService = TestBed.inject(TranslateService);
    translateService.setTranslation('de', { TABBAR_ITEMS: { THINGS: 'Geräte' } });
    translateService.use('de');
    await fixture.whenStable();
    expect(selected()).toBe('Geräte');

    TestBed.inject(TabChangeService).navigateToTab(TabPage.Place);
    await vi.waitFor(() => expect(text()).toEqual([expect.stringContaining('EMPTY_DASHBOARD')]));
    const registry = TestBed.inject(DashboardRegistryService);
    registry.registerComponent('PlaceDashboardComponent', ThingDashboardComponent);
    // Plays the return of the connection, after which the tab has to pick up the dashboard
    // registered since.
    window.dispatchEvent(new Event('online'));
    // The pattern is anchored at its end, so no text may follow that of the dashboard.
    await vi.waitFor(() => expect(text()).toEqual([expect.stringMatching(/Lampe$/)]));
  });

  it('leads back on the pages beside a list, whatever was open in the meantime', async () => {
    const { registration } = await createTabs();
    const registry = TestBed.inject(DashboardRegistryService);
    registry.registerComponent('PlaceDashboardComponent', PlaceDashboardComponent);
    // Resolves with the first screen of the tab. The 200 ms outlast the 125 ms that the
    // registration service waits before it switches.
    const open = (tab: TabPage) => {
      TestBed.inject(TabChangeService).navigateToTab(tab);
      return registration.whenTabShown(tab, 200);
    };
    const navigationService = TestBed.inject(NavigationService);
    const rooms = (await open(TabPage.Place)) as PlaceDashboardComponent;
    const pages = rooms.pages();
    for (let count = 0; count < 3; count++) await pages.pushComponent(PageComponent);
    // Three pages give two steps, for the first page beside the list has none before it to return
    // to.
    expect(navigationService.stepsBack()).toBe(2);

    await open(TabPage.Thing);
    // Pages also open and close while nobody sees them.
    await pages.pushComponent(PageComponent);
    await pages.popComponent();
    // The things have no pages of their own open, and the changes in the hidden stack must not
    // leak into their count.
    expect(navigationService.stepsBack()).toBe(0);
    await open(TabPage.Place);
    expect(navigationService.stepsBack()).toBe(2);

    // This is the tab's own stack, not the one beside the list. While a page lies on it, that page
    // is the current view; once it is gone, the two steps beside the list count again.
    const tab = rooms.navigationController!;
    await tab.pushComponent(PageComponent);
    expect(navigationService.currentView()).toBe(tab.peekViewStack());
    await tab.popComponent();
    expect(navigationService.stepsBack()).toBe(2);
    navigationService.goBack(false);
    // One step back leaves two of the three pages. The length is read without waiting, so the
    // stack has to shrink during the call.
    expect(pages.viewStack()).toHaveLength(2);
  });

  it('opens a page of the menu once the fresh menu is there', async () => {
    const { registration, selected } = await createTabs();
    // Not awaited, so that the test can look in between: the tab is selected after about 125 ms,
    // but the page opens after 300 ms at the earliest.
    void TestBed.inject(TabChangeService).navigateToMenuGateway();
    await vi.waitFor(() => expect(selected()).toBe('TABBAR_ITEMS.MENU'));
    expect(openMenuGateway).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(openMenuGateway).toHaveBeenCalledOnce());
    // The menu is the fourth tab, and positions count from 0.
    expect(registration.getTabbar()!.selectedIndex()).toBe(3);
  });

  it('hands the target of a push message to the fresh dashboard', async () => {
    const { registration } = await createTabs();
    // Looks up the top view of the things' tab anew on each call, because a fresh start replaces
    // that view.
    const dashboard = () =>
      registration.getTabbar()!.tabPages()[0].instance.navigationRef().peekViewStack();
    const old = dashboard();
    const service = TestBed.inject(PushNavigationService);
    await service.setPushNavigation({ tabPageName: 'Kitchen' });
    // No tab is called Kitchen, so the dashboard in view stays as it is.
    expect(dashboard()).toBe(old);

    await service.setPushNavigation({
      tabPageName: 'Thing',
      subPage: 'lamp',
      specificTarget: null,
    });
    expect(dashboard()).not.toBe(old);
    // The array has to match in length too, so the fresh dashboard got this target once and not
    // the earlier one.
    expect(dashboard()).toMatchObject({ targets: [{ tabPageName: 'Thing', subPage: 'lamp' }] });
  });
});
