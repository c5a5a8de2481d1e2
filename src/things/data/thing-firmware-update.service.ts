import { inject, Injectable } from '@angular/core';
import { CommunicationService, createMessage, type Reply } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { ThingFirmwareUpdateRequestType } from './media-types';

/** New software for a thing. All fields but the version are the gateway's own. */
export interface ThingFirmware {
  readonly version?: string;
}

/** Asks the gateway about new software for single things. A call fails when no answer comes. */
@Injectable({ providedIn: 'root' })
export class ThingFirmwareUpdateService {
  private readonly communicationService = inject(CommunicationService);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;

  async isThingFirmwareUpdateSupported(thingUID: string): Promise<boolean> {
    const type = ThingFirmwareUpdateRequestType.THING_FIRMWARE_UPDATE_SUPPORTED;
    return (await this.request<boolean>(type, thingUID)).body.result === true;
  }

  /** The newest software for a thing. Null when the thing has it already. */
  async isThingFirmwareUpdateAvailable(thingUID: string): Promise<ThingFirmware | null> {
    const type = ThingFirmwareUpdateRequestType.THING_FIRMWARE_UPDATE_AVAILABLE;
    return (await this.request<ThingFirmware>(type, thingUID)).body.result || null;
  }

  /** Resolves with the status of the answer. */
  async startThingFirmwareUpdate(thingUID: string, firmware: ThingFirmware): Promise<number> {
    const type = ThingFirmwareUpdateRequestType.THING_FIRMWARE_UPDATE_START;
    return (await this.request(type, { thingUID, firmware })).status;
  }

  private request<T>(type: string, body: unknown): Promise<Reply<T>> {
    return this.communicationService.requestReply(createMessage(type, body), this.timeToAnswer);
  }
}
