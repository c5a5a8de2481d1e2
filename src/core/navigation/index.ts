export { backItem } from './back-item';
export { DashboardBaseComponent } from './dashboard-base.component';
export { DashboardService } from './dashboard.service';
export { ErrorToastService } from './error-toast.service';
export { PushNavigationService, type PushNavigationTarget } from './push-navigation.service';
export { SortableListBase } from './sortable-list-base';
export { StatusNavigationComponent } from './status-navigation.component';
export { type AnalyticsItem, MenuNavigation, TabChangeService } from './tab-change.service';
export { TabbarRegistrationService } from './tabbar-registration.service';
