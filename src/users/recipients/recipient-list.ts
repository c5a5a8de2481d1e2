import { inject } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { AlertService } from '@hb/controls';
import { PageContent } from '@hb/core/navigation';
import { ErrorToastService } from '@hb/core/toasts';
import { ScenarioUsageService } from '@hb/scenarios/data';
import { type Recipient, RecipientService } from '@hb/users/data';

const TOAST_LIFETIME = 3000;

/**
 * The phones and addresses that get messages, for pages that show some of them and let the user delete
 * them. None goes while a scenario needs it. Create it where `inject()` works.
 */
export class RecipientList {
  private readonly alertService = inject(AlertService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly recipientService = inject(RecipientService);
  private readonly scenarioUsageService = inject(ScenarioUsageService);

  readonly content = new PageContent(
    () => this.recipientService.loadAllRecipients(),
    (error) => log(LogLevel.WARNING, 'Could not load the recipients:', error),
  );

  private readonly underWay = new Set<string>();

  /** The texts lie below the key: USED_IN_SCENARIO and ERROR_TOAST.DELETE. */
  constructor(private readonly textKey: string) {}

  async delete(recipient: Recipient): Promise<void> {
    const { uuid } = recipient;
    const failure = `${this.textKey}.ERROR_TOAST.DELETE`;
    if (this.underWay.has(uuid)) return;
    this.underWay.add(uuid);
    try {
      if (await this.scenarioUsageService.isRecipientInUse(recipient)) this.refuse();
      else {
        await this.recipientService.deleteRecipient(recipient);
        this.errorToastService.withdraw(`${failure}.TITLE`);
        await this.content.load();
      }
    } catch (error) {
      log(LogLevel.ERROR, 'Could not delete a recipient:', error);
      this.errorToastService.show(failure, TOAST_LIFETIME);
    }
    this.underWay.delete(uuid);
  }

  private refuse(): void {
    const texts = `${this.textKey}.USED_IN_SCENARIO`;
    void this.alertService.ask({
      title: `${texts}.HEADING`,
      message: `${texts}.TEXT`,
      confirm: `${texts}.CLOSE`,
    });
  }
}

function log(level: LogLevel, ...values: unknown[]): void {
  Logger.log(level, 'RecipientList', ...values);
}
