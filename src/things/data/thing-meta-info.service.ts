import { Injectable } from '@angular/core';
import { Read } from '@hb/base-ui/util';
import { type ImageRecord, MetaInfoService, readImageRecord } from '@hb/core/storage';
import { RemoteNamespace } from '@hb/core/store';
import type { DisplayParams } from './item-look';
import { SpectrumCategory } from './item-state-adapters/spectrum';
import type { StoredCoinConfiguration } from './thing-category-look';

/** What the users of the home added to a thing. The gateway knows nothing of it. */
export interface ThingMetaInfo {
  /** The thing's uid. */
  readonly referenceUID: string;
  readonly icon?: string;
  readonly coinConfiguration?: StoredCoinConfiguration;
  readonly image?: ImageRecord;
  /** The name by which voice assistants know the thing. */
  readonly voiceName?: string;
}

const DIGITS: readonly number[] = Array.from({ length: 11 }, (_, digits) => digits);

const readDisplayParams = Read.record<DisplayParams>({
  // Numbers can only be written with these counts of digits.
  round: (value) => (DIGITS.includes(value as number) ? (value as number) : undefined),
  spectrumCategory: (value) => Object.values(SpectrumCategory).find((name) => name === value),
});

const readCoinConfiguration = Read.record<StoredCoinConfiguration>({
  warningOnActive: Read.flag,
  valueBinding: Read.record({
    primaryValue: Read.record({ transformation: readDisplayParams }),
  }),
});

@Injectable({ providedIn: 'root' })
export class ThingMetaInfoService extends MetaInfoService<ThingMetaInfo> {
  protected readonly namespace = RemoteNamespace.THINGS;
  protected readonly readEntry = Read.record<ThingMetaInfo>({
    icon: Read.text,
    coinConfiguration: readCoinConfiguration,
    image: readImageRecord,
    voiceName: Read.text,
  });
}
