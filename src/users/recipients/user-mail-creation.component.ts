/*
 * Lets the user type an e-mail address, checks it while typing and stores it as a recipient. The
 * check uses the list handed in when the page was opened, whereas adding loads the list afresh, so
 * that a second try doesn't create the same address twice. After success the modal closes with a
 * short delay; after a failure the page can be used again. The opener hears of both through
 * `onTried`.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import type { ModalViewBase } from '@hb/base-ui/overlays';
import { Logger, LogLevel, StringUtils } from '@hb/base-ui/util';
import { CheckedText, InputComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import { type Recipient, RecipientChannel, RecipientService } from '@hb/users/data';

/**
 * Success and failure pass the same object to the toast service, so that a later success can
 * withdraw the message of an earlier failure.
 */
const FAILURE = {
  refusal: 'USER_MAIL_CREATION.ERROR',
  silence: 'USER_MAIL_CREATION.NO_ANSWER',
};

/** For so long the page stays after the address was added, in ms. */
const CLOSING_DELAY = 500;

/** Adds an address that scenarios can write to. */
@Component({
  selector: 'hb-user-mail-creation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page
      illustration="email"
      illustrationLabel="illustration of an e-mail"
      heading="USER_MAIL_CREATION.TITLE"
      description="USER_MAIL_CREATION.DESCRIPTION"
      [isBusy]="isBusy()"
    >
      <hbc-input
        name="user-mail"
        type="email"
        size="hbc-input-large"
        isAutocapitalized="off"
        [maxLength]="100"
        [label]="'USER_MAIL_CREATION.INPUT_MAIL' | translate"
        [placeholder]="'USER_MAIL_CREATION.INPUT_LABEL' | translate"
        [isDisabled]="isBusy()"
        [checkedText]="mail"
      />
      <hb-step-button
        label="USER_MAIL_CREATION.BUTTON.LABEL"
        [isDisabled]="!mail.valid()"
        (pressed)="createRecipient()"
      />
    </hb-step-page>
  `,
})
export class UserMailCreationComponent extends BaseView {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly recipientService = inject(RecipientService);
  private readonly successToastService = inject(SuccessToastService);

  /** The recipients that are there already. */
  readonly recipients = input<readonly Recipient[]>([]);
  /**
   * Has to be set before `navigateBack` runs, which closes this modal instead of going back a
   * page.
   */
  parentModal!: ModalViewBase;
  /** Called after each try: the address may be there although the answer got lost. */
  onTried: () => void = () => undefined;

  override readonly navigationItem = titleBar(this, 'USER_MAIL_CREATION.NAV_TITLE');
  override readonly backIgnoresModals = signal(true);

  protected readonly isBusy = signal(false);
  protected readonly mail = new CheckedText(
    (address) => this.checkAddress(address),
    inject(ENVIRONMENT).globals.debounceCreateNewMailRecipientInputTimeMs,
  );

  override navigateBack(): void {
    this.parentModal.close();
  }

  /**
   * `isBusy` disables the field while a try is under way. It is cleared only after a failure:
   * after success it stays set until the modal closes, so nothing can be typed in the meantime.
   */
  protected async createRecipient(): Promise<void> {
    this.isBusy.set(true);
    try {
      await this.addRecipient(this.mail.text());
      this.errorToastService.withdrawFailure(FAILURE);
      this.successToastService.show('USER_MAIL_CREATION.SUCCESS');
      // This only schedules the closing. `onTried` below runs first, so the opener can load its
      // list while the page is still visible.
      setTimeout(() => this.navigateBack(), CLOSING_DELAY);
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'UserMailCreationComponent', 'Could not add an address:', error);
      this.errorToastService.showFailure(error, FAILURE);
      this.isBusy.set(false);
    }
    this.onTried();
  }

  private async addRecipient(address: string): Promise<void> {
    // An earlier try may have worked, and only its answer got lost.
    const recipients = await this.recipientService.loadAllRecipients();
    if (hasAddress(recipients, address)) return;
    // The address also serves as the label, as the page asks for no other name.
    const recipient = { label: address, channel: RecipientChannel.EMAIL, address };
    await this.recipientService.createNewRecipient(recipient);
  }

  /**
   * True accepts the text, a string is the key of the message that says why not, and false rejects
   * it without a message.
   */
  private checkAddress(address: string): boolean | string {
    // An empty field is no mistake yet, so it must be handled before the rule for addresses, which
    // would give a message.
    if (address === '') return false;
    if (hasAddress(this.recipients(), address)) {
      return 'USER_MAIL_CREATION.VALIDATION.ALREADY_CREATED';
    }
    // A valid address gives true, and otherwise `||` passes on the key.
    return StringUtils.isValidEMail(address) || 'USER_MAIL_CREATION.VALIDATION.AGAINST_RULE';
  }
}

function hasAddress(recipients: readonly Recipient[], address: string): boolean {
  return recipients.some((recipient) => recipient.address === address);
}
