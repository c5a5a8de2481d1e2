import { inject, Injectable } from '@angular/core';
import { withTimeout } from '@hb/base-ui/util';
import { CommunicationService } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { readPicture } from '@hb/core/storage';
import type { ImageValue, ItemCategory } from './item';
import { getItemOfThing } from './items-of-thing';
import type { Thing } from './thing';
import { ThingService } from './thing.service';
import { resolveWebAddress } from './web-address';

/** Loads what cameras show now. Addresses may lapse: `RefreshImageStreamService` renews them. */
@Injectable({ providedIn: 'root' })
export class LiveCameraService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly thingService = inject(ThingService);

  /** The address of the live picture or the video. Absent while it is not known. */
  getAddress(thing: Thing | undefined, category: ItemCategory): string | undefined {
    const item = getItemOfThing(thing, [category]);
    const value = item && (this.thingService.getItemValue(item) as Partial<ImageValue> | null);
    if (!value?.URL) return undefined;
    return resolveWebAddress(this.communicationService.getBackendUrl(value.URL));
  }

  /** Loads a picture as a data address. */
  async loadPicture(address: string): Promise<string> {
    const picture = readPicture(await this.load(address, 'image/*'));
    if (!picture) throw new Error('This is no picture');
    return picture;
  }

  /** For a video, loads the list of its qualities. Fails when the address has lapsed. */
  async loadText(address: string): Promise<string> {
    return `${await this.load(address, 'text/plain')}`;
  }

  private async load(address: string, Accept: string): Promise<unknown> {
    const call = this.communicationService.getFromSecretAddress(address, { Accept });
    return (await withTimeout(call, this.longestWait)).content;
  }
}
