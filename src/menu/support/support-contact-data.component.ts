/*
 * Collects the name and the mail address for a request for help. One load fetches the support data
 * and the known recipients, and gives the form its first values. Edits go into a linked signal,
 * whether typed as a name or picked from the list page, which calls back with a position. The step
 * forward passes the edited contact on, while going back clears the request.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Logger, LogLevel, withTimeout } from '@hb/base-ui/util';
import { ChoiceFieldComponent, InputComponent } from '@hb/controls';
import {
  ContentStateComponent,
  PageContent,
  StepButtonComponent,
  StepPageComponent,
} from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import type { ContactInformation } from '@hb/menu/data';
import { type Recipient, RecipientChannel, RecipientService } from '@hb/users/data';
import { ChooseListComponent } from './choose-list.component';
import { SupportCategoryComponent } from './support-category.component';
import { SupportStepBase } from './support-step-base';

/** The first page of a request for help: who asks, and where the answer goes. */
@Component({
  selector: 'hb-support-contact-data',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ChoiceFieldComponent,
    ContentStateComponent,
    InputComponent,
    StepButtonComponent,
    StepPageComponent,
    TranslatePipe,
  ],
  template: `
    <hb-step-page
      heading="SUPPORT.CONTACT_DATA.HEADING"
      description="SUPPORT.CONTACT_DATA.DESCRIPTION"
    >
      @if (contact(); as contact) {
        <hbc-input
          size="hbc-input-large"
          [label]="'SUPPORT.CONTACT_DATA.NAME_TITLE' | translate"
          [placeholder]="'SUPPORT.CONTACT_DATA.NAME_TITLE' | translate"
          [text]="contact.name"
          (textChange)="change({ name: $event })"
        />
        <hbc-choice-field
          iconId="mail"
          [hasChoice]="hasChoice()"
          [label]="'SUPPORT.CONTACT_DATA.EMAIL_TITLE' | translate"
          [value]="contact.email"
          (onClick)="openMailList(contact.email)"
        />
      } @else {
        <hb-content-state textKey="SUPPORT.CONTACT_DATA.CONNECTION_PROBLEM" [content]="content" />
      }
      <hb-step-button
        label="SUPPORT.CONTINUE"
        [isDisabled]="!validInput()"
        (pressed)="navigateToNextStep()"
      />
    </hb-step-page>
  `,
})
export class SupportContactDataComponent extends SupportStepBase {
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly recipientService = inject(RecipientService);
  private readonly translateService = inject(TranslateService);

  protected readonly content = new PageContent(
    async () => {
      // Both requests run at once under one time limit. If either fails, nothing below runs and
      // supportData keeps its value.
      const [data, recipients] = await withTimeout(
        Promise.all([
          this.supportService.getSupportData(),
          this.recipientService.loadAllRecipients(),
        ]),
        this.longestWait,
      );
      this.supportData.set(data);
      const { contactInformation } = data;
      const { email } = contactInformation;
      const mails = findMails(recipients);
      // The stored address may be missing from the confirmed ones. It is then put in front, so
      // that users can return to it: "c" with the known "a" and "b" gives "c", "a", "b". An empty
      // address is not added.
      const isKnown = !email || mails.includes(email);
      return { contactInformation, mails: isKnown ? mails : [email, ...mails] };
    },
    (error) => {
      const text = 'Could not get customer informations for support contact:';
      Logger.log(LogLevel.ERROR, 'SupportContactDataComponent', text, error);
    },
  );
  /**
   * Starts with the loaded contact and takes the edits on top; a new load replaces them. While it
   * is undefined, the template shows the state of the load in place of the form.
   */
  protected readonly contact = linkedSignal(() => this.content.value()?.contactInformation);
  private readonly allKnownMails = computed(() => this.content.value()?.mails ?? []);
  /**
   * One address that is already in use leaves nothing to choose. Without a current address, a
   * single known one is a choice.
   */
  protected readonly hasChoice = computed(() =>
    this.allKnownMails().some((mail) => mail !== this.contact()?.email),
  );
  /**
   * Blanks alone do not count as a name. Before the load is done there is no contact, so this is
   * false and the button stays disabled.
   */
  protected readonly validInput = computed(
    () => !!this.contact()?.name.trim() && !!this.contact()?.email,
  );

  /** Who leaves the first page gives up the request. */
  override navigateBack(): void {
    this.supportService.clearSupportData();
    super.navigateBack();
  }

  protected change(change: Partial<ContactInformation>): void {
    // Keeps the fields that the change does not name, so a new name leaves the address alone. The
    // new object lets the signal notice the change, and without a contact nothing is made up.
    this.contact.update((contact) => contact && { ...contact, ...change });
  }

  protected openMailList(current: string): void {
    // Read once, so that the position in the answer refers to the very array the rows were made
    // from, even if the content changes while the list is open.
    const mails = this.allKnownMails();
    const inputs = {
      navigationTitle: this.translateService.instant('SUPPORT.NAV_TITLE'),
      choosableList: mails.map((label) => ({ label, iconId: 'mail', selected: label === current })),
      itemClick: (index: number) => this.change({ email: mails[index] }),
    };
    void this.navigationController?.pushComponent(ChooseListComponent, inputs, true);
  }

  protected navigateToNextStep(): void {
    // The button needs valid input, and that needs a contact, so the assertion holds.
    this.goOn({ contactInformation: this.contact()! }, SupportCategoryComponent);
  }
}

/** Those that their owners have confirmed. Their names are the addresses. */
function findMails(recipients: readonly Recipient[]): string[] {
  // Keeps enabled mail recipients only. An empty array in place of a missing label vanishes when
  // flattened, so the labels "a", none and "b" give "a" and "b".
  return recipients
    .filter(({ channel, enabled }) => channel === RecipientChannel.EMAIL && enabled)
    .flatMap(({ label }) => label || []);
}
