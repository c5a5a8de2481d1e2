/*
 * Asks for confirmation and then has the backend delete the one backup it was opened with. The
 * request goes to `follow` in the base class, and the card shows as busy while `requestPending` is
 * true.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import type { BackupDisplaydata } from '@hb/gateway/data';
import { BackupModalBase } from './backup-modal-base';

/** Asks before a backup is gone for good. */
@Component({
  selector: 'hb-delete-backup-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      isCard
      hasButtonRow
      heading="BACKUP.MANUAL_BACKUP"
      description="BACKUP.DELETE_DESCRIPTION"
      [subheading]="backupDisplaydata().createdDisplay"
      [isWarning]="true"
      [isBusy]="requestPending()"
    >
      <hb-step-button data-way-out isSecondary label="BACKUP.CANCEL_DELETE" (pressed)="cancel()" />
      <hb-step-button label="BACKUP.CONFIRM_DELETE" (pressed)="delete()" />
    </hb-step-page>
  `,
})
export class DeleteBackupModalComponent extends BackupModalBase {
  protected readonly tag = 'DeleteBackupModalComponent';
  /**
   * Deleting needs the gateway's uuid besides the backup's, as both are part of the request's
   * path.
   */
  private readonly gatewayUUID = inject(StoreService).getState().app.selectedGateway?.uuid ?? '';

  /**
   * Angular throws if a required input is read before it is set, so read it in the template or in
   * handlers, not in a field initialiser.
   */
  readonly backupDisplaydata = input.required<BackupDisplaydata>();

  protected delete(): void {
    const { uuid } = this.backupDisplaydata();
    this.follow(
      this.backupService.deleteBackup(this.gatewayUUID, uuid),
      'Backup delete was successful',
      'Error deleting backup ',
    );
  }
}
