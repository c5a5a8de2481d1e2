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

const header = { 'Content-Type': 'application/json' };

/** The messages that the backend keeps for the user. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** So many of them, the newest first. */
  async loadNotifications(offset: number, number: number): Promise<readonly NotificationRecord[]> {
    const path = `${RestEndpoint.NOTIFICATIONS}?offset=${offset}&number=${number}`;
    const call = () => this.communicationService.getRequest(path, header);
    const answer = await repeatCall(call, this.longestWait);
    // Without a body, there are none.
    const content = takeContent(HttpStatus.OK, HttpStatus.NO_CONTENT)(answer) ?? [];
    const notifications = readNotifications(content, 'notifications');
    if (!notifications) throw new Error('The answer is no list');
    return notifications;
  }
}
