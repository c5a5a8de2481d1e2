/*
 * Fetches the user's messages page by page: the request is repeated through `repeatCall`, then its
 * content is taken out and read as a list of records.
 */
import { inject, Injectable } from '@angular/core';
import {
  CommunicationService,
  HttpStatus,
  repeatCall,
  RestEndpoint,
  takeContent,
  takeList,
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
  loadNotifications(offset: number, number: number): Promise<readonly NotificationRecord[]> {
    // The offset counts messages, not pages: the third page of 20 needs offset 40 and number 20.
    const path = `${RestEndpoint.NOTIFICATIONS}?offset=${offset}&number=${number}`;
    // A function rather than a promise, since each repetition has to send a new request.
    const call = () => this.communicationService.getRequest(path, header);
    return repeatCall(call, this.longestWait)
      .then(takeContent(HttpStatus.OK, HttpStatus.NO_CONTENT))
      .then(takeList(readNotifications, 'notifications'));
  }
}
