import { Directive, input } from '@angular/core';
import { ModalViewBase } from '@hb/base-ui/overlays';
import { ModalType } from './modal-button';

/** The base of dialogs whose type sets their look: `create(TheModal, { type: 'warning' })`. */
@Directive()
export abstract class MessageModalBase extends ModalViewBase {
  readonly type = input<ModalType | null>('information');
}
