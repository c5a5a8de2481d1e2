import { inject, Injectable } from '@angular/core';
import { CommunicationService, fillAddress, RestEndpoint, takeContent } from '@hb/core/backend';

const header = { 'Content-Type': 'text/plain', Accept: 'text/plain' };

/** Knows where users manage their payments. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly communicationService = inject(CommunicationService);

  /** Undefined for users who have nothing to pay for. */
  async loadPaymentUrl(userUuid: string): Promise<string | undefined> {
    const path = fillAddress(RestEndpoint.USER_PAYMENT, { USER_UUID: userUuid });
    const answer = this.communicationService.getRequest<string | null>(path, header);
    const url = takeContent()(await answer);
    // It comes from outside, and anything but a web page would run in the app's place.
    return url && /^https?:\/\//i.test(url) ? url : undefined;
  }
}
