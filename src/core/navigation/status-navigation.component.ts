import { computed, Directive, inject, type Signal, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BaseView, type NavigationItem, type TopBarItem } from '@hb/base-ui/navigation';
import { WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { backItem } from './back-item';

/**
 * The base of most screens: a top bar with a title, an arrow that leads back and, while the gateway
 * is not connected, a subtitle that says so. A screen names its title,
 * `override readonly title = translate('CHANGELOG.NAV_TITLE')`, and what else differs.
 */
@Directive()
export abstract class StatusNavigationComponent extends BaseView {
  protected readonly translateService = inject(TranslateService);

  readonly title: Signal<string> = signal('');
  /** Shown while the gateway is connected. */
  readonly defaultSubTitle: Signal<string> = signal('');
  readonly topBarItemsLeft: Signal<readonly TopBarItem[]> = computed(() => [
    backItem(this, this.translateService),
  ]);
  readonly topBarItemsRight: Signal<readonly TopBarItem[]> = signal([]);

  readonly websocketStatus = inject(StoreService).signal(({ app }) => app.websocketStatus);
  readonly subTitle = computed(() => {
    const status = this.websocketStatus();
    return status === WebsocketStatus.CONNECTED
      ? this.defaultSubTitle()
      : this.text(`STATUS_NAVIGATION_COMPONENT.STATE_${status}`);
  });

  override readonly navigationItem: Signal<NavigationItem> = computed(() => ({
    showApplicationBar: true,
    title: this.title(),
    subTitle: this.subTitle(),
    topBarItemsLeft: this.topBarItemsLeft(),
    topBarItemsRight: this.topBarItemsRight(),
  }));

  /** A text of the table. It follows the table when read in a template or a `computed`. */
  protected text(key: string, parameters?: Record<string, unknown>): string {
    return this.translateService.instant(key, parameters);
  }
}
