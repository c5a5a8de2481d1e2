/*
 * Finds a menu entry by its id and has the screen opener open the page behind its href, with the
 * menu registry as the place to look that page up. An analytics item is first reduced to the
 * measurement of its category; the check and the opening derive it in the same way, so they agree
 * on which items have one.
 */
import { inject, Injectable } from '@angular/core';
import type { BaseView, Bindings } from '@hb/base-ui/navigation';
import type { AnalyticsItem, MenuNavigation } from '@hb/core/navigation';
import { MenuRegistryService, ScreenOpener } from '@hb/core/registry';
import { findMenuItem, MenuEntryId } from '@hb/menu/data';
import { getItemLook, type ItemCategory } from '@hb/things/data';

/** Opens pages of the menu from other tabs, above the fresh first page of the menu. */
@Injectable({ providedIn: 'root' })
export class MenuNavigationService implements MenuNavigation {
  private readonly registry = inject(MenuRegistryService);
  private readonly screenOpener = inject(ScreenOpener);

  canNavigateToAnalytics(item: AnalyticsItem): boolean {
    const page = findMenuItem(MenuEntryId.ANALYTICS)?.href;
    return !!page && !!findMeasurement(item) && this.registry.has(page);
  }

  openMenuAnalytics(item: AnalyticsItem, menu: BaseView): void {
    const measurement = findMeasurement(item);
    // When the category has no measurement this passes undefined, and the page opens with the
    // bindings of its menu entry.
    this.open(MenuEntryId.ANALYTICS, menu, measurement && { itemUIDs: [item.uid], measurement });
  }

  openMenuGateway(menu: BaseView): void {
    this.open(MenuEntryId.GATEWAY_OVERVIEW, menu);
  }

  private open(id: MenuEntryId, { navigationController }: BaseView, inputs?: Bindings): void {
    const { compBindings, href } = findMenuItem(id) ?? {};
    // An id without an entry or an href opens nothing, with no error.
    if (!href) return;
    void this.screenOpener.openPage(
      navigationController,
      MenuRegistryService,
      href,
      inputs ?? compBindings,
    );
  }
}

function findMeasurement({ category }: AnalyticsItem) {
  return getItemLook(category as ItemCategory | undefined).analyticsMeasurement;
}
