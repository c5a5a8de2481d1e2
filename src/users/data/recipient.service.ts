import { inject, Injectable } from '@angular/core';
import { Read, withTimeout } from '@hb/base-ui/util';
import {
  acceptGone,
  CommunicationService,
  type HttpResult,
  HttpStatus,
  repeatCall,
  RestEndpoint,
  takeContent,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type NotificationTopic, readRecipient, readTopic, type Recipient } from './recipient';

/** What the notification service keeps: the phones and addresses of the user, and their topics. */
@Injectable({ providedIn: 'root' })
export class RecipientService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  async loadAllRecipients(): Promise<readonly Recipient[]> {
    const content = await this.repeat(() =>
      this.communicationService.getRequest(RestEndpoint.RECIPIENTS),
    );
    const recipients = Read.list(readRecipient)(content, 'recipients');
    if (!recipients) throw new Error('The answer holds no list of recipients');
    return recipients.filter(({ uuid }) => uuid);
  }

  /** Brings the recipient with its uuid. Sent once: who repeats it has two of them. */
  createNewRecipient(recipient: Omit<Recipient, 'uuid'>): Promise<Recipient> {
    const call = this.communicationService.postRequest<Recipient>(
      RestEndpoint.RECIPIENTS,
      recipient,
    );
    return withTimeout(call, this.longestWait).then(takeContent(HttpStatus.CREATED));
  }

  updateRecipient({ uuid, label, channel, address, osVersion }: Recipient): Promise<unknown> {
    const body = { label, channel, address, osVersion };
    return this.repeat(() => this.communicationService.putRequest(pathOf(uuid), body));
  }

  deleteRecipient({ uuid }: Recipient): Promise<unknown> {
    return this.repeat(() => this.communicationService.deleteRequest(pathOf(uuid))).catch(
      acceptGone,
    );
  }

  async loadAllTopics(gatewayUuid: string): Promise<readonly NotificationTopic[]> {
    const path = `${RestEndpoint.TOPICS}/${encodeURIComponent(gatewayUuid)}/topics`;
    const content = await this.repeat(() => this.communicationService.getRequest(path));
    return (Read.list(readTopic)(content, 'topics') ?? []).filter(({ uuid }) => uuid);
  }

  subscribeTopic(topicUuid: string, recipient: Recipient): Promise<unknown> {
    const path = topicPath(topicUuid, recipient);
    return this.repeat(() => this.communicationService.postRequest(path, null));
  }

  unsubscribeTopic(topicUuid: string, recipient: Recipient): Promise<unknown> {
    const path = topicPath(topicUuid, recipient);
    return this.repeat(() => this.communicationService.deleteRequest(path)).catch(acceptGone);
  }

  private repeat<T>(call: () => Promise<HttpResult<T>>): Promise<T> {
    return repeatCall(call, this.longestWait).then(takeContent(HttpStatus.OK));
  }
}

function pathOf(uuid: string): string {
  return RestEndpoint.RECIPIENTS + encodeURIComponent(uuid);
}

function topicPath(topicUuid: string, { uuid }: Recipient): string {
  return `${pathOf(uuid)}/topics/${encodeURIComponent(topicUuid)}`;
}
