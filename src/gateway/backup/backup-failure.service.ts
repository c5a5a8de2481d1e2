import { inject, Injectable } from '@angular/core';
import { AlertService } from '@hb/controls';
import { mayHaveWorked } from '@hb/core/backend';
import { GatewayStatusModalService } from '../status/status-card/gateway-status-modal.service';

/** Who answers: the gateway makes and restores backups, the backend deletes them. */
const silenceTexts = {
  CREATE: 'APP.NO_ANSWER.MESSAGE',
  RESTORE: 'APP.NO_ANSWER.MESSAGE',
  DELETE: 'APP.NO_BACKEND_ANSWER.MESSAGE',
};

/** Tells the user that something could not be done with a backup. */
@Injectable({ providedIn: 'root' })
export class BackupFailureService {
  private readonly alertService = inject(AlertService);
  private readonly gatewayStatusModalService = inject(GatewayStatusModalService);
  private readonly shown = new Set<string>();

  /**
   * Tells of a failure once. A gateway may refuse a request and report its failure as well. `error` is
   * how the request has ended; a report has none.
   */
  async tell(work: 'CREATE' | 'RESTORE' | 'DELETE', error?: unknown): Promise<void> {
    const isSilent = error !== undefined && mayHaveWorked(error);
    const title = isSilent ? 'APP.NO_ANSWER.TITLE' : `BACKUP.ERROR_TITLE_${work}`;
    const message = isSilent ? silenceTexts[work] : `BACKUP.ERROR_MESSAGE_${work}`;
    if (this.shown.has(message)) return;
    this.shown.add(message);
    this.gatewayStatusModalService.addErrorModalOpen();
    await this.alertService.ask({
      type: 'warning',
      title,
      message,
      confirm: 'BACKUP.ERROR_CONFIRM',
    });
    this.shown.delete(message);
    if (this.shown.size === 0) this.gatewayStatusModalService.removeErrorModalOpen();
  }
}
