import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ClickActiveDirective } from '../button/click-active.directive';
import { ModalButton, ModalType } from './modal-button';

/** The card of a message dialog. Its buttons call their handlers; closing is the opener's job. */
@Component({
  selector: 'hbc-message-modal-template-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ClickActiveDirective],
  templateUrl: './message-modal-template.component.html',
  styleUrl: './message-modal-template.component.scss',
})
export class MessageModalTemplateComponent {
  readonly buttons = input<readonly ModalButton[] | null>([]);
  readonly imageUrl = input<string | null>();
  /** Whether the card shows its content. It is empty while it grows. */
  readonly isContentVisible = input<boolean>();
  readonly title = input<string | null>();
  readonly type = input<ModalType | null>('information');

  private readonly look = computed(() => (this.type() === 'warning' ? 'warning' : 'information'));
  protected readonly titleStyle = computed(() => `modal-template--title-${this.look()}`);
  protected readonly buttonStyle = computed(() => `modal-template--button-${this.look()}`);
  protected readonly buttonOrientation = computed(() =>
    (this.buttons()?.length ?? 0) > 2 ? 'modal-template--vertical' : 'modal-template--horizontal',
  );

  /** Whether a button is the choice that changes nothing: the first of two, or the last of more. */
  protected isOutlined(index: number): boolean {
    const count = this.buttons()?.length ?? 0;
    return count === 2 ? index === 0 : count > 2 && index === count - 1;
  }
}
