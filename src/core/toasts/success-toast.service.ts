import { Injectable } from '@angular/core';
import { ToastStyle } from '@hb/base-ui/overlays';
import { TextToast } from './text-toast';

/** Tells the user that something has worked. */
@Injectable({ providedIn: 'root' })
export class SuccessToastService extends TextToast {
  protected readonly look = { icon: 'additional-information', styleClass: ToastStyle.BRIGHT };
}
