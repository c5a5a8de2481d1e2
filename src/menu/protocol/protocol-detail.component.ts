/*
 * Loads the log of one day as text, shows it in parts and hands the file to a mail composer. Two
 * paths start from the date: on init the text is fetched and split, and on a click the path of the
 * file is fetched and attached to a mail. The support address is requested while the component is
 * created, and the mail awaits that same promise. Both paths report a missing log with the same
 * toast, while a mail that does not open has its own.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateUtils, Logger, LogLevel } from '@hb/base-ui/util';
import { ButtonComponent } from '@hb/controls';
import { ColumnComponent, StatusNavigationComponent } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { ImprintService } from '@hb/menu/data';
import { MailComposer } from '@hb/platform';
import { ProtocolService } from './protocol.service';

/**
 * Each part becomes one element, the unit whose layout the browser can skip. The placeholder
 * height in the styles stands for a part of this size, so the two belong together.
 */
const LINES_OF_PART = 200;

/** The log file of one day, to read and to send to the support. */
@Component({
  selector: 'hb-protocol-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, ColumnComponent, TranslatePipe],
  template: `
    <hb-column>
      <hbc-button
        shape="hbc-button--large"
        theme="hbc-button--filled-primary"
        [label]="'PROTOCOL_DETAIL.BUTTON_SEND.TITLE' | translate"
        (buttonClicked)="onSendProtocolClicked()"
      />
      <div>
        @for (part of protocol(); track $index) {
          <pre class="hb-protocol-detail__part">{{ part }}</pre>
        }
      </div>
    </hb-column>
  `,
  styles: `
    // A day may have tens of thousands of lines. Only those in view are laid out.
    .hb-protocol-detail__part {
      content-visibility: auto;
      contain-intrinsic-height: auto 8000px;
      margin: 0;
      font-size: 12px;
      white-space: pre-wrap;
      word-break: break-all;
    }
  `,
})
export class ProtocolDetailComponent extends StatusNavigationComponent implements OnInit {
  private readonly environment = inject(ENVIRONMENT);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly imprintService = inject(ImprintService);
  private readonly mailComposer = inject(MailComposer);
  private readonly protocolService = inject(ProtocolService);
  private readonly store = inject(StoreService);

  /** Such as "2024-05-01". */
  readonly protocolDate = input.required<string>();

  override readonly title = computed(() =>
    DateUtils.convertIsoToLocalizedDate(this.protocolDate()),
  );

  protected readonly protocol = signal<readonly string[]>([]);
  /** Asked for early, so that the mail need not wait. */
  private readonly supportMailAddress = this.imprintService
    .loadSupportEmail()
    .catch((error: unknown) => {
      // A failure becomes an empty address, so the mail can still open without a recipient. It is
      // caught here because the promise may fail long before a click awaits it, and would then
      // count as an unhandled rejection.
      log(LogLevel.WARNING, 'Could not load support email for protocol.', error);
      return '';
    });

  ngOnInit(): void {
    // The date is a required input and throws if it is read before it is bound. That is why the
    // load starts here and not in a field.
    this.protocolService.getDailyLog(this.protocolDate()).then(
      (protocol) => this.protocol.set(splitIntoParts(protocol)),
      (error: unknown) => this.reportMissingLog(error),
    );
  }

  protected async onSendProtocolClicked(): Promise<void> {
    let path: string;
    try {
      path = await this.protocolService.getLogPath(this.protocolDate());
    } catch (error) {
      // Ends the method, so a missing path brings up one toast and no mail is tried.
      return this.reportMissingLog(error);
    }
    if (!(await this.sendProtocolMail(path))) {
      this.errorToastService.show('PROTOCOL_DETAIL.ERROR_SEND');
    }
  }

  private reportMissingLog(error: unknown): void {
    log(LogLevel.WARNING, 'Could not get daily protocol.', error);
    this.errorToastService.show('PROTOCOL_DETAIL.ERROR_LOG');
  }

  private async sendProtocolMail(path: string): Promise<boolean> {
    const address = await this.supportMailAddress;
    return this.mailComposer.open({
      to: address ? [address] : [],
      subject: this.createSubject(),
      body: this.text('PROTOCOL_DETAIL.MAIL.BODY'),
      attachments: [`file://${path}`],
    });
  }

  /**
   * Joins the names, the translated subject and, if known, the customer number. With brand "A" and
   * product "B" it starts with "A B", with "A" for both just with "A".
   */
  private createSubject(): string {
    const { brandName, productName } = this.environment;
    const customerId = this.store.getState().app.user?.information?.customerId;
    // Some brands have no other name for the product.
    const names = brandName === productName ? productName : `${brandName} ${productName}`;
    const subject = `${names} ${this.text('PROTOCOL_DETAIL.MAIL.SUBJECT')}`;
    if (!customerId) return subject;
    // No space is put before the translated label, so a separator there has to come from the
    // translation.
    return `${subject}${this.text('PROTOCOL_DETAIL.MAIL.SUBJECT_CUSTOMER_ID')} ${customerId}`;
  }
}

/**
 * Cuts the text after every 200 lines. 450 lines give a count of 3, with parts of 200, 200 and 50,
 * since the last slice ends where the lines end. The line break between two parts is dropped, as
 * each part is a block of its own on the page.
 */
function splitIntoParts(text: string): string[] {
  const lines = text.split('\n');
  const count = Math.ceil(lines.length / LINES_OF_PART);
  return Array.from({ length: count }, (_, index) =>
    lines.slice(index * LINES_OF_PART, (index + 1) * LINES_OF_PART).join('\n'),
  );
}

function log(level: LogLevel, ...values: unknown[]): void {
  Logger.log(level, 'ProtocolDetailComponent', ...values);
}
