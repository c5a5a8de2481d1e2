import { inject, Injectable } from '@angular/core';
import { from, map, type Observable } from 'rxjs';
import { ModalService } from '@hb/base-ui/overlays';
import { Logger, LogLevel, withTimeout } from '@hb/base-ui/util';
import { isNativeShell } from '@hb/platform';
import { CommunicationService } from '../backend/communication.service';
import { CUSTOMER_ID, LocalConfigurationService } from '../database/local-configuration.service';
import { UserDataPolicyModalService } from '../first-run/user-data-policy/user-data-policy-modal.service';
import { ENVIRONMENT } from '../settings/environment';
import { ImageService } from '../storage/image.service';
import { authenticateUserInit } from '../store/app-action-creators';
import { RootActions } from '../store/root.actions';
import { StoreService } from '../store/store.service';

const TAG = 'UserAccountService';

/** Keeps the data on this phone to the customer whom it belongs to. */
@Injectable({ providedIn: 'root' })
export class UserAccountService {
  private readonly communicationService = inject(CommunicationService);
  private readonly imageService = inject(ImageService);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly modalService = inject(ModalService);
  private readonly patience = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly rootActions = inject(RootActions);
  private readonly store = inject(StoreService);
  private readonly userDataPolicy = inject(UserDataPolicyModalService);

  /** Emits whether this phone knew no customer yet. What is left of another one is forgotten. */
  validateCachedUserData(): Observable<boolean> {
    // The check itself is part of the stream: who has stopped waiting loses no data later on.
    return from(this.readCustomer()).pipe(map((known) => this.checkCustomer(known)));
  }

  /**
   * Ends the login and leaves nothing of the user behind. The start then leads to a new login. When
   * the login does not end, this fails, and everything stays.
   */
  async logout(): Promise<void> {
    const getUser = () => this.store.getState().app.user?.uuid;
    const user = getUser();
    // The end of the login may come late. Then, too, nothing of this user stays.
    const end = this.communicationService.logout().then(() => {
      if (getUser() === user) this.forgetUser();
    });
    await withTimeout(end, this.patience);
  }

  private forgetUser(): void {
    Logger.log(LogLevel.INFO, TAG, 'logout cleanup');
    this.communicationService.disconnect();
    this.clearLocalData();
    this.rootActions.resetState();
    this.modalService.closeAll();
    // The phone asks for its login again by itself, once the user's data is refused.
    if (!isNativeShell()) this.store.dispatch(authenticateUserInit());
  }

  private async readCustomer(): Promise<string | undefined> {
    try {
      return await this.localConfigurationService.readContent(CUSTOMER_ID);
    } catch (error) {
      const text = `Cound not read ${CUSTOMER_ID} from local storage.`;
      Logger.log(LogLevel.ERROR, TAG, text, error);
      return undefined;
    }
  }

  private checkCustomer(known: string | undefined): boolean {
    const current = this.store.getState().app.user?.information?.customerId;
    if (current != null && current !== known) {
      if (known != null) {
        this.clearLocalData();
        // The new customer has given it just before.
        this.userDataPolicy.saveUserDataPolicyRead(true);
        this.rootActions.resetHome();
        // Last, for dialogs react to their end, and what they were about must be gone by then.
        this.modalService.closeAll();
      }
      this.localConfigurationService.writeContent(CUSTOMER_ID, current);
    }
    return known == null;
  }

  private clearLocalData(): void {
    this.localConfigurationService.clear();
    this.imageService.deleteAllLocalImages().catch((error: unknown) => {
      Logger.log(LogLevel.ERROR, TAG, 'Could not delete the pictures:', error);
    });
  }
}
