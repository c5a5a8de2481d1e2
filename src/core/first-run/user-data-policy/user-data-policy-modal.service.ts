import { inject, Injectable } from '@angular/core';
import { ModalService } from '@hb/base-ui/overlays';
import { LocalConfigurationService } from '../../database/local-configuration.service';
import { AppActions } from '../../store/app.actions';
import { StartupStatus } from '../../store/statuses';
import { UserDataPolicyOverviewComponent } from './user-data-policy-overview.component';

const ALREADY_READ = 'user-data-policy-already-read';

/** Asks the user to accept the privacy statement, and knows whether that has happened. */
@Injectable({ providedIn: 'root' })
export class UserDataPolicyModalService {
  private readonly appActions = inject(AppActions);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly modalService = inject(ModalService);
  private modalOpen = false;

  /** When the storage cannot be read, the user is asked again. */
  checkUserDataPolicyRead(): Promise<boolean> {
    return this.localConfigurationService.readContent(ALREADY_READ).then(Boolean, () => false);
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
