import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { combineLatest, first, timeout } from 'rxjs';
import { filterDefined, Logger, LogLevel } from '@hb/base-ui/util';
import { ChoiceFieldComponent, InputComponent } from '@hb/controls';
import { LoadStateComponent, StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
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
    InputComponent,
    LoadStateComponent,
    StepButtonComponent,
    StepPageComponent,
    TranslatePipe,
  ],
  template: `
    <hb-step-page
      heading="SUPPORT.CONTACT_DATA.HEADING"
      description="SUPPORT.CONTACT_DATA.DESCRIPTION"
      [notice]="hasConnectionProblem() ? 'SUPPORT.CONTACT_DATA.CONNECTION_PROBLEM' : null"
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
      } @else if (!hasConnectionProblem()) {
        <hb-load-state [isLoading]="true" />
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
  private readonly translateService = inject(TranslateService);

  protected readonly contact = signal<ContactInformation | undefined>(undefined);
  private readonly allKnownMails = signal<readonly string[]>([]);
  protected readonly hasChoice = computed(() =>
    this.allKnownMails().some((mail) => mail !== this.contact()?.email),
  );
  protected readonly hasConnectionProblem = signal(false);
  protected readonly validInput = computed(
    () => !!this.contact()?.name.trim() && !!this.contact()?.email,
  );

  constructor() {
    super();
    combineLatest([
      toObservable(this.supportData).pipe(filterDefined()),
      inject(RecipientService).loadAllRecipients(),
    ])
      .pipe(
        first(),
        timeout(inject(ENVIRONMENT).globals.gatewayResponseTimeout),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: ([{ contactInformation }, recipients]) => {
          const { email } = contactInformation;
          const mails = findMails(recipients);
          this.allKnownMails.set(email && !mails.includes(email) ? [email, ...mails] : mails);
          this.contact.set(contactInformation);
        },
        error: (error: unknown) => {
          const text = 'Could not get customer informations for support contact:';
          Logger.log(LogLevel.ERROR, 'SupportContactDataComponent', text, error);
          this.hasConnectionProblem.set(true);
        },
      });
  }

  /** Who leaves the first page gives up the request. */
  override navigateBack(): void {
    this.supportService.clearSupportData();
    super.navigateBack();
  }

  protected change(change: Partial<ContactInformation>): void {
    this.contact.update((contact) => contact && { ...contact, ...change });
  }

  protected openMailList(current: string): void {
    const mails = this.allKnownMails();
    const inputs = {
      navigationTitle: this.translateService.instant('SUPPORT.NAV_TITLE'),
      choosableList: mails.map((label) => ({ label, iconId: 'mail', selected: label === current })),
      itemClick: (index: number) => this.change({ email: mails[index] }),
    };
    void this.navigationController?.pushComponent(ChooseListComponent, inputs, true);
  }

  protected navigateToNextStep(): void {
    this.goOn({ contactInformation: this.contact()! }, SupportCategoryComponent);
  }
}

/** Those that their owners have confirmed. Their names are the addresses. */
function findMails(recipients: readonly Recipient[]): string[] {
  return recipients
    .filter(({ channel, enabled }) => channel === RecipientChannel.EMAIL && enabled)
    .flatMap(({ label }) => label || []);
}
