import { inject, Injectable } from '@angular/core';
import { type Bindings, NavigationService } from '@hb/base-ui/navigation';
import type { AnalyticsItem, MenuNavigation } from '@hb/core/navigation';
import { MenuRegistryService, ScreenOpener } from '@hb/core/registry';
import { findMenuItem, MenuEntryId } from '@hb/menu/data';
import { getItemLook, type ItemCategory } from '@hb/things/data';

/** Opens pages of the menu from other tabs, above the fresh first page of the menu. */
@Injectable({ providedIn: 'root' })
export class MenuNavigationService implements MenuNavigation {
  private readonly navigationService = inject(NavigationService);
  private readonly registry = inject(MenuRegistryService);
  private readonly screenOpener = inject(ScreenOpener);

  canNavigateToAnalytics(item: AnalyticsItem): boolean {
    const page = findMenuItem(MenuEntryId.ANALYTICS)?.href;
    return !!page && !!findMeasurement(item) && this.registry.has(page);
  }

  openMenuAnalytics(item: AnalyticsItem): void {
    const measurement = findMeasurement(item);
    this.open(MenuEntryId.ANALYTICS, measurement && { itemUIDs: [item.uid], measurement });
  }

  openMenuGateway(): void {
    this.open(MenuEntryId.GATEWAY_OVERVIEW);
  }

  private open(id: MenuEntryId, inputs?: Bindings): void {
    const { compBindings, href } = findMenuItem(id) ?? {};
    const stack = this.navigationService.currentView()?.navigationController;
    if (!href) return;
    void this.screenOpener.openPage(stack, MenuRegistryService, href, inputs ?? compBindings);
  }
}

function findMeasurement({ category }: AnalyticsItem) {
  return getItemLook(category as ItemCategory | undefined).analyticsMeasurement;
}
