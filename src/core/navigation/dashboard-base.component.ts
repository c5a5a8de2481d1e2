import { computed, Directive, inject, OnInit, signal, viewChild } from '@angular/core';
import { Subject } from 'rxjs';
import { OrientationService } from '@hb/base-ui/components';
import { type BaseView, NavigationHeadlessComponent } from '@hb/base-ui/navigation';
import { nativeLib } from '@hb/platform';
import { ENVIRONMENT } from '../storage/environment';
import { backItem } from './back-item';
import { DashboardService } from './dashboard.service';
import { StatusNavigationComponent } from './status-navigation.component';

const DOUBLE_PRESS_MS = 300;

/**
 * The base of the root screens of the tabs. On a tablet, the template of a dashboard holds a second
 * stack beside its list, an `hbb-navigation-headless`, whose top screen appears and disappears with
 * the dashboard.
 */
@Directive()
export abstract class DashboardBaseComponent extends StatusNavigationComponent implements OnInit {
  protected readonly dashboardService = inject(DashboardService);
  private readonly brandColor = inject(ENVIRONMENT).brandColorPrimary;

  /** For the animations of the dashboards. */
  readonly colorSettings = { fillBrandOuter: this.brandColor, fillBrandInner: this.brandColor };
  /** Decided once: turning the device does not change the layout. */
  readonly isTablet = inject(OrientationService).isTabletMode();
  readonly navigateBackClicked$ = new Subject<void>();
  /** False while a navigation of this dashboard is under way. */
  allowNavigate = true;

  private readonly backNavigationVisible = signal(false);
  override readonly topBarItemsLeft = computed(() =>
    this.backNavigationVisible() ? [backItem(this, this.translateService)] : [],
  );

  protected readonly detailNavigation = viewChild(NavigationHeadlessComponent);
  private lastBackPress = -Infinity;

  ngOnInit(): void {
    this.dashboardService.changeEditable(false);
  }

  override onViewAppearStarts(): void {
    super.onViewAppearStarts();
    this.detailView()?.onViewAppearStarts();
  }

  override onViewAppears(): void {
    super.onViewAppears();
    this.detailView()?.onViewAppears();
  }

  override onViewDisappearStarts(): void {
    super.onViewDisappearStarts();
    this.detailView()?.onViewDisappearStarts();
  }

  override onViewDisappears(): void {
    super.onViewDisappears();
    this.detailView()?.onViewDisappears();
  }

  /** Pops nothing, for the dashboard is the first screen. Pressed twice quickly, it ends the app. */
  override navigateBack(): void {
    const now = performance.now();
    if (now - this.lastBackPress < DOUBLE_PRESS_MS) nativeLib.exitApp();
    this.lastBackPress = now;
  }

  /** Leaves only the top screen in the detail pane. */
  protected cleanUpViewStack(): void {
    const stack = this.detailNavigation();
    while (stack && stack.viewStack().length > 1) stack.deleteComponentById(0);
  }

  /** Shows an arrow for the detail pane. A phone has none. */
  protected setBackNavigationVisibilty(isVisible: boolean): void {
    this.backNavigationVisible.set(isVisible && this.isTablet);
  }

  private detailView(): BaseView | null | undefined {
    return this.detailNavigation()?.peekViewStack();
  }
}
