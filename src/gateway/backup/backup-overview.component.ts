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
import { catchError, delay, from, merge, of, Subject, switchMap, takeUntil } from 'rxjs';
import { AccordionTileComponent, SvgIconComponent } from '@hb/base-ui/components';
import type { InputsOf } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ButtonComponent, outletInputs, OutletModalComponent } from '@hb/controls';
import {
  AnimationComponent,
  ColumnComponent,
  FirstVisitHelpService,
  helpItem,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { EventListenerService } from '@hb/core/startup';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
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
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './backup-overview.component.html',
  styleUrl: './backup-overview.component.scss',
})
export class BackupOverviewComponent extends StatusNavigationComponent implements OnInit {
  private readonly backupService = inject(BackupService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly failureService = inject(BackupFailureService);
  private readonly firstVisitHelpService = inject(FirstVisitHelpService);
  private readonly modalService = inject(ModalService);
  private readonly resume$ = inject(EventListenerService).onResume();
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
  protected readonly backupDisplaydataList = signal<readonly BackupDisplaydata[]>([]);
  protected readonly loadingInProgress = signal(true);
  private readonly load$ = new Subject<void>();
  /** The user's note for a backup that has failed, to begin with at the next attempt. */
  private backupMessage = '';

  ngOnInit(): void {
    const { backupService, failureService } = this;
    this.subscriptions.push(
      this.load$.pipe(switchMap(() => this.requestBackups())).subscribe((backups) => {
        this.backupDisplaydataList.set(backups);
        this.loadingInProgress.set(false);
      }),
      merge(backupService.onBackupUploadSuccess(), this.resume$).subscribe(() =>
        this.loadBackupList(),
      ),
    );
    // A failure is told even when the user has left the page by then.
    backupService
      .onBackupCreateFailure()
      .pipe(takeUntil(this.destroyed$), delay(FAILURE_DELAY))
      .subscribe(() => failureService.tell('CREATE'));
    backupService
      .onBackupRestoreFailure()
      .pipe(takeUntil(this.destroyed$), delay(FAILURE_DELAY))
      .subscribe(() => failureService.tell('RESTORE'));
    this.loadBackupList();
  }

  override onViewAppears(): void {
    super.onViewAppears();
    void this.firstVisitHelpService.offer(this, 'backup-intro', () => this.openHelp());
  }

  protected onCreateButtonClicked(): void {
    const modal = this.open(CreateBackupModalComponent, {
      backupMessage: this.backupMessage,
      onCreateSuccessHandler: () => modal.close(),
      onCreateFailedHandler: (message: string) => {
        this.backupMessage = message;
        void this.failureService.tell('CREATE');
        modal.close();
      },
    });
  }

  protected onDeleteButtonClicked(backup: BackupDisplaydata): void {
    const modal = this.open(DeleteBackupModalComponent, {
      backupDisplaydata: backup,
      onDeleteSuccessHandler: () => {
        modal.close();
        this.backupDisplaydataList.update((all) => all.filter(({ uuid }) => uuid !== backup.uuid));
        // A list that is on its way may still hold the deleted backup.
        if (this.loadingInProgress()) this.loadBackupList();
      },
      onDeleteFailedHandler: () => {
        modal.close();
        void this.failureService.tell('DELETE');
      },
    });
  }

  protected onRestoreButtonClicked(backup: BackupDisplaydata): void {
    const modal = this.open(RestoreBackupModalComponent, {
      backupDisplaydata: backup,
      onRestoreSuccessHandler: () => {
        modal.close();
        this.loadBackupList();
      },
      onRestoreFailedHandler: () => {
        modal.close();
        void this.failureService.tell('RESTORE');
      },
    });
  }

  protected typeText({ type }: BackupDisplaydata): string {
    return translateType(this.translateService, `BACKUP_TYPE.${type}`, 'BACKUP_TYPE.OTHER');
  }

  private loadBackupList(): void {
    this.loadingInProgress.set(true);
    this.load$.next();
  }

  private requestBackups() {
    return from(this.backupService.getBackupList(this.gatewayUUID)).pipe(
      catchError((error: unknown) => {
        const text = 'Error loading backup list: ';
        Logger.log(LogLevel.ERROR, 'BackupOverviewComponent', text, error);
        this.errorToastService.show('BACKUP_OVERVIEW.LOAD_ERROR');
        return of([]);
      }),
    );
  }

  private openHelp(): void {
    void this.navigationController?.pushComponent(BackupHelpComponent, {}, true);
  }

  private open<T>(type: Type<T>, params: InputsOf<T>) {
    const inputs = outletInputs(type, params, { isTransparent: true });
    return this.modalService.create(OutletModalComponent, inputs);
  }
}
