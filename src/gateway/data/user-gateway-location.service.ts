import { inject, Injectable } from '@angular/core';
import { CommunicationService, createMessage } from '@hb/core/backend';
import type { GatewayLocation } from '@hb/core/store';
import { GatewayRequestType } from './media-types';

/** Tells the gateway where the home is. It then knows when the sun rises there. */
@Injectable({ providedIn: 'root' })
export class UserGatewayLocationService {
  private readonly communicationService = inject(CommunicationService);

  /** Resolves with the location as the gateway has taken it. */
  async registerUserGatewayLocation(
    location: GatewayLocation,
  ): Promise<GatewayLocation | undefined> {
    const request = createMessage(GatewayRequestType.USER_LOCATION_CHANGE, location);
    const { body } = await this.communicationService.requestReply<GatewayLocation>(request);
    return body.result;
  }
}
