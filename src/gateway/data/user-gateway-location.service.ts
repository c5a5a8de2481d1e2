import { inject, Injectable } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';
import { CommunicationService, createMessage } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import type { GatewayLocation } from '@hb/core/store';
import { GatewayRequestType } from './media-types';

/** Tells the gateway where the home is. It then knows when the sun rises there. */
@Injectable({ providedIn: 'root' })
export class UserGatewayLocationService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** Resolves with the location as the gateway has taken it. */
  async registerUserGatewayLocation(
    location: GatewayLocation,
  ): Promise<GatewayLocation | undefined> {
    const request = createMessage(GatewayRequestType.USER_LOCATION_CHANGE, location);
    const reply$ = this.communicationService.requestContent<GatewayLocation>(request);
    const { body } = await firstValueFrom(reply$.pipe(timeout(this.longestWait)));
    return body.result;
  }
}
