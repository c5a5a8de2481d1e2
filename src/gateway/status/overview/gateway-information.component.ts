/*
 * Shows facts about the selected gateway and lets the user update it or open the pages of its
 * location and its bridges. The store supplies the gateway and the things, while version and date
 * are requested at the start and again after each successful update. The lines and groups are
 * computed from signals, so the page follows changes by itself. The update button either opens a
 * dialog saying that there is nothing to install, or triggers the update and marks the page as
 * starting until the gateway begins or an error is reported.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { translate, TranslatePipe } from '@ngx-translate/core';
import {
  catchError,
  finalize,
  from,
  merge,
  type Observable,
  of,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { Bindings } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { DateUtils, isEqual, Logger, LogLevel } from '@hb/base-ui/util';
import {
  ButtonComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
  outletInputs,
  OutletModalComponent,
} from '@hb/controls';
import {
  ColumnComponent,
  PendingSpinnerComponent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { MenuRegistryService, ScreenOpener } from '@hb/core/registry';
import { IllustrationLoaderService } from '@hb/core/storage';
import { FirmwareStatusValue, StoreService, WebsocketStatus } from '@hb/core/store';
import { type FirmwareInformation, FirmwareUpdateService } from '@hb/gateway/data';
import { selectThings, ThingCategory } from '@hb/things/data';
import { GatewayFirmwareModalContent } from './gateway-firmware-modal-content.component';

/**
 * The Record type demands a text for each connection status, so a new status does not compile
 * until it has one here.
 */
const connectionTexts: Readonly<Record<WebsocketStatus, string>> = {
  CONNECTED: 'GATEWAY_OVERVIEW.STATE.ONLINE',
  CONNECTING: 'GATEWAY_OVERVIEW.STATE.CONNECTING',
  DISCONNECTED: 'GATEWAY_OVERVIEW.STATE.DISCONNECTED',
  OFFLINE: 'GATEWAY_OVERVIEW.STATE.OFFLINE',
};

/** What connects the gateway with the things of the home. */
const bridgeKinds = [
  {
    category: ThingCategory.RADIO_MODULE,
    caption: 'GATEWAY_OVERVIEW.MENU.RADIO_MODULE',
    icon: 'connection-module',
  },
  {
    category: ThingCategory.REMOTE_SERVICE,
    caption: 'GATEWAY_OVERVIEW.MENU.REMOTE_SERVICE',
    icon: 'cloud-service',
  },
];

/** Facts about the gateway, its bridges to the things, and the button that updates it. */
@Component({
  selector: 'hb-gateway-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ColumnComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    PendingSpinnerComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './gateway-information.component.html',
  styleUrl: './gateway-information.component.scss',
})
export class GatewayInformationComponent extends StatusNavigationComponent {
  private readonly firmwareUpdateService = inject(FirmwareUpdateService);
  private readonly modalService = inject(ModalService);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly store = inject(StoreService);

  override readonly title = translate('GATEWAY_OVERVIEW.NAV_TITLE');
  /** Empty, for the page itself tells about the connection. */
  override readonly subTitle = signal('');

