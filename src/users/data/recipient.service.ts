import { inject, Injectable } from '@angular/core';
import { defer, map, type Observable, retry, timeout } from 'rxjs';
import { Read } from '@hb/base-ui/util';
import {
  acceptGone,
  CommunicationService,
  type HttpResult,
  HttpStatus,
  RestEndpoint,
  takeContent,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type NotificationTopic, readRecipient, readTopic, type Recipient } from './recipient';

const RETRIES = 3;

/** What the notification service keeps: the phones and addresses of the user, and their topics. */
@Injectable({ providedIn: 'root' })
export class RecipientService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  loadAllRecipients(): Observable<readonly Recipient[]> {
    return this.repeat(() => this.communicationService.getRequest(RestEndpoint.RECIPIENTS)).pipe(
      map((content) => {
        const recipients = Read.list(readRecipient)(content, 'recipients');
        if (!recipients) throw new Error('The answer holds no list of recipients');
        return recipients.filter(({ uuid }) => uuid);
      }),
    );
  }

  /** Emits the recipient with its uuid. Sent once: who repeats it has two of them. */
  createNewRecipient(recipient: Omit<Recipient, 'uuid'>): Observable<Recipient> {
    return defer(() =>
      this.communicationService.postRequest<Recipient>(RestEndpoint.RECIPIENTS, recipient),
    ).pipe(takeContent(HttpStatus.CREATED), timeout(this.longestWait));
  }

  updateRecipient({ uuid, label, channel, address, osVersion }: Recipient): Observable<unknown> {
    const body = { label, channel, address, osVersion };
    return this.repeat(() => this.communicationService.putRequest(pathOf(uuid), body));
  }

  deleteRecipient({ uuid }: Recipient): Observable<unknown> {
    return this.repeat(() => this.communicationService.deleteRequest(pathOf(uuid))).pipe(
      acceptGone(),
    );
  }

  loadAllTopics(gatewayUuid: string): Observable<readonly NotificationTopic[]> {
    const path = `${RestEndpoint.TOPICS}/${encodeURIComponent(gatewayUuid)}/topics`;
    return this.repeat(() => this.communicationService.getRequest(path)).pipe(
      map((content) => Read.list(readTopic)(content, 'topics') ?? []),
      map((topics) => topics.filter(({ uuid }) => uuid)),
    );
  }

  subscribeTopic(topicUuid: string, recipient: Recipient): Observable<unknown> {
    const path = topicPath(topicUuid, recipient);
    return this.repeat(() => this.communicationService.postRequest(path, null));
  }

  unsubscribeTopic(topicUuid: string, recipient: Recipient): Observable<unknown> {
    const path = topicPath(topicUuid, recipient);
    return this.repeat(() => this.communicationService.deleteRequest(path));
  }

  /** For what may arrive twice without harm. */
  private repeat<T>(call: () => Observable<HttpResult<T>>): Observable<T> {
    return defer(call).pipe(retry(RETRIES), takeContent(HttpStatus.OK), timeout(this.longestWait));
  }
}

function pathOf(uuid: string): string {
  return RestEndpoint.RECIPIENTS + encodeURIComponent(uuid);
}

function topicPath(topicUuid: string, { uuid }: Recipient): string {
  return `${pathOf(uuid)}/topics/${encodeURIComponent(topicUuid)}`;
}
