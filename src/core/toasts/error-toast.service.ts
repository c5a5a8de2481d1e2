import { Injectable } from '@angular/core';
import { ToastStyle } from '@hb/base-ui/overlays';
import { findText } from '@hb/base-ui/util';
import { type HttpErrorEntry, type HttpResult, HttpStatus } from '../backend/http-result';
import { TextToast } from './text-toast';

/** Tells the user that something has failed. */
@Injectable({ providedIn: 'root' })
export class ErrorToastService extends TextToast {
  protected readonly look = { icon: 'warning-2', styleClass: ToastStyle.ERROR };

  override show(key = 'APP.GENERAL_ERROR', lifeTime?: number, values?: object): void {
    super.show(key, lifeTime, values);
  }

  /** For a refusal by the backend, which may name the text that says why. */
  showReason(failure: unknown, lifeTime?: number): void {
    const { code, content } = failure as Partial<HttpResult<Partial<HttpErrorEntry>[]>>;
    const reason = code === HttpStatus.NOT_FOUND ? undefined : content?.[0]?.messageKey;
    const isKnown = reason && findText(this.translateService, reason);
    this.showTexts(
      'APP.GENERAL_ERROR.TITLE',
      isKnown ? reason : 'APP.GENERAL_ERROR.MESSAGE',
      lifeTime,
    );
  }
}
