import { Injectable } from '@angular/core';
import { Read } from '@hb/base-ui/util';
import { type ImageRecord, MetaInfoService, readImageRecord } from '@hb/core/storage';
import { RemoteNamespace } from '@hb/core/store';

/** The look that the users of the home gave a room. The gateway knows nothing of it. */
export interface PlaceMetaInfo {
  /** The room's uid. */
  readonly referenceUID: string;
  /** The `cssClass` of one of the `PlaceColors`. */
  readonly color?: string;
  /** A room shows an illustration or a photo. */
  readonly illustrationPath?: string;
  readonly image?: ImageRecord;
}

/** What users choose for a room. It shows an illustration or a photo, so each takes the other's place. */
export type PlaceLook = Omit<PlaceMetaInfo, 'referenceUID'>;

@Injectable({ providedIn: 'root' })
export class PlaceMetaInfoService extends MetaInfoService<PlaceMetaInfo> {
  protected readonly namespace = RemoteNamespace.PLACES;
  protected readonly readEntry = Read.record<PlaceMetaInfo>({
    color: Read.text,
    illustrationPath: Read.text,
    image: readImageRecord,
  });
}
