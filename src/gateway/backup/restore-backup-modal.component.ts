/*
 * Asks for confirmation and then orders the gateway to restore the backup it was opened with. The
 * heading depends on the type of the backup, and the request goes to `follow` in the base class.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import type { BackupDisplaydata } from '@hb/gateway/data';
import { BackupModalBase } from './backup-modal-base';
import { translateType } from './backup-text';

/** Asks before the gateway goes back to how it was. */
@Component({
  selector: 'hb-restore-backup-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      isCard
      hasButtonRow
      illustration="backup-restore"
      description="BACKUP.INSTALL_DIALOG"
      [heading]="backupTitle()"
      [subheading]="backupDisplaydata().createdDisplay"
      [isBusy]="requestPending()"
    >
      <hb-step-button data-way-out isSecondary label="BACKUP.CANCEL_RESTORE" (pressed)="cancel()" />
      <hb-step-button label="BACKUP.CONFIRM_RESTORE" (pressed)="restore()" />
    </hb-step-page>
  `,
})
export class RestoreBackupModalComponent extends BackupModalBase {
  protected readonly tag = 'RestoreBackupModalComponent';
  private readonly translateService = inject(TranslateService);

  readonly backupDisplaydata = input.required<BackupDisplaydata>();

  /**
   * The type `MANUAL` leads to the key `BACKUP.RESTORE_MANUAL_BACKUP`; a type without a text gets
   * the general heading. Being computed, it first reads the required input when the template asks
   * for it, by which time it is set.
   */
  protected readonly backupTitle = computed(() =>
    translateType(
      this.translateService,
      `BACKUP.RESTORE_${this.backupDisplaydata().type}_BACKUP`,
      'BACKUP.RESTORE_BACKUP',
    ),
  );

  /**
   * The promise may resolve before the work is over, so a later failure reaches the user through
   * the event that the overview page listens to.
   */
  protected restore(): void {
    this.follow(
      this.backupService.restoreBackup(this.backupDisplaydata().uuid),
      'Backup restore was successful',
      'Error restoring backup ',
    );
  }
}
