import { inject, Injectable } from '@angular/core';
import { concatMap, type Subscription } from 'rxjs';
import { isEqual, Logger, LogLevel } from '@hb/base-ui/util';
import { LocalConfigurationService } from '@hb/core/database';
import type { UserDevice } from '@hb/core/store';
import { DeviceInformation } from '@hb/platform';
import { PushService } from './push.service';
import { isPhone, type Recipient, RecipientChannel } from './recipient';
import { RecipientService } from './recipient.service';

const USER_DEVICE = 'user-device';
const LONGEST_OS_VERSION = 255;

/** This phone, or this browser, as one of the recipients. Its record is kept here, too. */
@Injectable({ providedIn: 'root' })
export class UserDeviceService {
  private readonly deviceInformation = inject(DeviceInformation);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly pushService = inject(PushService);
  private readonly recipientService = inject(RecipientService);
  private newTokens?: Subscription;

  /** Undefined also when it cannot be read. */
  async loadUserDeviceLocal(): Promise<UserDevice | undefined> {
    return this.localConfigurationService
      .readContent<UserDevice>(USER_DEVICE)
      .catch(() => undefined);
  }

  saveUserDeviceLocal(device: UserDevice): Promise<UserDevice> {
    return this.localConfigurationService.writeAndWait(USER_DEVICE, device);
  }

  /** Brings the record up to date, here and at the notification service. Fails when there is none. */
  async initializeUserDeviceLocal(): Promise<UserDevice> {
    // The user may allow messages later than the start could wait, and phones renew their tokens.
    this.newTokens ??= this.pushService
      .onNewToken()
      .pipe(concatMap(() => this.refreshUserDevice()))
      .subscribe();
    const device = await this.refreshUserDevice();
    if (!device) throw new Error('This phone is no recipient yet');
    void this.forgetDeleted(device);
    return device;
  }

  async loadPhones(): Promise<readonly Recipient[]> {
    const recipients = await this.recipientService.loadAllRecipients();
    return recipients.filter(isPhone);
  }

  /** Adds this phone under a new name. `others` are the phones that were there before. */
  async createUserDevice(label: string, others: readonly Recipient[]): Promise<UserDevice> {
    const device = { label, ...this.describe() };
    const phones = await this.loadPhones();
    // It may be there already: from another login, or from a try whose answer got lost.
    const known = phones.find((phone) =>
      device.address
        ? phone.address === device.address
        : phone.label === label && !others.some(({ uuid }) => uuid === phone.uuid),
    );
    if (known) return this.overwriteUserDevice({ ...known, label });
    const created = await this.recipientService.createNewRecipient(device);
    if (!created?.uuid) throw new Error('The answer holds no recipient');
    return this.saveUserDeviceLocal(created);
  }

  /** Puts this phone in the place of one that the user no longer has, or has set up anew. */
  async overwriteUserDevice(phone: Recipient): Promise<UserDevice> {
    const device = { ...phone, ...this.describe() };
    await this.recipientService.updateRecipient(device);
    return this.saveUserDeviceLocal(device);
  }

  /** When this phone was deleted on another one, the next start asks its user again. */
  private async forgetDeleted(device: UserDevice): Promise<void> {
    const phones = await this.loadPhones().catch(() => []);
    // The phone that deleted this one is still there, so an empty list tells nothing.
    if (phones.length === 0 || phones.some(({ uuid }) => uuid === device.uuid)) return;
    await this.localConfigurationService.deleteContent(USER_DEVICE).catch(() => undefined);
  }

  private async refreshUserDevice(): Promise<UserDevice | undefined> {
    const stored = await this.loadUserDeviceLocal();
    if (!stored) return undefined;
    const device = { ...stored, ...this.describe() };
    if (isEqual(device, stored)) return stored;
    // When this fails, the next start tries again.
    await this.overwriteUserDevice(device).catch((error: unknown) =>
      Logger.log(LogLevel.INFO, 'UserDeviceService', 'Could not update this phone:', error),
    );
    return device;
  }

  /** Without a token the phone keeps the address that it is known by. */
  private describe(): Pick<UserDevice, 'channel' | 'osVersion' | 'address'> {
    const platform = this.deviceInformation.getDevicePlatform().toUpperCase();
    const address = this.pushService.getPushToken();
    return {
      channel: platform === 'IOS' ? RecipientChannel.IOS : RecipientChannel.ANDROID,
      osVersion: this.deviceInformation.getOsVersion().slice(0, LONGEST_OS_VERSION),
      ...(address && { address }),
    };
  }
}
