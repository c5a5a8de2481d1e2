import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ENVIRONMENT } from '../storage/environment';
import { InAppBrowser, type WebPage } from '@hb/platform';

/** Shows pages of the web in a way that leads back to the app. */
@Injectable({ providedIn: 'root' })
export class WebPageService {
  private readonly color = inject(ENVIRONMENT).brandColorPrimary;
  private readonly inAppBrowser = inject(InAppBrowser);
  private readonly translateService = inject(TranslateService);

  /** For pages on which users look around. */
  open(url: string): void {
    void this.show({ url, isFree: true });
  }

  /**
   * For a page on which users have something to do. Ends when they are back; the page may close by
   * itself where the address begins with `closeAt`.
   */
  visit(url: string, closeAt?: string): Promise<void> {
    return this.show({ url, closeAt });
  }

  private show(page: Omit<WebPage, 'closeButton'>): Promise<void> {
    const caption = this.translateService.instant('THING_BINDING_WIZARD.BROWSER_CLOSE_CAPTION');
    return this.inAppBrowser.open({ ...page, closeButton: { caption, color: this.color } });
  }
}
