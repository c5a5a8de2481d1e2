import { Injectable } from '@angular/core';
import { ToastStyle } from '@hb/base-ui/overlays';
import { findText } from '@hb/base-ui/util';
import { type HttpErrorEntry, type HttpResult, HttpStatus } from '../backend/http-result';
import { isNotDone, isRefusal } from '../backend/refusal';
import { TextToast } from './text-toast';

/** Each key names what has happened: its texts lie below it as TITLE and MESSAGE. */
interface FailureTexts {
  /**
   * For a refusal. Without it, the reason that the backend names counts, else the general error. Texts
   * whose keys have other names stand here as title and text.
   */
  readonly refusal?: string | readonly [titleKey: string, textKey: string];
  /**
   * For when nobody knows yet whether it has worked. Without it, the text speaks of the gateway, so
   * calls to the backend name one, such as APP.NO_BACKEND_ANSWER.
   */
  readonly silence?: string;
  readonly lifeTime?: number;
  /** They fill the placeholders of the texts. */
  readonly values?: object;
  /** Which one of several has failed. The success of another one leaves the message alone. */
  readonly about?: string;
}

/** Tells the user that something has failed. */
@Injectable({ providedIn: 'root' })
export class ErrorToastService extends TextToast {
  protected readonly look = { icon: 'warning-2', styleClass: ToastStyle.ERROR };

  /** What the latest failure was about. */
  private latest?: string;

  /**
   * For a request that has failed: neither silence nor a request that never left this phone reads as a
   * refusal.
   */
  showFailure(
    error: unknown,
    { refusal, silence = 'APP.NO_ANSWER', lifeTime, values, about }: FailureTexts = {},
  ): void {
    this.latest = about;
    if (isNotDone(error)) this.show(undefined, lifeTime);
    else if (!isRefusal(error)) this.show(silence, lifeTime, values);
    else if (typeof refusal === 'string') this.show(refusal, lifeTime, values);
    else if (refusal) this.showTexts(...refusal, lifeTime, values);
    else this.showReason(error, lifeTime);
  }

  /** Hides what `showFailure` has told with these texts, for when another try has worked. */
  withdrawFailure({
    refusal = 'APP.GENERAL_ERROR',
    silence = 'APP.NO_ANSWER',
    about,
  }: FailureTexts = {}): void {
    if (about !== this.latest) return;
    const title = typeof refusal === 'string' ? `${refusal}.TITLE` : refusal[0];
    this.withdraw(title, `${silence}.TITLE`, 'APP.GENERAL_ERROR.TITLE');
  }

  override show(key = 'APP.GENERAL_ERROR', lifeTime?: number, values?: object): void {
    super.show(key, lifeTime, values);
  }

  private showReason(refusal: unknown, lifeTime?: number): void {
    const { code, content } = refusal as Partial<HttpResult<Partial<HttpErrorEntry>[]>>;
    const reason = code === HttpStatus.NOT_FOUND ? undefined : content?.[0]?.messageKey;
    const isKnown = reason && findText(this.translateService, reason);
    this.showTexts(
      'APP.GENERAL_ERROR.TITLE',
      isKnown ? reason : 'APP.GENERAL_ERROR.MESSAGE',
      lifeTime,
    );
  }
}
