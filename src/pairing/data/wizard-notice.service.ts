import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Texts are translation keys, or stand for themselves. */
export interface WizardNotice {
  readonly type: 'information' | 'warning';
  readonly title: string;
  /** May hold markup. */
  readonly message: string;
  /** For the placeholders of title and message. */
  readonly values?: Readonly<Record<string, unknown>>;
  /** What closes it. */
  readonly confirm: string;
}

/** What the services want the user to know beside the pages of a wizard. The open wizard shows it. */
@Injectable()
export class WizardNoticeService {
  private readonly notices = new Subject<WizardNotice>();
  readonly notice$ = this.notices.asObservable();

  show(notice: WizardNotice): void {
    this.notices.next(notice);
  }
}
