import { Injectable } from '@angular/core';
import { ToastStyle } from '@hb/base-ui/overlays';
import { TextToast } from './text-toast';

/** Tells the user that something has failed. */
@Injectable({ providedIn: 'root' })
export class ErrorToastService extends TextToast {
  protected readonly look = { icon: 'warning-2', styleClass: ToastStyle.ERROR };

  override show(key = 'APP.GENERAL_ERROR', lifeTime?: number): void {
    super.show(key, lifeTime);
  }
}
