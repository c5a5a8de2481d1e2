import { inject, Injectable } from '@angular/core';
import {
  filter,
  firstValueFrom,
  map,
  merge,
  type Observable,
  pairwise,
  switchMap,
  timeout,
  TimeoutError,
  timer,
} from 'rxjs';
import { comesTrue, withTimeout } from '@hb/base-ui/util';
import {
  acceptGone,
  CommunicationService,
  createMessage,
  HttpStatus,
  lookAfterLoss,
  RestEndpoint,
  takeContent,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { GatewayStatusDetail, selectGatewayEvents, StoreService } from '@hb/core/store';
import { type BackupDisplaydata, BackupType, readBackups } from './backup';
import { BackupEventType, BackupRequestType, GatewayEventType } from './media-types';

const SETTINGS = { 'Content-Type': 'application/json' };

/** The backend keeps the backups; the gateway makes and restores them. */
@Injectable({ providedIn: 'root' })
export class BackupService {
  private readonly communicationService = inject(CommunicationService);
  private readonly store = inject(StoreService);
  private readonly globals = inject(ENVIRONMENT).globals;

  getBackupList(gatewayUuid: string): Promise<BackupDisplaydata[]> {
    const path = createPath(gatewayUuid);
    const call = this.communicationService.getRequest(path, createHeader(gatewayUuid), SETTINGS);
    return withTimeout(call, this.globals.gatewayResponseTimeout)
      .then(takeContent(HttpStatus.OK, HttpStatus.NO_CONTENT))
      .then(readBackups);
  }

  deleteBackup(gatewayUuid: string, backupUuid: string): Promise<unknown> {
    const path = `${createPath(gatewayUuid)}/${encodeURIComponent(backupUuid)}`;
    const header = createHeader(gatewayUuid);
    const call = this.communicationService.deleteRequest(path, undefined, header, SETTINGS);
    return withTimeout(call, this.globals.gatewayResponseTimeout)
      .then(takeContent(HttpStatus.NO_CONTENT))
      .catch(acceptGone);
  }

  /** Resolves once the gateway has taken the order. Events tell how the work ends. */
  createBackup(description: string): Promise<unknown> {
    return this.order(
      BackupRequestType.BACKUP_CREATE,
      { type: BackupType.MANUAL, description },
      GatewayStatusDetail.CREATING_BACKUP,
    );
  }

  /** Resolves once the gateway has taken the order. */
  restoreBackup(uuid: string): Promise<unknown> {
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
   * Sends an order. The gateway's answer may get lost, but then its status shows that it is at work.
   * Without either, the order has failed after a minute.
   */
  private order(contentType: string, body: object, work: GatewayStatusDetail): Promise<unknown> {
    const { gatewayResponseTimeout, gatewayResponseTimeoutLong } = this.globals;
    const isAtWork$ = this.store.select(
      ({ app }) => app.selectedGateway?.gatewayStatus?.detail === work,
    );
    const isAtWork = () => firstValueFrom(isAtWork$);
    const workIsDone$ = isAtWork$.pipe(
      pairwise(),
      filter(([wasAtWork]) => wasAtWork),
    );
    const patienceEnds$ = timer(gatewayResponseTimeoutLong).pipe(
      switchMap(isAtWork),
      filter((isAtWork) => !isAtWork),
      map(() => {
        throw new TimeoutError();
      }),
    );
    const answer$ = this.communicationService.requestContent(createMessage(contentType, body)).pipe(
      lookAfterLoss(async () => {
        // The gateway tells its status at each new connection.
        const status$ = selectGatewayEvents(
          this.communicationService,
          GatewayEventType.STATUS_UPDATE,
        );
        await firstValueFrom(status$.pipe(timeout(gatewayResponseTimeout)));
        const hasBegun = await comesTrue(isAtWork$, gatewayResponseTimeout);
        // Nothing shows whether a backup was restored meanwhile.
        if (!hasBegun && work === GatewayStatusDetail.RESTORING_BACKUP) throw new TimeoutError();
        return hasBegun;
      }),
    );
    return firstValueFrom(merge(answer$, workIsDone$, patienceEnds$));
  }
}

function createPath(gatewayUuid: string): string {
  return `${RestEndpoint.BACKUP}${encodeURIComponent(gatewayUuid)}/backups`;
}

function createHeader(gatewayUuid: string): Record<string, string> {
  return { 'X-Gateway-UUID': gatewayUuid };
}
