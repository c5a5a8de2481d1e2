import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, type Observable } from 'rxjs';
import { ModalService } from '@hb/base-ui/overlays';
import { translateIfKey } from '@hb/base-ui/util';
import type { ModalType } from '../message-modal/modal-button';
import { AlertModalComponent } from './alert-modal.component';
import { escapeValues } from './escape-values';

/** A question or a notice for the user. Texts are translation keys, or plain texts. */
export interface Question {
  readonly title: string;
  /** May hold markup. */
  readonly message: string;
  /** The values for the placeholders in title and message. */
  readonly values?: Readonly<Record<string, unknown>>;
  readonly confirm: string;
  /** The second button. Left out, there is nothing to choose. */
  readonly cancel?: string;
  readonly type?: ModalType;
  readonly imageUrl?: string | null;
}

/** Asks and tells the user something in a dialog. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly modalService = inject(ModalService);
  private readonly translateService = inject(TranslateService);

  /** Asks, and resolves with whether the user has confirmed. Closing the dialog counts as a no. */
  ask({ title, message, values = {}, confirm, cancel, ...look }: Question): Promise<boolean> {
    const translate = (text: string, parameters?: Readonly<Record<string, unknown>>) =>
      translateIfKey(this.translateService, text, parameters);
    const answer$: Observable<boolean> = this.modalService.ask(AlertModalComponent, (answer) => ({
      ...look,
      title: translate(title, values),
      message: translate(message, escapeValues(values)),
      buttons: [
        ...(cancel ? [{ caption: translate(cancel), handler: () => answer(false) }] : []),
        { caption: translate(confirm), handler: () => answer(true) },
      ],
    }));
    return firstValueFrom(answer$, { defaultValue: false });
  }
}
