/*
 * Shows recipients in groups and reports what is ticked after a tap, but keeps no ticks itself.
 * The list and the ticks both come from the choice handed in. A tap goes out through onChange, and
 * whoever owns the chosen UUIDs has to store them before the choice reports the new state.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ArrayUtils } from '@hb/base-ui/util';
import {
  CheckboxComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
} from '@hb/controls';
import { ContentStateComponent } from '@hb/core/navigation';
import { isPhone, type Recipient, RecipientChannel } from '@hb/users/data';
import { isOpen, type RecipientChoice } from './recipient-choice';
import { TickedCountComponent } from './ticked-count.component';

/**
 * Both sets need the same keys, since `texts` hands out either one.
 */
const phoneTexts = {
  phones: 'SCENARIO_TASK_USER_DEVICE.USER_DEVICES',
  count: 'SCENARIO_TASK_USER_DEVICE.SELECTED_DEVICE',
  error: 'SCENARIO_TASK_USER_DEVICE.LOAD_ERROR',
};
const recipientTexts = {
  phones: 'SCENARIO_SUB_TEMPLATE_MESSAGE.RECIPIENT.PUSH',
  count: 'SCENARIO_ACTION_RECIPIENT.SELECTED_RECIPIENT',
  error: 'SCENARIO_SUB_TEMPLATE_MESSAGE.LOAD_ERROR',
};

/** Phones to tick, and the mail addresses of those who only get messages. */
@Component({
  selector: 'hb-recipient-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CheckboxComponent,
    ContentStateComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    SvgIconComponent,
    TickedCountComponent,
    TranslatePipe,
  ],
  templateUrl: './recipient-list.component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 8px;
    }

    p {
      padding: 16px;
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
})
export class RecipientListComponent {
  /** Only phones can be watched; messages also go to mail addresses. */
  readonly onlyPhones = input(false);
  readonly choice = input.required<RecipientChoice>();
  /** What is ticked after a tap, in the order of ticking. */
  readonly onChange = output<readonly string[]>();

  protected readonly texts = computed(() => (this.onlyPhones() ? phoneTexts : recipientTexts));
  protected readonly recipients = computed(() => this.choice().recipients);
  protected readonly groups = computed(() => {
    // Until the list has loaded there is no value, so the groups exist but are empty.
    const recipients = this.recipients().value() ?? [];
    const isMail = ({ channel }: Recipient) => channel === RecipientChannel.EMAIL;
    const mails = recipients.filter(isMail);
    // With onlyPhones, isPhone decides who is in. Otherwise whatever is not a mail address lands
    // here, so that no recipient is missing from both groups.
    const phones = {
      caption: this.texts().phones,
      iconId: 'thing_phone',
      recipients: recipients.filter((one) => (this.onlyPhones() ? isPhone(one) : !isMail(one))),
      emptyText: 'SCENARIO_TASK_USER_DEVICE.EMPTY',
    };
    // Open addresses go to the end, and each part keeps the order of the list: open A, confirmed
    // B, open C become B, A, C.
    const addresses = {
      caption: 'SCENARIO_SUB_TEMPLATE_MESSAGE.RECIPIENT.MAIL',
      iconId: 'mail',
      recipients: [...mails.filter((one) => !isOpen(one)), ...mails.filter(isOpen)],
      emptyText: '',
    };
    return this.onlyPhones() ? [phones] : [phones, addresses];
  });
  protected readonly isOpen = isOpen;

  protected toggle({ uuid }: Recipient): void {
    // Starts from the ticks that still count, not from all chosen UUIDs. With a vanished phone and
    // Ben chosen, a tap on Mia emits Ben and Mia.
    this.onChange.emit(ArrayUtils.toggle(this.choice().tickedUUIDs(), uuid));
  }
}
