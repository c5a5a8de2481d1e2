import { computed, Directive, inject, OnInit, type Signal, viewChild } from '@angular/core';
import type { NavigationComponent, NavigationItem } from '@hb/base-ui/navigation';
import { SECOND_TAP_MS } from '@hb/base-ui/util';
import { nativeLib } from '@hb/platform';
import { SLICE_LOADERS } from '../store/slice-loaders';
import { backItem } from './back-item';
import { DashboardFrameComponent } from './dashboard-frame/dashboard-frame.component';
import { DashboardService } from './dashboard.service';
import { StatusNavigationComponent } from './status-navigation.component';

const DOUBLE_PRESS_MS = 300;

/** Pushes a page onto the given stack. */
type PushPage = (stack: NavigationComponent, isAnimated: boolean) => unknown;

/** The base of the root screens of the tabs. Its template holds an `hb-dashboard-frame`. */
@Directive()
export abstract class DashboardBaseComponent extends StatusNavigationComponent implements OnInit {
  private readonly dashboardService = inject(DashboardService);
  private readonly sliceLoaders = inject(SLICE_LOADERS);

  private readonly frame = viewChild(DashboardFrameComponent);
  /** Whether the page of one entry stands beside the list. */
  readonly isTablet = computed(() => this.frame()?.isTablet() ?? false);
  /** The stack beside the list. A phone has none. */
  readonly detailNavigation = computed(() => this.frame()?.detailNavigation());
  private readonly pageToLeave = computed(() => {
    const pages = this.detailNavigation()?.viewStack() ?? [];
    return pages.length > 1 ? pages.at(-1) : undefined;
  });
  override readonly topBarItemsLeft = computed(() =>
    this.pageToLeave()
      ? [{ ...backItem(this, this.translateService), handler: () => this.leavePage() }]
      : [],
  );
  /** Stands in for the top bar of a page beside the list, which has none of its own. */
  override readonly navigationItem = computed((): NavigationItem => {
    const { title, subTitle, topBarItemsRight } = this.pageToLeave()?.navigationItem() ?? {
      title: this.title(),
      subTitle: this.subTitle(),
      topBarItemsRight: this.topBarItemsRight(),
    };
    const topBarItemsLeft = this.topBarItemsLeft();
    return { showApplicationBar: true, title, subTitle, topBarItemsLeft, topBarItemsRight };
  });

  /** Whether cards are being sorted. Then the back action ends that, and nothing else. */
  protected readonly isSorting = this.dashboardService.isEditable;
  override readonly ownStepsBack: Signal<number> = computed(() => Number(this.isSorting()));

  /** False for a moment after a page was opened on a phone. */
  private allowNavigate = true;
  private latestPush?: PushPage;
  private lastBackPress = -Infinity;
  private hasAppeared = false;

  ngOnInit(): void {
    this.dashboardService.changeEditable(false);
  }

  override onViewAppearStarts(): void {
    super.onViewAppearStarts();
    if (this.hasAppeared) this.loadFailedList();
    this.hasAppeared = true;
    this.detailView()?.onViewAppearStarts();
  }

  override onViewAppears(): void {
    super.onViewAppears();
    this.frame()?.isInView$.next(true);
    this.detailView()?.onViewAppears();
  }

  override onViewDisappearStarts(): void {
    super.onViewDisappearStarts();
    this.detailView()?.onViewDisappearStarts();
  }

  override onViewDisappears(): void {
    super.onViewDisappears();
    this.frame()?.isInView$.next(false);
    this.detailView()?.onViewDisappears();
  }

  /**
   * Leaves the top page beside the list. A dashboard itself is never popped: pressed twice quickly,
   * back ends the app.
   */
  override navigateBack(): void {
    if (this.pageToLeave()) return this.leavePage();
    const now = performance.now();
    if (now - this.lastBackPress < DOUBLE_PRESS_MS) nativeLib.exitApp();
    this.lastBackPress = now;
  }

  /**
   * Opens the page of an entry: beside the list, in the place of the one that is there, or over the
   * whole tab. `openDetail((stack, isAnimated) => stack.pushComponent(Page, { uid }, isAnimated))`
   */
  protected async openDetail(push: PushPage): Promise<void> {
    if (this.isTablet()) {
      await this.openBesideList(push);
    } else if (this.allowNavigate) {
      this.allowNavigate = false;
      setTimeout(() => (this.allowNavigate = true), SECOND_TAP_MS);
      await push(this.navigationController!, true);
    }
  }

  private async openBesideList(push: PushPage): Promise<void> {
    const stack = this.detailNavigation()!;
    stack.owner = this;
    this.latestPush = push;
    while (stack.viewStack().length > 1) stack.deleteComponentById(0);
    const isReplacing = stack.viewStack().length > 0;
    if (isReplacing) await stack.popComponent(true, true);
    // Meanwhile the user may have selected another entry, or turned the phone.
    if (this.latestPush === push && this.isTablet()) await push(stack, isReplacing);
  }

  /** Whoever opens the tab again hopes for its list. Others have probably failed with it. */
  private loadFailedList(): void {
    if (this.frame()?.hasFailed()) for (const loader of this.sliceLoaders) loader.load();
  }

  private leavePage(): void {
    if (!this.detailNavigation()?.animationInProgress()) this.detailView()?.navigateBack();
  }

  private detailView() {
    return this.detailNavigation()?.peekViewStack();
  }
}
