/*
 * Shows the gateway's backups and opens the dialogs that create, restore or delete one. A dialog
 * hands its running request back through `onEnded`. Creating and deleting pass it to
 * `content.change` along with functions over the list, while restoring closes the dialog at once
 * and loads the list anew on success. Upload events and returns to the page also load the list.
 * Failures go to the failure service, whether a request brings them or a later event from the
 * gateway does.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  OnInit,
  signal,
  type Type,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { delay, merge, takeUntil } from 'rxjs';
import { AccordionTileComponent, SvgIconComponent } from '@hb/base-ui/components';
import type { InputsOf } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ButtonComponent, outletInputs, OutletModalComponent } from '@hb/controls';
import { isRefusal } from '@hb/core/backend';
import {
  AnimationComponent,
  ColumnComponent,
  ContentStateComponent,
  FirstVisitHelpService,
  followReturns,
  helpItem,
  PageContent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { type BackupDisplaydata, BackupService } from '@hb/gateway/data';
import { BackupFailureService } from './backup-failure.service';
import { BackupHelpComponent } from './backup-help.component';
import { translateType } from './backup-text';
import { CreateBackupModalComponent } from './create-backup-modal.component';
import { DeleteBackupModalComponent } from './delete-backup-modal.component';
import { RestoreBackupModalComponent } from './restore-backup-modal.component';

/** In ms. By then, the gateway has reported its status, and no status card covers the dialog. */
const FAILURE_DELAY = 700;

/** The backups of the gateway, and what can be done with them. */
@Component({
  selector: 'hb-backup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccordionTileComponent,
    AnimationComponent,
    ButtonComponent,
    ColumnComponent,
    ContentStateComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './backup-overview.component.html',
  styleUrl: './backup-overview.component.scss',
})
export class BackupOverviewComponent extends StatusNavigationComponent implements OnInit {
  private readonly backupService = inject(BackupService);
  private readonly failureService = inject(BackupFailureService);
  private readonly firstVisitHelpService = inject(FirstVisitHelpService);
  private readonly modalService = inject(ModalService);
  private readonly return$ = followReturns();
  /**
   * Read once, when the page is made, so the page keeps asking for this gateway's list even if
   * another gateway is selected meanwhile.
   */
  private readonly gatewayUUID = inject(StoreService).getState().app.selectedGateway?.uuid ?? '';

  override readonly title = translate('BACKUP_OVERVIEW.TITLE');
  /** Empty, for on this page only the button tells whether the gateway is connected. */
  override readonly subTitle = signal('');
  override readonly topBarItemsRight = computed(() => [
    helpItem(this.translateService, () => this.openHelp()),
  ]);

  protected readonly websocketDisconnected = computed(
    () => this.websocketStatus() === WebsocketStatus.DISCONNECTED,
  );
  protected readonly content = new PageContent(
    () => this.backupService.getBackupList(this.gatewayUUID),
    (error) =>
      Logger.log(LogLevel.ERROR, 'BackupOverviewComponent', 'Error loading backup list: ', error),
  );
  /** The user's note for a backup that has failed, to begin with at the next attempt. */
  private backupMessage = '';

  ngOnInit(): void {
    const { backupService, failureService } = this;
    // A newly made backup enters the list here, since the create request itself leaves the list as
    // it is.
    this.subscriptions.push(
      merge(backupService.onBackupUploadSuccess(), this.return$).subscribe(() =>
        this.content.load(),
      ),
    );
    // A failure is told even when the user has left the page by then.
    backupService
      .onBackupCreateFailure()
      .pipe(takeUntil(this.destroyed$), delay(FAILURE_DELAY))
      .subscribe(() => failureService.tell('CREATE'));
    // In both chains `takeUntil` must stay before `delay`. Leaving the page then stops new events,
    // but one already waiting still comes through: a failure at 0 ms is told at 700 ms even if the
    // page goes at 300 ms. The other way round, it would be dropped.
    backupService
      .onBackupRestoreFailure()
      .pipe(takeUntil(this.destroyed$), delay(FAILURE_DELAY))
      .subscribe(() => failureService.tell('RESTORE'));
  }

