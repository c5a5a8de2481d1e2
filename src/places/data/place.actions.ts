import { inject, Injectable } from '@angular/core';
import { ignoreElements, pipe, tap, timeout } from 'rxjs';
import { Logger, LogLevel, Read, StringUtils } from '@hb/base-ui/util';
import { CommunicationService, endWithConnection, isRefusal } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import {
  createCommandEpic,
  createTopicLoader,
  type Epic,
  followGatewayEvents,
  ofType,
  StoreService,
  withBody,
} from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { createNewPlaceEpic } from './new-places';
import * as actions from './place-action-creators';
import type { LabelChange, NewPlace, Place } from './place-action-creators';
import { type PlaceLook, PlaceMetaInfoService } from './place-meta-info.service';
import { isPlaceUid, placeLoadActions, selectPlaces } from './places.reducer';
import { readPlace, readPlaceFields } from './read-place';
import { createMoveThingEpic } from './thing-moves';

const readAnswer = Read.record<Partial<LabelChange>>({ label: Read.text });

/**
 * Loads the rooms, changes them, and sends commands to all that is in one. The store follows when the
 * gateway reports what has changed.
 */
@Injectable({ providedIn: 'root' })
export class PlaceActions {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly placeMetaInfoService = inject(PlaceMetaInfoService);
  private readonly store = inject(StoreService);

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

  /** When a room is deleted, its colour and picture are deleted, too. */
  private readonly metaInfoEpic: Epic = (action$) =>
    action$.pipe(
      ofType(actions.deletePlace),
      tap(({ payload: uid }) => void this.placeMetaInfoService.deleteMetaInfo(uid)),
      ignoreElements(),
    );

  private readonly removePlaceEpic = createCommandEpic<string>({
    trigger: actions.removePlace,
    contentType: 'application/vnd.hearthbloom.place.place-remove-change-request-v1+json',
    createBody: (uid) => ({ uid }),
    succeed: (_body, uid) => actions.removePlaceFinished(uid),
    fail: actions.removePlaceError,
    isDone: async (uid) => !(await this.loader.getCurrent()).has(uid),
  });

  private readonly changeLabelEpic = createCommandEpic({
    trigger: actions.changeLabel,
    contentType: 'application/vnd.hearthbloom.place.place-label-change-request-v1+json',
    createBody: ({ uid, label }) => ({ uid, label }),
    // The gateway may give the room another name than the one sent, also the old one again.
    succeed: ({ result }, { former, ...change }) => {
      const known = selectPlaces(this.store.getState()).map.get(change.uid)?.label ?? '';
      // An answer may lack the name, and after a lost connection there is none. Then an event or the
      // newest list may have told a corrected one since.
      const stored = StringUtils.isNameStored(change.label, known, former) ? known : change.label;
      const label = readAnswer(result, 'answer')?.label?.trim() || stored;
      return label === known && label !== change.label
        ? actions.changeLabelError({ ...change, isLost: false })
        : actions.updateLabel({ ...change, label });
    },
    fail: (change, error) => actions.changeLabelError({ ...change, isLost: !isRefusal(error) }),
    isDone: async ({ uid, label }) => {
      const former = selectPlaces(this.store.getState()).map.get(uid)?.label;
      const listed = (await this.loader.getCurrent()).get(uid)?.label;
      return StringUtils.isNameStored(label, listed, former);
    },
  });

  private readonly updateItemStatesOfPlaceEpic = createCommandEpic({
    trigger: actions.updateItemStatesOfPlaceInit,
    contentType: 'application/vnd.hearthbloom.place.place-itemstate-value-change-request-v1+json',
    succeed: (_body, command) => actions.updateItemStatesOfPlaceSuccess(command),
    fail: actions.updateItemStatesOfPlaceError,
    // After a lost connection, the things themselves tell what has reached them.
    limit: pipe(timeout(this.longestWait), endWithConnection()),
  });

  readonly epics: readonly Epic[] = [
    ...this.loader.epics,
    createNewPlaceEpic((uid, look) => this.changeLook(uid, look)),
    this.removePlaceEpic,
    this.changeLabelEpic,
    this.updateItemStatesOfPlaceEpic,
    createMoveThingEpic(this.loader),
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

  /** Makes a room, which is pending until the gateway has made it, and moves its things there. */
  createPlace(place: NewPlace['place'], metaInfo: PlaceLook | null = null): void {
    this.store.dispatch(actions.createPlace({ place, metaInfo }));
  }

  /** Deletes a room, unless that is under way, or somebody else has deleted it. */
  removePlace(uid: string): void {
    const { map, removals } = selectPlaces(this.store.getState());
    if (map.has(uid) && !removals[uid]) this.store.dispatch(actions.removePlace(uid));
  }

  /** A room that goes needs no new name, and a page that closes with it may still send one. */
  changeLabel(uid: string, label: string): void {
    const { map, removals } = selectPlaces(this.store.getState());
    const former = map.get(uid)?.label;
    if (former === undefined || removals[uid]) return;
    this.store.dispatch(actions.changeLabel({ uid, label, former }));
  }

  /** Moves a thing. When the gateway refuses, the thing goes back to its old room. */
  moveThing(thingUID: string, placeUID: string): void {
    if (isPlaceUid(placeUID)) this.store.dispatch(actions.moveThing({ thingUID, placeUID }));
  }

  /** Sets all items of a category in a room. Their values come as reports of the things. */
  updateItemStatesOfPlace(uid: string, category: string, value: unknown): void {
    this.store.dispatch(actions.updateItemStatesOfPlaceInit({ uid, category, value }));
  }

  /**
   * Changes those parts of a room's look that are given, and resolves once they are stored. A photo is
   * uploaded first; when that fails, the user is told, and the former picture stays.
   */
  async changeLook(uid: string, { color, illustrationPath, image }: PlaceLook): Promise<void> {
    const coloring = color && this.placeMetaInfoService.changeMetaInfo(uid, { color });
    try {
      if (illustrationPath || image) {
        await this.placeMetaInfoService.changeMetaInfo(uid, { illustrationPath, image });
      }
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'PlaceActions', 'Could not keep the picture of a room:', error);
      this.errorToastService.show('PLACE_ERROR.PICTURE');
    }
    await coloring;
    void this.forgetLookOfGonePlace(uid);
  }

  /** While a look was chosen or stored, somebody may have deleted the room. */
  private async forgetLookOfGonePlace(uid: string): Promise<void> {
    const places = await this.loader.getCurrent().catch(() => undefined);
    if (places && !places.has(uid)) void this.placeMetaInfoService.deleteMetaInfo(uid);
  }
}
