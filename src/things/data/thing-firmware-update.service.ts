import { inject, Injectable } from '@angular/core';
import { filter, firstValueFrom, merge, tap, timeout } from 'rxjs';
import { comesTrue } from '@hb/base-ui/util';
import {
  CommunicationService,
  createMessage,
  HttpStatus,
  lookAfterLoss,
  type Reply,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { ThingFirmwareUpdateRequestType } from './media-types';
import { type Thing, ThingStatusDetailInfo } from './thing';
import { ThingActions } from './thing.actions';
import { selectThings } from './things.reducer';

/** New software for a thing. All fields but the version are the gateway's own. */
export interface ThingFirmware {
  readonly version?: string;
}

/** Asks the gateway about new software for single things. A call fails when no answer comes. */
@Injectable({ providedIn: 'root' })
export class ThingFirmwareUpdateService {
  private readonly communicationService = inject(CommunicationService);
  private readonly store = inject(StoreService);
  private readonly thingActions = inject(ThingActions);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;
  private readonly timeToBegin = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  async isThingFirmwareUpdateSupported(thingUID: string): Promise<boolean> {
    const type = ThingFirmwareUpdateRequestType.THING_FIRMWARE_UPDATE_SUPPORTED;
    return (await this.request<boolean>(type, thingUID)).body.result === true;
  }

  /** The newest software for a thing. Null when the thing has it already. */
  async isThingFirmwareUpdateAvailable(thingUID: string): Promise<ThingFirmware | null> {
    const type = ThingFirmwareUpdateRequestType.THING_FIRMWARE_UPDATE_AVAILABLE;
    return (await this.request<ThingFirmware>(type, thingUID)).body.result || null;
  }

  /** Ends when the gateway accepts the update, or when the thing shows that it has begun. */
  async startThingFirmwareUpdate(thingUID: string, firmware: ThingFirmware): Promise<void> {
    const type = ThingFirmwareUpdateRequestType.THING_FIRMWARE_UPDATE_START;
    const start$ = this.store
      .select((state) => hasBegun(selectThings(state).map.get(thingUID), firmware))
      .pipe(filter(Boolean));
    const answer$ = this.communicationService
      .requestContent(createMessage(type, { thingUID, firmware }))
      .pipe(
        tap((reply) => {
          if (reply.status !== HttpStatus.OK) throw reply;
        }),
        lookAfterLoss(async () => {
          await this.thingActions.getCurrentThings();
          // The thing may take a moment to begin.
          return comesTrue(start$, this.timeToBegin);
        }),
      );
    await firstValueFrom(merge(answer$, start$).pipe(timeout(this.timeToAnswer)));
  }

  private request<T>(type: string, body: unknown): Promise<Reply<T>> {
    return this.communicationService.requestReply(createMessage(type, body), this.timeToAnswer);
  }
}

/** Whether the thing installs new software, or has that version already. */
function hasBegun(thing: Thing | undefined, { version }: ThingFirmware): boolean {
  const isUpdating = thing?.status?.detailInfo === ThingStatusDetailInfo.FIRMWARE_UPDATING;
  return isUpdating || (version !== undefined && thing?.properties?.FIRMWARE_VERSION === version);
}
