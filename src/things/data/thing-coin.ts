import type { Type } from '@angular/core';
import type { ImageRecord } from '@hb/core/storage';
import type { StoredCoinConfiguration } from './thing-category-look';

/** What the coin of a thing, its round picture, is made from. */
export interface ThingCoin {
  readonly thingUID: string;
  /** The picture that users gave the thing. */
  readonly image: ImageRecord | null;
  readonly iconId: string;
  readonly coinConfiguration: StoredCoinConfiguration;
  /** The component that draws the coin. */
  readonly componentType: Type<unknown> | undefined;
}
