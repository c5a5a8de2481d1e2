import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AlertService } from '@hb/controls';
import { ENVIRONMENT } from '../settings/environment';
import { InAppBrowser, type WebPage } from '@hb/platform';

/** Shows pages of the web in a way that leads back to the app. */
@Injectable({ providedIn: 'root' })
export class WebPageService {
  private readonly alertService = inject(AlertService);
  private readonly color = inject(ENVIRONMENT).brandColorPrimary;
  private readonly inAppBrowser = inject(InAppBrowser);
  private readonly translateService = inject(TranslateService);

  /** Shows a page on which users look around: links may lead anywhere. */
  open(url: string): void {
    void this.show({ url, isFree: true });
  }

  /**
   * Shows a page on which users have something to do, and resolves when they are back. The page
   * closes by itself once its address begins with `closeAt`.
   */
  visit(url: string, closeAt?: string): Promise<void> {
    return this.show({ url, closeAt });
  }

  private async show(page: Omit<WebPage, 'closeButton'>): Promise<void> {
    const caption = this.translateService.instant('THING_BINDING_WIZARD.BROWSER_CLOSE_CAPTION');
    const webPage = { ...page, closeButton: { caption, color: this.color } };
    if (await this.inAppBrowser.open(webPage)) return;
    // The browser has blocked the page. It allows one right after a tap, so the user is asked.
    const isWanted = await this.alertService.ask({
      title: 'WEB_PAGE.BLOCKED.TITLE',
      message: 'WEB_PAGE.BLOCKED.TEXT',
      confirm: 'WEB_PAGE.BLOCKED.OPEN',
      cancel: 'WEB_PAGE.BLOCKED.CANCEL',
    });
    if (isWanted) await this.inAppBrowser.open(webPage);
  }
}
