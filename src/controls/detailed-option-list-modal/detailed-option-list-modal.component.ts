/*
 * Shows a titled list of explained options and runs the callback of the one chosen. The inputs
 * supply the content, the title also names the host element for screen readers, and closing comes
 * from the base class.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { MessageModalBase } from '../message-modal/message-modal-base';
import { MessageModalTemplateComponent } from '../message-modal/message-modal-template.component';
import { ModalButton } from '../message-modal/modal-button';
import { injectIsOpened } from '../message-modal/opening';
import { DetailedOption } from './detailed-option';

/** A dialog that lets the user choose between options, each explained beside a large icon. */
@Component({
  selector: 'hbc-detailed-option-list-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MessageModalTemplateComponent, SvgIconComponent],
  host: { '[attr.aria-label]': 'title()' },
  templateUrl: './detailed-option-list-modal.component.html',
  styleUrl: './detailed-option-list-modal.component.scss',
})
export class DetailedOptionListModalComponent extends MessageModalBase {
  readonly title = input<string | null>();
  readonly imageUrl = input<string | null>();
  readonly buttons = input<readonly ModalButton[] | null>(null);
  readonly detailedOptions = input<readonly DetailedOption[] | null>();

  protected readonly isOpened = injectIsOpened();

  /**
   * An option without a callback leaves the dialog open. Otherwise `close()` is called first, so a
   * callback that opens another dialog does so after this one was told to close. The callback is
   * called detached from its option and must not rely on `this`.
   */
  protected executeCallback(callback: DetailedOption['callback']): void {
    if (!callback) return;
    this.close();
    callback();
  }
}
