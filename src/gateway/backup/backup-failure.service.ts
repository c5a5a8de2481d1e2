import { inject, Injectable } from '@angular/core';
import { AlertService } from '@hb/controls';
import { GatewayStatusModalService } from '../status/status-card/gateway-status-modal.service';

/** Tells the user that something could not be done with a backup. */
@Injectable({ providedIn: 'root' })
export class BackupFailureService {
  private readonly alertService = inject(AlertService);
  private readonly gatewayStatusModalService = inject(GatewayStatusModalService);
  private readonly shown = new Set<string>();

  /** Tells of a failure once. A gateway may refuse a request and report its failure as well. */
  async tell(work: 'CREATE' | 'RESTORE' | 'DELETE'): Promise<void> {
    if (this.shown.has(work)) return;
    this.shown.add(work);
    this.gatewayStatusModalService.addErrorModalOpen();
    await this.alertService.ask({
      type: 'warning',
      title: `BACKUP.ERROR_TITLE_${work}`,
      message: `BACKUP.ERROR_MESSAGE_${work}`,
      confirm: 'BACKUP.ERROR_CONFIRM',
    });
    this.shown.delete(work);
    if (this.shown.size === 0) this.gatewayStatusModalService.removeErrorModalOpen();
  }
}
