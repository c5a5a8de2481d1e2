import type { ImageRecord } from '@hb/core/storage';
import type { CoinConfiguration } from './thing-category-config';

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
