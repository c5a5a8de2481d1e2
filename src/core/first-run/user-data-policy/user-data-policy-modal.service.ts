import { inject, Injectable } from '@angular/core';
import { ModalService } from '@hb/base-ui/overlays';
import { CUSTOMER_ID, LocalConfigurationService } from '../../database/local-configuration.service';
import { AppActions } from '../../store/app.actions';
import { StartupStatus } from '../../store/statuses';
import { StoreService } from '../../store/store.service';
import { UserDataPolicyOverviewComponent } from './user-data-policy-overview.component';

const ALREADY_READ = 'user-data-policy-already-read';

/** Asks the user to accept the privacy statement, and knows whether that has happened. */
@Injectable({ providedIn: 'root' })
export class UserDataPolicyModalService {
  private readonly appActions = inject(AppActions);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly modalService = inject(ModalService);
  private readonly store = inject(StoreService);
  private modalOpen = false;

  /**
   * A former customer's consent does not count for the next one. When the storage cannot be read, the
   * user is asked again.
   */
  async checkUserDataPolicyRead(): Promise<boolean> {
    const current = this.store.getState().app.user?.information?.customerId;
    try {
      const [isAccepted, customer = current] = await Promise.all(
        [ALREADY_READ, CUSTOMER_ID].map((key) => this.localConfigurationService.readContent(key)),
      );
      return !!isAccepted && (current == null || customer === current);
    } catch {
      return false;
    }
  }

  /** The answer becomes the next status of the start. */
  showUserDataPolicy(): void {
    if (this.modalOpen) return;
    const answer = (isAccepted: boolean, status: StartupStatus) => () => {
      this.saveUserDataPolicyRead(isAccepted);
      this.appActions.setStartupStatus(status);
      modal.close();
    };
    const modal = this.modalService.create(
      UserDataPolicyOverviewComponent,
      {
        onDeclineHandler: answer(false, StartupStatus.USER_DATA_POLICY_DECLINED),
        onAcceptHandler: answer(true, StartupStatus.USER_DATA_POLICY_ACCEPTED),
      },
      0,
      () => (this.modalOpen = false),
    );
    this.modalOpen = true;
  }

  saveUserDataPolicyRead(isAccepted: boolean): void {
    this.localConfigurationService.writeContent(ALREADY_READ, isAccepted);
  }
}
