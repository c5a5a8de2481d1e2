import { inject, Injectable } from '@angular/core';
import {
  CommunicationService,
  HttpStatus,
  repeatCall,
  RestEndpoint,
  takeContent,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type NotificationRecord, readNotifications } from './notification';

/** The messages that the backend keeps for the user. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** So many of them, the newest first. */
  async loadNotifications(offset: number, number: number): Promise<readonly NotificationRecord[]> {
    const path = `${RestEndpoint.NOTIFICATIONS}?offset=${offset}&number=${number}`;
    const call = repeatCall(() => this.communicationService.getRequest(path), this.longestWait);
    const notifications = readNotifications(
      await call.then(takeContent(HttpStatus.OK)),
      'notifications',
    );
    if (!notifications) throw new Error('The answer is no list');
    return notifications;
  }
}
