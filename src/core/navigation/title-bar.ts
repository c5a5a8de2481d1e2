import { computed, inject, type Signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { BaseView, NavigationItem } from '@hb/base-ui/navigation';
import { backItem } from './back-item';

/**
 * The top bar of a wizard's page: a title from the translation table and, unless the page is one that
 * only leads on, the arrow back. For its field: `navigationItem = titleBar(this, titleKey)`.
 */
export function titleBar(
  screen: BaseView,
  titleKey: string,
  canGoBack: () => boolean = () => true,
  subTitleKey?: string,
): Signal<NavigationItem> {
  const translateService = inject(TranslateService);
  return computed(() => ({
    showApplicationBar: true,
    title: translateService.instant(titleKey),
    subTitle: subTitleKey && translateService.instant(subTitleKey),
    topBarItemsLeft: canGoBack() ? [backItem(screen, translateService)] : [],
  }));
}
