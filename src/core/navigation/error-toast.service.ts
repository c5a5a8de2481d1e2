import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { IconToastComponent, ToastService, ToastStyle } from '@hb/base-ui/overlays';

/** Tells the user that something has failed. */
@Injectable({ providedIn: 'root' })
export class ErrorToastService {
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);

  /** The key names the failure: its texts lie below it as TITLE and MESSAGE. */
  show(key = 'APP.GENERAL_ERROR', lifeTime = 5000): void {
    this.showTexts(`${key}.TITLE`, `${key}.MESSAGE`, lifeTime);
  }

  /** For texts whose keys have other names. */
  showTexts(titleKey: string, textKey: string, lifeTime = 5000): void {
    this.toastService.createToast(IconToastComponent, {
      toast: {
        icon: 'warning-2',
        title: this.translateService.instant(titleKey),
        text: this.translateService.instant(textKey),
        styleClass: ToastStyle.ERROR,
      },
      lifeTime,
    });
  }
}
