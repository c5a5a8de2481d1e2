import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ENVIRONMENT } from '@hb/core/storage';
import { InAppBrowser } from '@hb/platform';

/** Shows pages of the web in a way that leads back to the app. */
@Injectable({ providedIn: 'root' })
export class WebPageService {
  private readonly color = inject(ENVIRONMENT).brandColorPrimary;
  private readonly inAppBrowser = inject(InAppBrowser);
  private readonly translateService = inject(TranslateService);

  open(url: string): void {
    const caption = this.translateService.instant('THING_BINDING_WIZARD.BROWSER_CLOSE_CAPTION');
    const closeButton = { caption, color: this.color };
    void this.inAppBrowser.open({ url, closeButton, isFree: true });
  }
}
