import { Injectable } from '@angular/core';
import { Read } from '@hb/base-ui/util';
import { type ImageRecord, MetaInfoService, readImageRecord } from '@hb/core/storage';
import { RemoteNamespace } from '@hb/core/store';
import type { CoinConfiguration } from './thing-category-look';

/** What the users of the home added to a thing. The gateway knows nothing of it. */
export interface ThingMetaInfo {
  /** The thing's uid. */
  readonly referenceUID: string;
  readonly icon?: string;
  readonly coinConfiguration?: CoinConfiguration;
  readonly image?: ImageRecord;
  /** How voice assistants call it. */
  readonly voiceName?: string;
}

@Injectable({ providedIn: 'root' })
export class ThingMetaInfoService extends MetaInfoService<ThingMetaInfo> {
  protected readonly namespace = RemoteNamespace.THINGS;
  protected readonly readEntry = Read.record<ThingMetaInfo>({
    icon: Read.text,
    image: readImageRecord,
    voiceName: Read.text,
  });
}
