import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  CheckboxComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
} from '@hb/controls';
import { ContentStateComponent, PageContent } from '@hb/core/navigation';
import { isPhone, type Recipient, RecipientChannel, RecipientService } from '@hb/users/data';

const phoneTexts = {
  phones: 'SCENARIO_TASK_USER_DEVICE.USER_DEVICES',
  error: 'SCENARIO_TASK_USER_DEVICE.LOAD_ERROR',
  log: 'Could not load all recipients in scenario task user device:',
};
const recipientTexts = {
  phones: 'SCENARIO_SUB_TEMPLATE_MESSAGE.RECIPIENT.PUSH',
  error: 'SCENARIO_SUB_TEMPLATE_MESSAGE.LOAD_ERROR',
  log: 'Cound not execute load recipient in scenario sub template message.',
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
    TranslatePipe,
  ],
  templateUrl: './recipient-list.component.html',
  styles: `
    p {
      padding: 16px;
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
})
export class RecipientListComponent {
  private readonly recipientService = inject(RecipientService);

  /** Only phones can be watched; messages also go to mail addresses. */
  readonly onlyPhones = input(false);
  /** In the order of ticking. Phones and addresses that no longer exist stay among them. */
  readonly selectedUUIDs = input.required<readonly string[]>();
  readonly onToggle = output<string>();

  protected readonly texts = computed(() => (this.onlyPhones() ? phoneTexts : recipientTexts));
  protected readonly recipients = new PageContent(
    () => this.recipientService.loadAllRecipients(),
    (error) => Logger.log(LogLevel.ERROR, 'RecipientListComponent', this.texts().log, error),
  );
  protected readonly groups = computed(() => {
    const recipients = this.recipients.value() ?? [];
    const isMail = ({ channel }: Recipient) => channel === RecipientChannel.EMAIL;
    const mails = recipients.filter(isMail);
    const phones = {
      caption: this.texts().phones,
      iconId: 'thing_phone',
      recipients: recipients.filter((one) => (this.onlyPhones() ? isPhone(one) : !isMail(one))),
      emptyText: 'SCENARIO_TASK_USER_DEVICE.EMPTY',
    };
    const addresses = {
      caption: 'SCENARIO_SUB_TEMPLATE_MESSAGE.RECIPIENT.MAIL',
      iconId: 'mail',
      recipients: [...mails.filter((one) => !isOpen(one)), ...mails.filter(isOpen)],
      emptyText: '',
    };
    return this.onlyPhones() ? [phones] : [phones, addresses];
  });
  protected readonly isOpen = isOpen;
}

/** An address counts once its owner has confirmed it. */
function isOpen({ channel, enabled }: Recipient): boolean {
  return channel === RecipientChannel.EMAIL && enabled === false;
}
