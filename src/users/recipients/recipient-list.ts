import { inject } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { AlertService } from '@hb/controls';
import { followReturns, PageContent } from '@hb/core/navigation';
import { ErrorToastService } from '@hb/core/toasts';
import { ScenarioUsageService } from '@hb/scenarios/data';
import { type Recipient, RecipientService } from '@hb/users/data';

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
  constructor(private readonly textKey: string) {
    followReturns().subscribe(() => this.content.load());
  }

  async delete(recipient: Recipient): Promise<void> {
    const { uuid } = recipient;
    if (this.underWay.has(uuid)) return;
    this.underWay.add(uuid);
    const refusal = `${this.textKey}.ERROR_TOAST.DELETE`;
    // Nothing is deleted before it is known that no scenario needs it.
    let texts = { refusal, silence: refusal, about: uuid };
    try {
      if (await this.scenarioUsageService.isRecipientInUse(recipient)) this.refuse();
      else {
        texts = { ...texts, silence: 'APP.NO_BACKEND_ANSWER' };
        const isOther = (other: Recipient) => other.uuid !== uuid;
        await this.content.change(
          this.recipientService.deleteRecipient(recipient),
          (recipients) => recipients.every(isOther),
          (recipients) => recipients.filter(isOther),
        );
        this.errorToastService.withdrawFailure(texts);
      }
    } catch (error) {
      log(LogLevel.ERROR, 'Could not delete a recipient:', error);
      this.errorToastService.showFailure(error, texts);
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
