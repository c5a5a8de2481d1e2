import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { IconToastComponent, type ToastData, ToastService } from '@hb/base-ui/overlays';

/** Shows toasts of one look, with texts from the translation table. */
export abstract class TextToast {
  private readonly toastService = inject(ToastService);
  protected readonly translateService = inject(TranslateService);

  protected abstract readonly look: ToastData;

  /** The key names what has happened: its texts lie below it as TITLE and MESSAGE. */
  show(key: string, lifeTime?: number, values?: object): void {
    this.showTexts(`${key}.TITLE`, `${key}.MESSAGE`, lifeTime, values);
  }

  /** For texts whose keys have other names. `values` fill their placeholders. */
  showTexts(titleKey: string, textKey: string, lifeTime = 5000, values?: object): void {
    this.toastService.createToast(IconToastComponent, {
      toast: {
        ...this.look,
        title: this.translateService.instant(titleKey, values),
        text: this.translateService.instant(textKey, values),
      },
      lifeTime,
    });
  }

  /** Hides the toasts with these titles, for when what they say is no longer true. */
  withdraw(...titleKeys: readonly string[]): void {
    const titles = titleKeys.map((key) => this.translateService.instant(key));
    for (const { uid, parameters } of this.toastService.toasts()) {
      if (titles.includes(parameters.toast.title)) this.toastService.hideToastByUid(uid);
    }
  }
}
