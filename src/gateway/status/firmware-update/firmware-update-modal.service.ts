/*
 * Watches the store for a firmware update that can be offered and opens a dialog when the offer is
 * due, and opens another one when the update service reports success. Both dialogs go through one
 * private method, which loads a component by its registered name and returns a stream with the
 * user's answer. A map of the open dialogs keeps a name from being opened twice at once. Putting
 * an offer off stores the version and the time, which the check for a later offer reads back.
 */
import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import {
  catchError,
  EMPTY,
  from,
  map,
  type Observable,
  of,
  skip,
  Subject,
  switchMap,
  take,
  tap,
} from 'rxjs';
import type { Bindings } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { OutletModalComponent } from '@hb/controls';
import { LocalConfigurationService } from '@hb/core/database';
import { FirmwareUpdateRegistry } from '@hb/core/registry';
import {
  type FirmwareStatus,
  FirmwareStatusValue,
  GatewayStatusService,
  GatewayStatusValue,
  type RootState,
  StartupStatus,
  StoreService,
  WebsocketStatus,
} from '@hb/core/store';
import {
  FIRMWARE_UPDATE_SKIPPED,
  type FirmwareSkip,
  FirmwareUpdateService,
  isOfferDue,
} from '@hb/gateway/data';
import { ModalPriority } from '../modal-priority';

/** Offers updates of the gateway, and tells when one is done. */
@Injectable({ providedIn: 'root' })
export class FirmwareUpdateModalService {
  private readonly firmwareUpdateService = inject(FirmwareUpdateService);
  private readonly gatewayStatusService = inject(GatewayStatusService);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly modalService = inject(ModalService);
  private readonly registry = inject(FirmwareUpdateRegistry);
  private readonly store = inject(StoreService);

  /** The open dialogs by registered name. A dialog counts as open before its code is loaded. */
  private readonly openDialogs = new Map<string, Observable<unknown>>();

  constructor() {
    // A newer status drops a check that is still reading the stored skip, so a late result cannot
    // offer an outdated version.
    this.store
      .select(selectOfferedFirmware)
      .pipe(switchMap((firmwareStatus) => this.offerIfDue(firmwareStatus)))
      .subscribe();
    this.firmwareUpdateService
      .onFirmwareSuccessInfo()
      .subscribe(() => this.openFirmwareUpdateSuccessModal());
  }

  /** Checks for an update when the app starts. Emits false: the start goes on behind the offer. */
  manualFirmwareUpdateCheck(): Observable<boolean> {
    return this.gatewayStatusService.onConnectedAndGatewayRegular(true).pipe(
      take(1),
      map(() => {
        // The stream in the constructor yields no firmware before the start is done, so the status
        // is read here directly. The offer has its own subscription, so the answer false does not
        // wait for the stored skip to be read.
        this.offerIfDue(this.store.getState().app.selectedGateway?.firmwareStatus).subscribe();
        return false;
      }),
    );
  }

  /** Emits whether the update has started, or was put off. */
  openFirmwareUpdateIntroModal(version: string | undefined): Observable<boolean> {
    return this.open<boolean>(
      'FirmwareUpdateIntroductionComponent',
      ModalPriority.MEDIUM,
      (answer) => ({
        onUpdateHandler: () => answer(true),
        onCancelHandler: () => {
          const skip: FirmwareSkip = { version, timestamp: dayjs().format() };
          this.localConfigurationService.writeContent(FIRMWARE_UPDATE_SKIPPED, skip);
          answer(false);
        },
      }),
    );
  }

  openFirmwareUpdateSuccessModal(): Observable<void> {
    return this.open<void>('FirmwareUpdateSuccessComponent', ModalPriority.HIGH, (answer) => ({
      onFinishHandler: () => answer(),
    }));
  }

  isFirmwareUpdateMandatoryOrSkipExpired(firmwareStatus: FirmwareStatus): Observable<boolean> {
    // A mandatory update is due whatever the user has put off, so the stored skip is not even
    // read.
    if (firmwareStatus.mandatory) return of(true);
    const reading =
      this.localConfigurationService.readContent<FirmwareSkip>(FIRMWARE_UPDATE_SKIPPED);
    return from(reading).pipe(
      map((skip) => isOfferDue(firmwareStatus, skip)),
      catchError((error: unknown) => {
        const text = 'Could not get firmware skipped status.';
        Logger.log(LogLevel.WARNING, 'FirmwareUpdateModalService', text, error);
        // A skip that cannot be read counts as none: the user is rather asked once too often than
        // left without the offer.
        return of(true);
      }),
    );
  }

  private offerIfDue(firmwareStatus: FirmwareStatus | null | undefined): Observable<unknown> {
    // A missing status ends here too, since undefined differs from UPDATE_AVAILABLE. The empty
    // stream still reaches the switchMap in the constructor and so cancels an earlier check.
    if (firmwareStatus?.value !== FirmwareStatusValue.UPDATE_AVAILABLE) return EMPTY;
    return this.isFirmwareUpdateMandatoryOrSkipExpired(firmwareStatus).pipe(
      tap((isDue) => isDue && this.openFirmwareUpdateIntroModal(firmwareStatus.availableVersion)),
    );
  }

  private open<Answer>(
    name: string,
    priority: ModalPriority,
    createParams: (answer: (value: Answer) => void) => Bindings,
  ): Observable<Answer> {
    const open$ = this.openDialogs.get(name) as Observable<Answer> | undefined;
    // A second caller shares the answer of the open dialog. Its own createParams is not used, so
    // the dialog keeps the version it was opened with.
    if (open$) return open$;
    // A Subject replays nothing. That is enough here, because an answer can come only after the
    // component has loaded, when a caller that subscribes at once is already listening.
    const answer$ = new Subject<Answer>();
    this.openDialogs.set(name, answer$);
    const finish = () => {
      // The name is freed before the stream completes, so a subscriber can open the same dialog
      // again on completion.
      this.openDialogs.delete(name);
      answer$.complete();
    };
    void this.registry.loadComponent(name).then((componentType) => {
      // Without a component there is no dialog: the stream completes without an answer.
      if (!componentType) return finish();
      const params = createParams((value) => answer$.next(value));
      const inputs = { componentType, params, isTransparent: true };
      const modal = this.modalService.create(OutletModalComponent, inputs, priority, finish);
      // The dialog is about this gateway, so it closes when another one is selected.
      const otherGateway = this.store
        .select(({ app }) => app.selectedGateway?.uuid)
        .pipe(skip(1))
        .subscribe(() => modal.close());
      // The watch on the selected gateway must end with the dialog, or it would try to close a
      // modal that is long gone.
      answer$.subscribe({ complete: () => otherGateway.unsubscribe() });
    });
    return answer$;
  }
}

/** The state of the firmware, or null while the app starts or the gateway cannot be updated. */
function selectOfferedFirmware({ app }: RootState): FirmwareStatus | null {
  const { firmwareStatus, gatewayStatus } = app.selectedGateway ?? {};
  const canUpdate =
    app.startupStatus === StartupStatus.DONE &&
    app.websocketStatus === WebsocketStatus.CONNECTED &&
    gatewayStatus?.value === GatewayStatusValue.REGULAR;
  // Turns both a failed condition and a missing status into null, so that "nothing to offer" has
  // one value.
  return (canUpdate && firmwareStatus) || null;
}
