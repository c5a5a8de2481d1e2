import { Directive, inject, signal } from '@angular/core';
import { from } from 'rxjs';
import { SubscriptionHolder } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import type { OutletModalComponent } from '@hb/controls';
import { BackupService } from '@hb/gateway/data';

interface Outcome {
  /** What the log says in the end. */
  readonly success: string;
  readonly failure: string;
  readonly succeed?: () => void;
  readonly fail?: (error: unknown) => void;
}

/** The base of the dialogs that ask before something is done with a backup. Their opener closes them. */
@Directive()
export abstract class BackupModalBase extends SubscriptionHolder {
  protected abstract readonly tag: string;
  protected readonly backupService = inject(BackupService);

  parentModal?: OutletModalComponent;

  /** Whether the request was sent. Then the dialog is locked until its opener closes it. */
  protected readonly requestPending = signal(false);

  protected cancel(): void {
    this.parentModal?.close();
  }

  protected follow(request: Promise<unknown>, outcome: Outcome): void {
    this.requestPending.set(true);
    this.subscriptions.push(
      from(request).subscribe({
        next: () => {
          Logger.log(LogLevel.INFO, this.tag, outcome.success);
          outcome.succeed?.();
        },
        error: (error: unknown) => {
          Logger.log(LogLevel.ERROR, this.tag, outcome.failure, error);
          outcome.fail?.(error);
        },
      }),
    );
  }
}