  protected readonly gatewayImagePath = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('gateway'),
  );
  /**
   * Must stay above the firmware field: toSignal subscribes at once, and the first request already
   * reads the gateway.
   */
  private readonly gateway = this.store.signal(({ app }) => app.selectedGateway);
  /**
   * The leading null sets off the first request. Should an update succeed while a request is still
   * running, switchMap drops the older answer.
   */
  private readonly firmware = toSignal(
    // After an update, the information has changed.
    merge(of(null), this.firmwareUpdateService.onFirmwareSuccessInfo()).pipe(
      switchMap(() => this.requestGatewayFirmwareInformation()),
    ),
  );

  protected readonly serialNumberInformation = computed(() =>
    this.createLine('GATEWAY_OVERVIEW.SERIAL_NUMBER', this.gateway()?.serialNumber ?? ''),
  );
  /** Empty until the backend has answered. */
  protected readonly versionInformation = computed(() => {
    // Undefined means no answer yet and shows no line. A failed request gives an empty object,
    // which is truthy, so the line appears with "-" for the version.
    const firmware = this.firmware();
    return firmware && this.createLine('GATEWAY_OVERVIEW.FIRMWARE', firmware.currentVersion ?? '-');
  });
  protected readonly dateInformation = computed(() => {
    const firmware = this.firmware();
    // The same rule as for the version: no line before the answer, and "-" when the answer has no
    // date.
    if (!firmware) return undefined;
    const { lastUpdatedAt } = firmware;
    const date = lastUpdatedAt ? DateUtils.convertIsoToLocalizedDate(lastUpdatedAt) : '-';
    return this.createLine('GATEWAY_OVERVIEW.DATE', date);
  });
  protected readonly connectionText = computed(() => connectionTexts[this.websocketStatus()]);
  protected readonly isConnected = computed(
    () => this.websocketStatus() === WebsocketStatus.CONNECTED,
  );

  /**
   * The filter builds a new array on each run, so the results are compared by content. Otherwise
   * unrelated changes of the state would renew the groups.
   */
  private readonly bridges = this.store.signal(
    (state) => [...selectThings(state).map.values()].filter(({ bridge }) => bridge),
    isEqual,
  );
  /**
   * The groups keep the order of bridgeKinds, and a kind without things gets no group. A bridge of
   * a category that is not listed there does not appear.
   */
  protected readonly bridgeGroups = computed(() =>
    bridgeKinds
      .map(({ category, ...look }) => ({
        ...look,
        things: this.bridges().filter((thing) => thing.category === category),
      }))
      .filter(({ things }) => things.length > 0),
  );

  /** Whether the gateway has been told to update, and has not begun yet. */
  protected readonly isStarting = signal(false);

  protected onGatewayLocationClicked(): void {
    this.openPage('UserGatewayLocationSetupComponent');
  }

  protected onBridgeClicked(thingUID: string): void {
    this.openPage('ThingDetailComponent', { thingUID });
  }

  /**
   * Starts an update, also while it is not known whether there is one. What the gateway has said of
   * that counts only as long as it is connected.
   */
  protected requestFirmwareUpdate(): void {
    const status = this.isConnected() && this.gateway()?.firmwareStatus?.value;
    // The status is false while disconnected and undefined while unknown, and both go on to the
    // trigger. For example, UP_TO_DATE opens the dialog while connected, but triggers an update
    // while offline.
    if (status && status !== FirmwareStatusValue.UPDATE_AVAILABLE) {
      this.openGatewayOverviewModal();
      return;
    }
    this.firmwareUpdateService.triggerFirmwareUpdate();
    // Set before subscribing: if the stream below ended at once, finalize would reset the flag
    // first, and a later set would leave it on for good.
    this.isStarting.set(true);
    // The wait ends with the first reported error or with the start of the update, whichever comes
    // first. As finalize also runs on unsubscribing, the flag is reset in that case too.
    this.subscriptions.push(
      this.firmwareUpdateService
        .reportTriggerErrors()
        .pipe(
          take(1),
          takeUntil(this.firmwareUpdateService.onGatewayStartsUpdating()),
          finalize(() => this.isStarting.set(false)),
        )
        .subscribe(),
    );
  }

  private openGatewayOverviewModal(): void {
    // The handler names modal before it is declared. This works because it runs only on a press,
    // when create has long returned.
    const params = { onCloseHandler: () => modal.close() };
    const inputs = outletInputs(GatewayFirmwareModalContent, params, { isTransparent: true });
    // The written type is needed: without it, the type of modal would depend on the handler, and
    // that of the handler on modal.
    const modal: OutletModalComponent = this.modalService.create(OutletModalComponent, inputs);
  }

  private requestGatewayFirmwareInformation(): Observable<FirmwareInformation> {
    const uuid = this.gateway()?.uuid ?? '';
    // The error is caught inside the inner stream. Caught further out, it would end the outer
    // stream, and a later update would no longer refresh the version and the date.
    return from(this.firmwareUpdateService.getFirmwareInformation(uuid)).pipe(
      catchError((error: unknown) => {
        Logger.log(LogLevel.ERROR, 'GatewayInformationComponent', 'Cannot access url: ', error);
        return of({});
      }),
    );
  }

  private createLine(labelKey: string, value: string): string {
    return `${this.text(labelKey)} ${value}`;
  }

  private openPage(name: string, inputs?: Bindings): void {
    void this.screenOpener.openPage(this.navigationController, MenuRegistryService, name, inputs);
  }
}
