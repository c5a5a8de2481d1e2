import { inject, Injectable } from '@angular/core';
import { defer, map, type Observable, retry, timeout } from 'rxjs';
import { CommunicationService, HttpStatus, RestEndpoint, takeContent } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type NotificationRecord, readNotifications } from './notification';

const RETRIES = 3;

/** The messages that the backend keeps for the user. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** Emits so many of them, the newest first. */
  loadNotifications(offset: number, number: number): Observable<readonly NotificationRecord[]> {
    const path = `${RestEndpoint.NOTIFICATIONS}?offset=${offset}&number=${number}`;
    return defer(() => this.communicationService.getRequest(path)).pipe(
      retry(RETRIES),
      takeContent(HttpStatus.OK),
      map((content) => {
        const notifications = readNotifications(content, 'notifications');
        if (!notifications) throw new Error('The answer is no list');
        return notifications;
      }),
      timeout(this.longestWait),
    );
  }
}
