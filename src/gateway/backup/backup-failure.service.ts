import { inject, Injectable } from '@angular/core';
import { AlertService } from '@hb/controls';
import { isNotDone, isRefusal } from '@hb/core/backend';
import { GatewayStatusModalService } from '../status/status-card/gateway-status-modal.service';

type Work = 'CREATE' | 'RESTORE' | 'DELETE';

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
  async tell(work: Work, error?: unknown): Promise<void> {
    const [title, message] = findTexts(work, error);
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

function findTexts(work: Work, error: unknown): readonly [title: string, message: string] {
  if (isNotDone(error)) return ['APP.GENERAL_ERROR.TITLE', 'APP.GENERAL_ERROR.MESSAGE'];
  return error === undefined || isRefusal(error)
    ? [`BACKUP.ERROR_TITLE_${work}`, `BACKUP.ERROR_MESSAGE_${work}`]
    : ['APP.NO_ANSWER.TITLE', silenceTexts[work]];
}
