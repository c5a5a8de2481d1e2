import { inject, type Signal } from '@angular/core';
import { isEqual } from '@hb/base-ui/util';
import { StoreService } from '@hb/core/store';
import type { GeoPosition } from '@hb/platform';

/** Where the home is. Null while nobody has told the gateway. */
export function injectHomePosition(): Signal<GeoPosition | null> {
  return inject(StoreService).signal(({ app }) => {
    const { lat, lng } = app.selectedGateway?.location ?? {};
    return lat != null && lng != null ? { lat, lng } : null;
  }, isEqual);
}
