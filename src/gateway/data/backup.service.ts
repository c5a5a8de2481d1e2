import { inject, Injectable } from '@angular/core';
import {
  filter,
  map,
  merge,
  type Observable,
  pairwise,
  take,
  timeout,
  TimeoutError,
  timer,
  withLatestFrom,
} from 'rxjs';
import {
  acceptGone,
  CommunicationService,
  createMessage,
  HttpStatus,
  RestEndpoint,
  takeContent,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { GatewayStatusDetail, selectGatewayEvents, StoreService } from '@hb/core/store';
import { type BackupDisplaydata, BackupType, readBackups } from './backup';
import { BackupEventType, BackupRequestType } from './media-types';

const SETTINGS = { 'Content-Type': 'application/json' };

/** The backend keeps the backups; the gateway makes and restores them. */
@Injectable({ providedIn: 'root' })
export class BackupService {
  private readonly communicationService = inject(CommunicationService);
  private readonly store = inject(StoreService);
  private readonly globals = inject(ENVIRONMENT).globals;

  getBackupList(gatewayUuid: string): Observable<BackupDisplaydata[]> {
    return this.communicationService
      .getRequest(createPath(gatewayUuid), createHeader(gatewayUuid), SETTINGS)
      .pipe(
        timeout(this.globals.gatewayResponseTimeout),
        takeContent(HttpStatus.OK),
        map(readBackups),
      );
  }

  deleteBackup(gatewayUuid: string, backupUuid: string): Observable<unknown> {
    const path = `${createPath(gatewayUuid)}/${encodeURIComponent(backupUuid)}`;
    return this.communicationService
      .deleteRequest(path, undefined, createHeader(gatewayUuid), SETTINGS)
      .pipe(
        timeout(this.globals.gatewayResponseTimeout),
        takeContent(HttpStatus.NO_CONTENT),
        acceptGone(),
      );
  }

  /** Emits once the gateway has taken the order. Events tell how the work ends. */
  createBackup(description: string): Observable<unknown> {
    return this.order(
      BackupRequestType.BACKUP_CREATE,
      { type: BackupType.MANUAL, description },
      GatewayStatusDetail.CREATING_BACKUP,
    );
  }

  /** Emits once the gateway has taken the order. */
  restoreBackup(uuid: string): Observable<unknown> {
    return this.order(
      BackupRequestType.BACKUP_RESTORE,
      { uuid },
      GatewayStatusDetail.RESTORING_BACKUP,
    );
  }

  /** Emits when a new backup has reached the backend, whoever has asked for it. */
  onBackupUploadSuccess(): Observable<unknown> {
    return selectGatewayEvents(this.communicationService, BackupEventType.UPLOAD_SUCCESS);
  }

  onBackupCreateFailure(): Observable<unknown> {
    return selectGatewayEvents(this.communicationService, BackupEventType.CREATE_ERROR);
  }

  onBackupRestoreFailure(): Observable<unknown> {
    return selectGatewayEvents(this.communicationService, BackupEventType.RESTORE_ERROR);
  }

  /**
   * Sends an order. The gateway's answer may get lost, but then its status shows that it is at
   * work. Without either, the order has failed after a minute.
   */
  private order(contentType: string, body: object, work: GatewayStatusDetail): Observable<unknown> {
    const isAtWork$ = this.store.select(
      ({ app }) => app.selectedGateway?.gatewayStatus?.detail === work,
    );
    const workIsDone$ = isAtWork$.pipe(
      pairwise(),
      filter(([wasAtWork]) => wasAtWork),
    );
    const patienceEnds$ = timer(this.globals.gatewayResponseTimeoutLong).pipe(
      withLatestFrom(isAtWork$),
      filter(([, isAtWork]) => !isAtWork),
      map(() => {
        throw new TimeoutError();
      }),
    );
    const answer$ = this.communicationService.requestContent(createMessage(contentType, body));
    return merge(answer$, workIsDone$, patienceEnds$).pipe(take(1));
  }
}

function createPath(gatewayUuid: string): string {
  return `${RestEndpoint.BACKUP}${encodeURIComponent(gatewayUuid)}/backups`;
}

function createHeader(gatewayUuid: string): Record<string, string> {
  return { 'X-Gateway-UUID': gatewayUuid };
}
