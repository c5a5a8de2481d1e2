import { inject, Injectable } from '@angular/core';
import { map, type Observable, timeout } from 'rxjs';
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
  loadPicture(address: string): Observable<string> {
    return this.load(address, 'image/*').pipe(
      map((content) => {
        const picture = readPicture(content);
        if (!picture) throw new Error('This is no picture');
        return picture;
      }),
    );
  }

  /** For a video, loads the list of its qualities. Fails when the address has lapsed. */
  loadText(address: string): Observable<string> {
    return this.load(address, 'text/plain').pipe(map((content) => `${content}`));
  }

  private load(address: string, Accept: string): Observable<unknown> {
    return this.communicationService.getFromSecretAddress(address, { Accept }).pipe(
      timeout(this.longestWait),
      map(({ content }) => content),
    );
  }
}
