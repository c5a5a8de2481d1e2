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
  takeList,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type NotificationTopic, readRecipient, readTopic, type Recipient } from './recipient';

const header = { 'Content-Type': 'application/json' };

/** What the notification service keeps: the phones and addresses of the user, and their topics. */
@Injectable({ providedIn: 'root' })
export class RecipientService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  loadAllRecipients(): Promise<readonly Recipient[]> {
    return this.loadList(RestEndpoint.RECIPIENTS, readRecipient, 'recipients');
  }

  /** Brings the recipient with its uuid. Sent once: who repeats it has two of them. */
  createNewRecipient(recipient: Omit<Recipient, 'uuid'>): Promise<Recipient> {
    const call = this.communicationService.postRequest<Recipient>(
      RestEndpoint.RECIPIENTS,
      recipient,
      header,
    );
    return withTimeout(call, this.longestWait).then(takeContent(HttpStatus.CREATED));
  }

  updateRecipient({ uuid, label, channel, address, osVersion }: Recipient): Promise<unknown> {
    const body = { label, channel, address, osVersion };
    return this.repeat(() => this.communicationService.putRequest(pathOf(uuid), body, header));
  }

  deleteRecipient({ uuid }: Recipient): Promise<unknown> {
    return this.delete(pathOf(uuid));
  }

  loadAllTopics(gatewayUuid: string): Promise<readonly NotificationTopic[]> {
    const path = `${RestEndpoint.TOPICS}/${encodeURIComponent(gatewayUuid)}/topics`;
    return this.loadList(path, readTopic, 'topics');
  }

  subscribeTopic(topicUuid: string, recipient: Recipient): Promise<unknown> {
    const path = topicPath(topicUuid, recipient);
    return this.repeat(() => this.communicationService.postRequest(path, null, header));
  }

  unsubscribeTopic(topicUuid: string, recipient: Recipient): Promise<unknown> {
    return this.delete(topicPath(topicUuid, recipient));
  }

  private async loadList<T extends { readonly uuid: string }>(
    path: string,
    readEntry: Read.Reader<T>,
    name: string,
  ): Promise<readonly T[]> {
    const call = () => this.communicationService.getRequest(path, header);
    const list = await repeatCall(call, this.longestWait)
      .then(takeContent(HttpStatus.OK, HttpStatus.NO_CONTENT))
      .then(takeList(Read.list(readEntry), name));
    return list.filter(({ uuid }) => uuid);
  }

  private delete(path: string): Promise<unknown> {
    const call = () => this.communicationService.deleteRequest(path, undefined, header);
    return this.repeat(call).catch(acceptGone);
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
