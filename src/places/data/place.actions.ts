import { inject, Injectable } from '@angular/core';
import { ignoreElements, tap } from 'rxjs';
import { Read } from '@hb/base-ui/util';
import { CommunicationService } from '@hb/core/backend';
import {
  createTopicLoader,
  type Epic,
  followGatewayEvents,
  ofType,
  withBody,
} from '@hb/core/store';
import * as actions from './place-action-creators';
import type { Place } from './place-action-creators';
import { PlaceMetaInfoService } from './place-meta-info.service';
import { placeLoadActions, selectPlaces } from './places.reducer';
import { readPlace, readPlaceFields } from './read-place';

/** Loads the rooms. The store follows when the gateway reports what has changed. */
@Injectable({ providedIn: 'root' })
export class PlaceActions {
  private readonly placeMetaInfoService = inject(PlaceMetaInfoService);

  private readonly loader = createTopicLoader<Place>({
    name: 'places-v1',
    completeType: 'application/vnd.hearthbloom.place.places-complete-v1+json',
    updateType: 'application/vnd.hearthbloom.place.places-update-v1+json',
    storageKey: 'places',
    select: selectPlaces,
    actions: placeLoadActions,
    errorText: 'PLACE_ERROR.GET.TEXT',
    readEntry: readPlace,
  });

  /** The colour and the picture of a room go with it. */
  private readonly metaInfoEpic: Epic = (action$) =>
    action$.pipe(
      ofType(actions.deletePlace),
      tap(({ payload: uid }) => void this.placeMetaInfoService.deleteMetaInfo(uid)),
      ignoreElements(),
    );

  readonly epics: readonly Epic[] = [
    ...this.loader.epics,
    followGatewayEvents(inject(CommunicationService), {
      'application/vnd.hearthbloom.place.place-added-event-v1+json': withBody(
        readPlace,
        actions.addPlace,
      ),
      'application/vnd.hearthbloom.place.place-removed-event-v1+json': withBody(
        Read.text,
        actions.deletePlace,
      ),
      'application/vnd.hearthbloom.place.place-label-changed-event-v1+json': withBody(
        readPlaceFields,
        actions.updateLabel,
      ),
      'application/vnd.hearthbloom.place.place-things-changed-event-v1+json': withBody(
        readPlaceFields,
        actions.updateThings,
      ),
    }),
    this.metaInfoEpic,
    this.placeMetaInfoService.synchronizeAfter(
      actions.getPlacesAfter,
      actions.addPlace,
      actions.deletePlace,
    ),
  ];

  getCachedPlaces(): void {
    this.loader.loadCached();
    void this.placeMetaInfoService.updateFromLocalCache();
  }

  /** Asks the gateway for news, but not more than once in a few seconds. */
  getPlaces(): void {
    this.loader.load();
  }
}
