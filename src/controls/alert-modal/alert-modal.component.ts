import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MessageModalBase } from '../message-modal/message-modal-base';
import { MessageModalTemplateComponent } from '../message-modal/message-modal-template.component';
import { ModalButton } from '../message-modal/modal-button';
import { injectIsOpened } from '../message-modal/opening';

/**
 * The app's dialog for questions and errors. It stays open until a button's handler calls `close()`
 * on the instance that the modal service returned.
 */
@Component({
  selector: 'hbc-alert-modal-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MessageModalTemplateComponent],
  host: { '[attr.aria-label]': 'title()' },
  template: `
    <div class="hbc-alert-modal">
      <hbc-message-modal-template-component
        [imageUrl]="imageUrl()"
        [title]="title()"
        [buttons]="buttons()"
        [type]="type()"
        [isContentVisible]="isOpened()"
      >
        <div class="hbc-alert-modal__message" [innerHTML]="message()"></div>
      </hbc-message-modal-template-component>
    </div>
  `,
  styleUrl: './alert-modal.component.scss',
})
export class AlertModalComponent extends MessageModalBase {
  readonly title = input<string | null>();
  /** Markup. Values from outside go in through `escapeValues`. */
  readonly message = input<string | null>();
  readonly buttons = input<readonly ModalButton[] | null>(null);
  readonly imageUrl = input<string | null>();

  protected readonly isOpened = injectIsOpened();
}
