import { Directive, input } from '@angular/core';
import { ModalViewBase } from '@hb/base-ui/overlays';
import { ModalType } from './modal-button';

/** The base of what the modal service opens with a look: `create(TheModal, { type: 'warning' })`. */
@Directive()
export abstract class MessageModalBase extends ModalViewBase {
  readonly type = input<ModalType | null>('information');
}
