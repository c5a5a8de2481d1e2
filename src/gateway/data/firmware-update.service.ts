import { inject, Injectable } from '@angular/core';
import {
  distinctUntilChanged,
  filter,
  map,
  merge,
  type Observable,
  pairwise,
  skip,
  Subscription,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { filterDefined, Logger, LogLevel, Read } from '@hb/base-ui/util';
import {
  CommunicationService,
  createMessage,
  fillAddress,
  createMessageWithoutRequestId,
  RestEndpoint,
  takeContent,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import {
  AppActions,
  FirmwareStatusValue,
  GatewayStatusInfo,
  GatewayStatusService,
  GatewayStatusValue,
  selectGatewayEvents,
  StoreService,
  WebsocketStatus,
} from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { GatewayEventType, GatewayRequestType } from './media-types';

/** What the backend knows of a gateway's firmware. */
export interface FirmwareInformation {
  readonly currentVersion?: string;
  readonly lastUpdatedAt?: string;
}

const readInformation = Read.record<FirmwareInformation>({
  currentVersion: Read.text,
  lastUpdatedAt: Read.text,
});

/** The `firmwareUpdateTriggerError` after silence, when the update may still begin. */
const NO_ANSWER = 'NO_ANSWER';

/** Starts and cancels updates of the gateway, and tells of their beginning and end. */
@Injectable({ providedIn: 'root' })
export class FirmwareUpdateService {
  private readonly appActions = inject(AppActions);
  private readonly communicationService = inject(CommunicationService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly gatewayStatusService = inject(GatewayStatusService);
  private readonly store = inject(StoreService);
  private readonly patience = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;
  private readonly timeToBegin = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private waitingForStart = Subscription.EMPTY;

  constructor() {
    // When an update begins, the store drops what it knows of the firmware, so ask anew after it.
    this.onGatewayHasBeenUpdating().subscribe(() =>
      this.communicationService.sendMessage(createMessage(GatewayRequestType.STATUS, {})),
    );
  }

  /**
   * Starts an update. A failure, such as a minute of silence, is in the store as
   * `firmwareUpdateTriggerError`.
   */
  triggerFirmwareUpdate(): void {
    // A gateway refuses a second order while it follows the first.
    if (!this.waitingForStart.closed) return;
    this.appActions.dispatchAction('TRIGGER_FIRMWARE_UPDATE');
    this.send(GatewayRequestType.TRIGGER_FIRMWARE_UPDATE);
    const isConnected = this.store.getState().app.websocketStatus === WebsocketStatus.CONNECTED;
    const silence$ = timer(isConnected ? this.patience : 0).pipe(
      map(() => (isConnected ? { message: NO_ANSWER } : undefined)),
    );
    // If the gateway does not begin soon after a new connection either, the order got lost.
    const loss$ = this.gatewayStatusService.onSocketConnected().pipe(
      skip(1),
      filter(Boolean),
      switchMap(() => timer(this.timeToBegin)),
      map(() => undefined),
    );
    this.waitingForStart = merge(silence$, loss$)
      .pipe(take(1), takeUntil(merge(this.onGatewayStartsUpdating(), this.onTriggerError())))
      .subscribe((error) => this.appActions.dispatchAction('TRIGGER_FIRMWARE_UPDATE_ERROR', error));
  }

  /**
   * Cancels the update, which is possible only while the gateway prepares it. Emits if the gateway
   * refuses, and ends in any case.
   */
  cancelFirmwareUpdate(): Observable<unknown> {
    this.send(GatewayRequestType.CANCEL_FIRMWARE_UPDATE);
    return selectGatewayEvents(
      this.communicationService,
      GatewayEventType.CANCEL_FIRMWARE_UPDATE_FAILED,
    ).pipe(take(1), takeUntil(merge(this.onGatewayHasBeenUpdating(), timer(this.patience))));
  }

  /**
   * Emits when an update begins, and at once when one is running. Also when one is over that this phone
   * has missed, such as while it was locked.
   */
  onGatewayStartsUpdating(): Observable<unknown> {
    const start$ = this.store
      .select(({ app }) => app.selectedGateway?.gatewayStatus?.value)
      .pipe(filter((value) => value === GatewayStatusValue.UPDATING));
    const missed$ = this.store
      .select(({ app }) => app.selectedGateway?.firmwareStatus?.value)
      .pipe(
        pairwise(),
        filter(
          ([before, now]) =>
            before === FirmwareStatusValue.UPDATE_AVAILABLE &&
            now === FirmwareStatusValue.UP_TO_DATE,
        ),
      );
    return merge(start$, missed$);
  }

  onGatewayHasBeenUpdating(): Observable<unknown> {
    return this.store
      .select(({ app }) => app.selectedGateway?.gatewayStatus?.value)
      .pipe(
        filterDefined(),
        distinctUntilChanged(),
        pairwise(),
        filter(([previous]) => previous === GatewayStatusValue.UPDATING),
      );
  }

  /** Emits when the gateway reports an update that went well. The report may stay for a while. */
  onFirmwareSuccessInfo(): Observable<unknown> {
    return this.store
      .select(({ app }) => app.selectedGateway?.gatewayStatus)
      .pipe(
        filterDefined(),
        map(({ info }) => info),
        distinctUntilChanged(),
        filter((info) => info === GatewayStatusInfo.FIRMWARE_UPDATE_FINISHED_SUCCESS),
      );
  }

  /** Tells the user when an update has not been started, or may not have been, and emits why. */
  reportTriggerErrors(): Observable<string> {
    return this.onTriggerError().pipe(
      tap((error) => {
        const text = 'Could not trigger firmware update.';
        Logger.log(LogLevel.ERROR, 'FirmwareUpdateService', text, error);
        this.errorToastService.show(
          error === NO_ANSWER
            ? 'APP.NO_ANSWER'
            : 'FIRMWARE_UPDATE_INTRODUCTION.TRIGGER_ERROR_TOAST',
        );
      }),
    );
  }

  async getFirmwareInformation(gatewayUuid: string): Promise<FirmwareInformation> {
    const path = fillAddress(RestEndpoint.FIRMWARE, { GATEWAY_UUID: gatewayUuid });
    const call = this.communicationService.getRequest(path);
    return readInformation(await call.then(takeContent()), 'firmware') ?? {};
  }

  /** Emits each new one. The last one stays in the store until the next try. */
  private onTriggerError(): Observable<string> {
    return this.store
      .select(({ app }) => app.selectedGateway?.firmwareUpdateTriggerError)
      .pipe(skip(1), filterDefined());
  }

  private send(contentType: GatewayRequestType): void {
    this.communicationService.sendMessage(createMessageWithoutRequestId(contentType, {}));
  }
}
