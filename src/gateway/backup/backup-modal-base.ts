import { Directive, inject, signal } from '@angular/core';
import { from } from 'rxjs';
import { SubscriptionHolder } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import type { OutletModalComponent } from '@hb/controls';
import { BackupService } from '@hb/gateway/data';

/** The base of the dialogs that ask before something is done with a backup. Their opener closes them. */
@Directive()
export abstract class BackupModalBase extends SubscriptionHolder {
  protected abstract readonly tag: string;
  protected readonly backupService = inject(BackupService);

  parentModal?: OutletModalComponent;
  /** Called when the request has ended, well or badly, unless the dialog has gone by then. */
  onEnded!: (request: Promise<unknown>) => void;

  /** Whether the request was sent. Then the dialog is locked until its opener closes it. */
  protected readonly requestPending = signal(false);

  protected cancel(): void {
    this.parentModal?.close();
  }

  /** The texts are for the log. */
  protected follow(request: Promise<unknown>, success: string, failure: string): void {
    this.requestPending.set(true);
    this.subscriptions.push(
      from(request).subscribe({
        next: () => {
          Logger.log(LogLevel.INFO, this.tag, success);
          this.onEnded(request);
        },
        error: (error: unknown) => {
          Logger.log(LogLevel.ERROR, this.tag, failure, error);
          this.onEnded(request);
        },
      }),
    );
  }
}
