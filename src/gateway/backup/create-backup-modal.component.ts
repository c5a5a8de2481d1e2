/*
 * Takes a note from the user and asks the gateway for a backup that carries it. Confirming hands
 * the text to the opener and then passes the request to `follow` in the base class, along with the
 * texts for success and error.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextareaComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { BackupModalBase } from './backup-modal-base';

/** Lets the gateway make a backup, with a note of what it is for. */
@Component({
  selector: 'hb-create-backup-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent, TextareaComponent, TranslatePipe],
  template: `
    <hb-step-page
      isCard
      hasButtonRow
      illustration="backup-create"
      heading="BACKUP.CREATE_MANUAL_BACKUP"
      description="BACKUP.CREATE_DESCRIPTION"
      [isBusy]="requestPending()"
    >
      <hbc-textarea
        name="create-backup-text"
        [label]="'BACKUP.HELP_TEXT' | translate"
        [numberCols]="20"
        [numberRows]="5"
        [textLength]="300"
        [hasTextLengthCounter]="true"
        [textareaContent]="backupMessage()"
        [debounce]="0"
        (inputChanged)="backupMessage.set($event)"
      />
      <hb-step-button data-way-out isSecondary label="BACKUP.CANCEL_CREATE" (pressed)="cancel()" />
      <hb-step-button label="BACKUP.CONFIRM_CREATE" (pressed)="create()" />
    </hb-step-page>
  `,
})
export class CreateBackupModalComponent extends BackupModalBase {
  protected readonly tag = 'CreateBackupModalComponent';

  /**
   * Begins with the opener's text and takes over each edit, so `create()` reads what stands in the
   * field.
   */
  readonly backupMessage = model('');
  /**
   * The opener must set this, as `create()` calls it unchecked.
   */
  onSent!: (message: string) => void;

  protected create(): void {
    // Comes before the request and passes the text untrimmed: for " x " the opener keeps " x ",
    // while the gateway gets "x".
    this.onSent(this.backupMessage());
    this.follow(
      this.backupService.createBackup(this.backupMessage().trim()),
      'Backup create request was successful',
      'Error from backup create response ',
    );
  }
}