  override onViewAppears(): void {
    super.onViewAppears();
    void this.firstVisitHelpService.offer(this, 'backup-intro', () => this.openHelp());
  }

  protected onCreateButtonClicked(): void {
    // The uuids from before the request, to tell a new backup from the old ones. While no list is
    // loaded this is undefined, and then `isMade` is false for every backup.
    const known = this.content.value()?.map(({ uuid }) => uuid);
    // With `a` known and the note " x ", a listed `b` described as "x" counts as made, but `a`
    // does not, whatever its description. The note is trimmed because the dialog sends it trimmed.
    const isMade = ({ uuid, description }: BackupDisplaydata) =>
      known?.includes(uuid) === false && description === this.backupMessage.trim();
    const modal = this.open(CreateBackupModalComponent, {
      backupMessage: this.backupMessage,
      // Runs before the request is made, so `isMade` compares with the note of this very attempt.
      onSent: (message) => (this.backupMessage = message),
      onEnded: async (request) => {
        // A refusal settles the matter: even a matching backup in the list does not turn it into
        // success.
        const isDone = await this.finish(
          'CREATE',
          modal,
          request,
          // It may be done by the time that a lost connection is back.
          (backups, failure) => !isRefusal(failure) && backups.some(isMade),
          // The new one comes later.
          (backups) => backups,
        );
        if (isDone) this.backupMessage = '';
      },
    });
  }

  protected onDeleteButtonClicked(backup: BackupDisplaydata): void {
    // Serves both as test and as change. When `b` is deleted from `a` and `b`, `every` is false as
    // long as `b` is listed, and `filter` leaves just `a`.
    const isOther = ({ uuid }: BackupDisplaydata) => uuid !== backup.uuid;
    const modal = this.open(DeleteBackupModalComponent, {
      backupDisplaydata: backup,
      onEnded: (request) =>
        void this.finish(
          'DELETE',
          modal,
          request,
          (backups) => backups.every(isOther),
          (backups) => backups.filter(isOther),
        ),
    });
  }

  protected onRestoreButtonClicked(backup: BackupDisplaydata): void {
    const modal = this.open(RestoreBackupModalComponent, {
      backupDisplaydata: backup,
      onEnded: (request) => {
        // Unlike `finish`, this does not wait for the outcome before it closes the dialog.
        modal.close();
        // Both handlers sit in one `then`, so an error from loading the list is not told as a
        // failed restore.
        request.then(
          () => this.content.load(),
          (error: unknown) => this.failureService.tell('RESTORE', error),
        );
      },
    });
  }

  protected typeText({ type }: BackupDisplaydata): string {
    return translateType(this.translateService, `BACKUP_TYPE.${type}`, 'BACKUP_TYPE.OTHER');
  }

  private openHelp(): void {
    void this.navigationController?.pushComponent(BackupHelpComponent, {}, true);
  }

  /** Closes the dialog, and tells the user when nothing has come of the request. */
  private async finish(
    work: 'CREATE' | 'DELETE',
    dialog: OutletModalComponent,
    ...change: Parameters<typeof this.content.change>
  ): Promise<boolean> {
    // Turns a rejection into `false`, so callers may drop the promise with `void` or branch on the
    // result.
    try {
      await this.content.change(...change);
      dialog.close();
      return true;
    } catch (error) {
      dialog.close();
      // Not awaited, so the caller gets its `false` without waiting for the user to be told.
      void this.failureService.tell(work, error);
      return false;
    }
  }

  private open<T>(type: Type<T>, params: InputsOf<T>) {
    const inputs = outletInputs(type, params, { isTransparent: true });
    return this.modalService.create(OutletModalComponent, inputs);
  }
}
