import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { distinctUntilChanged } from 'rxjs';
import { type Modal, ModalService } from '@hb/base-ui/overlays';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ENVIRONMENT } from '@hb/core/settings';
import {
  GatewayStatusDetail,
  GatewayStatusValue,
  type SelectedGateway,
  StoreService,
} from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { FirmwareUpdateService } from '@hb/gateway/data';
import { ModalPriority } from '../modal-priority';
import {
  createModalInputData,
  findConfigEntry,
  type GatewayStatusInputData,
} from './gateway-status-input-data';
import { GatewayStatusModalComponent } from './gateway-status-modal.component';

/** Covers the app while the gateway cannot be used, with a card that says what the gateway does. */
@Injectable({ providedIn: 'root' })
export class GatewayStatusModalService {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly firmwareUpdateService = inject(FirmwareUpdateService);
  private readonly modalService = inject(ModalService);
  private readonly store = inject(StoreService);
  private readonly translateService = inject(TranslateService);
  private readonly productName = inject(ENVIRONMENT).productName;

  private blockingModal?: Modal<GatewayStatusModalComponent>;
  private errorModalIsOpen = false;
  private previousValue?: GatewayStatusValue;

  /** Called once, when the app can show dialogs. */
  initialize(): void {
    this.store
      .select(({ app }) => app.selectedGateway)
      .pipe(distinctUntilChanged(saysTheSame))
      .subscribe((gateway) => this.showStatus(gateway));
  }

  /** Called by a page before it opens an error dialog, which the card would cover. */
  addErrorModalOpen(): void {
    this.errorModalIsOpen = true;
    this.closeBlockingModal();
  }

  /** Called when that error dialog is closed. The card comes back with the next change. */
  removeErrorModalOpen(): void {
    this.errorModalIsOpen = false;
  }

  closeBlockingModal(): void {
    this.blockingModal?.close();
  }

  private showStatus(gateway: SelectedGateway | null): void {
    const status = gateway?.gatewayStatus;
    if (status) {
      const text = `gateway status is ${status.value} / ${status.detail}`;
      Logger.log(LogLevel.INFO, 'GatewayStatusModalService', text);
    }
    // Without a status, no gateway is selected any more. The next user may have to set up another.
    if (!status || isOperational(gateway)) {
      this.previousValue = undefined;
      this.closeBlockingModal();
      return;
    }
    const { previousValue } = this;
    this.previousValue = findConfigEntry(status) && status.value;
    this.show(
      createModalInputData(status, gateway.firmwareUpdate, previousValue, (key, parameters) =>
        this.translateService.instant(key, parameters ?? { productName: this.productName }),
      ),
    );
  }

  private show(news: GatewayStatusInputData): void {
    if (this.blockingModal) {
      this.blockingModal.update({ inputData: { ...this.blockingModal.inputData(), ...news } });
    } else if (!this.errorModalIsOpen) {
      this.blockingModal = this.modalService.create(
        GatewayStatusModalComponent,
        { inputData: news, onButtonClick: () => this.cancelUpdate() },
        ModalPriority.LOW,
        () => (this.blockingModal = undefined),
      );
    }
  }

  /** Cancels the update. Locks the button until the gateway's next report, or until it refuses. */
  private cancelUpdate(): void {
    this.show({ buttonDisabled: true });
    this.firmwareUpdateService.cancelFirmwareUpdate().subscribe({
      next: () => this.errorToastService.show('GATEWAY_STATUS_MODAL.CANCEL_ERROR_TOAST'),
      complete: () => this.showStatus(this.store.getState().app.selectedGateway),
    });
  }
}

function isOperational(gateway: SelectedGateway | null): boolean {
  const { value, detail } = gateway?.gatewayStatus ?? {};
  return value === GatewayStatusValue.REGULAR && detail === GatewayStatusDetail.OPERATIONAL;
}

function saysTheSame(a: SelectedGateway | null, b: SelectedGateway | null): boolean {
  return (
    a?.gatewayStatus?.value === b?.gatewayStatus?.value &&
    a?.gatewayStatus?.detail === b?.gatewayStatus?.detail &&
    a?.firmwareUpdate === b?.firmwareUpdate
  );
}
