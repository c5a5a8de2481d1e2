/*
 * Holds a single request for help in the local configuration, under one key, and posts tickets to
 * the backend. Reading creates and stores the request if there is none, so later reads return the
 * same one even if the user's information has changed since. Writing replaces it as a whole, and
 * it is deleted once a ticket has gone out. Creating needs a user in the store, whereas sending
 * works from the ticket it is given and does not look at the stored request.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Logger, LogLevel, withTimeout } from '@hb/base-ui/util';
import { CommunicationService, RestEndpoint } from '@hb/core/backend';
import { LocalConfigurationService } from '@hb/core/database';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { DeviceInformation } from '@hb/platform';
import type { SupportData } from './support-data';
import type { SupportTicket } from './support-ticket';

const SUPPORT = 'support';

/** Keeps a request for help until it is complete, also over a restart of the app, and sends it. */
@Injectable({ providedIn: 'root' })
export class SupportService {
  private readonly communicationService = inject(CommunicationService);
  private readonly deviceInformation = inject(DeviceInformation);
  private readonly environment = inject(ENVIRONMENT);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly store = inject(StoreService);
  private readonly translateService = inject(TranslateService);

  /** The request under way, else a new one. */
  async getSupportData(): Promise<SupportData> {
    const stored = await this.localConfigurationService.readContent<SupportData>(SUPPORT);
    if (stored) return stored;
    // The argument is built first, so without a user this rejects before anything is written.
    return this.localConfigurationService.writeAndWait(SUPPORT, this.createSupportData());
  }

  setSupportData(data: SupportData): void {
    this.localConfigurationService.writeContent(SUPPORT, data);
  }

  clearSupportData(): void {
    // Nobody waits for the deletion. If it fails, that is logged, and a ticket already sent still
    // counts as sent.
    this.localConfigurationService.deleteContent(SUPPORT).catch((error: unknown) => {
      Logger.log(LogLevel.WARNING, 'SupportService', 'Could not forget the request:', error);
    });
  }

  /**
   * Resolves once the support has the request, which is then forgotten here. Sent once: who repeats it
   * may ask twice.
   */
  async sendTicket(ticket: SupportTicket): Promise<void> {
    const { gatewayResponseTimeoutLong } = this.environment.globals;
    const call = this.communicationService.postRequest(RestEndpoint.SUPPORT_TICKETS, ticket);
    // A rejection here skips the deletion below, so the request stays stored for another try.
    await withTimeout(call, gatewayResponseTimeoutLong);
    this.clearSupportData();
  }

  private createSupportData(): SupportData {
    const { user } = this.store.getState().app;
    if (!user) throw new Error('Nobody is there to ask');
    const { gateways, information, uuid } = user;
    const { customerId = '', firstname, lastname, username: email = '' } = information ?? {};
    // Needs both parts: with a first name alone, the name stays empty.
    const name = firstname && lastname ? `${firstname} ${lastname}` : '';
    // Takes the first gateway in the order of the keys. Without gateways, the id falls back to
    // empty text here and the serial number does so below.
    const [gatewayUuid = '', gateway] = Object.entries(gateways ?? {}).at(0) ?? [];
    return {
      subject: this.createSubject(customerId, name, email),
      backgroundInformation: {
        customerId,
        serialNumber: gateway?.serialNumber ?? '',
        userUuid: uuid,
        gatewayUuid,
        osVersion: this.deviceInformation.getOsVersion(),
        mobileDeviceModel: this.deviceInformation.getDeviceModel(),
      },
      contactInformation: { name, email },
    };
  }

  private createSubject(id: string, name: string, email: string): string {
    const text = (key: string, values: object) =>
      this.translateService.instant(`SUPPORT.CONTACT_CONTENT.${key}`, values);
    const subject = text('SUBJECT', { brand: this.environment.brandName });
    // The two texts are joined as they are, so a space between them has to come from the
    // translations.
    return id ? subject + text('SUBJECT_CUSTOMER_ID', { id, name, email }) : subject;
  }
}
