import { InjectionToken, type Provider } from '@angular/core';

/** Fills the slice of one domain. Both calls only start the loading. */
export interface SliceLoader {
  /** From the copy that this phone keeps of the home. */
  loadCached(): void;
  /** From the gateway. */
  load(): void;
}

export const SLICE_LOADERS = new InjectionToken<readonly SliceLoader[]>('slice loaders', {
  providedIn: 'root',
  factory: () => [],
});

/** The order of the providers counts: the first one is asked at once, the others a second later. */
export function provideSliceLoader(factory: () => SliceLoader): Provider {
  return { provide: SLICE_LOADERS, multi: true, useFactory: factory };
}
