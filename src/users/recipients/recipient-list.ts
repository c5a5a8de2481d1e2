import { computed, DestroyRef, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { AlertService } from '@hb/controls';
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

  /** Undefined until they have come, null when that has failed. */
  private readonly loaded = signal<readonly Recipient[] | null | undefined>(undefined);
  readonly recipients = computed(() => this.loaded() ?? []);
  readonly isLoading = computed(() => this.loaded() === undefined);
  readonly hasFailed = computed(() => this.loaded() === null);

  private latestLoad = 0;
  private readonly underWay = new Set<string>();

  /** The texts lie below the key: USED_IN_SCENARIO and ERROR_TOAST.DELETE. */
  constructor(private readonly textKey: string) {
    inject(DestroyRef).onDestroy(() => (this.latestLoad = Infinity));
    void this.load();
  }

  /** What is there stays until the answer has come. */
  async load(): Promise<void> {
    const number = ++this.latestLoad;
    const recipients = await firstValueFrom(this.recipientService.loadAllRecipients()).catch(
      (error: unknown) => {
        log(LogLevel.WARNING, 'Could not load the recipients:', error);
        return null;
      },
    );
    // An earlier answer may still hold what is deleted.
    if (number === this.latestLoad) this.loaded.set(recipients);
  }

  async delete(recipient: Recipient): Promise<void> {
    const { uuid } = recipient;
    if (this.underWay.has(uuid)) return;
    this.underWay.add(uuid);
    try {
      if (await this.scenarioUsageService.isRecipientInUse(recipient)) this.refuse();
      else {
        await firstValueFrom(this.recipientService.deleteRecipient(recipient));
        await this.load();
      }
    } catch (error) {
      log(LogLevel.ERROR, 'Could not delete a recipient:', error);
      this.errorToastService.show(`${this.textKey}.ERROR_TOAST.DELETE`, TOAST_LIFETIME);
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
