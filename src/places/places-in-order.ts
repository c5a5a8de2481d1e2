import { computed, inject, type Signal, signal } from '@angular/core';
import { inUserOrder, SortableListService } from '@hb/core/navigation';
import { RemoteNamespace } from '@hb/core/store';
import { type Place, PlaceService } from '@hb/places/data';

/**
 * The rooms in the order of their cards, as this phone knows it. None until it is read, so that no
 * row moves under a finger. Call it where `inject()` works.
 */
export function injectPlacesInOrder(): Signal<readonly Place[]> {
  const placeService = inject(PlaceService);
  const order = signal<readonly string[] | null | undefined>(undefined);
  const reading = inject(SortableListService).getKnownOrder(RemoteNamespace.PLACE_ORDER);
  void reading.catch(() => null).then((known) => order.set(known));
  return computed(() => inUserOrder(placeService.placesByName(), order()));
}
