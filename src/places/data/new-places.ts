/*
 * Turns each `createPlace` action into a request to the gateway, and its outcome into further
 * actions. `make` yields the new room, either from the answer or, after a silence, from the store.
 * Then the look is saved and `createPlaceFinished` goes out with one `moveThing` for each thing
 * that is still where it was. A failure ends in a toast and `createPlaceError`.
 */
import { inject } from '@angular/core';
import {
  catchError,
  concat,
  filter,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  skipWhile,
  take,
  takeUntil,
  timeout,
  timer,
} from 'rxjs';
import { filterDefined, Logger, LogLevel } from '@hb/base-ui/util';
import {
  CommunicationService,
  createMessage,
  endWithConnection,
  mayHaveWorked,
  NotDoneError,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type Epic, LoadStatus, ofType, StoreService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import {
  createPlace,
  createPlaceError,
  createPlaceFinished,
  moveThing,
  type Place,
} from './place-action-creators';
import type { PlaceLook } from './place-meta-info.service';
import { PlaceService } from './place.service';
import { selectPlaces } from './places.reducer';
import { readPlace } from './read-place';

const ADD = 'application/vnd.hearthbloom.place.place-add-change-request-v1+json';

/**
 * The effect that makes a room, gives it its look and moves its things there. The room is pending
 * while the gateway takes its time, for silence is no refusal.
 */
export function createNewPlaceEpic(changeLook: (uid: string, look: PlaceLook) => unknown): Epic {
  const communicationService = inject(CommunicationService);
  const errorToastService = inject(ErrorToastService);
  const { gatewayResponseTimeout, gatewayResponseTimeoutLong } = inject(ENVIRONMENT).globals;
  const placeService = inject(PlaceService);
  const store = inject(StoreService);

  function make(label: string): Observable<Place> {
    // Taken before the request, so that an older room of the same name is not mistaken for the new
    // one.
    const { map: known } = selectPlaces(store.getState());
    const message = createMessage(ADD, { label, things: [] });
    // The timer ends this stream without an error, and the search in the store takes over. A
    // refusal is an error and skips that search.
    const answer$ = communicationService.requestContent(message).pipe(
      map(({ body }) => readPlace(body.result, 'result')),
      takeUntil(timer(gatewayResponseTimeout)),
      endWithConnection(),
    );
    // Without an answer, the room is known by its name once it comes.
    const findNew = () =>
      [...selectPlaces(store.getState()).map.values()].find(
        (place) => place.label === label && !place.pending && !known.has(place.uid),
      );
    // A list that comes over a new connection holds all that the gateway has made.
    const isMissing$ = store
      .select((state) => selectPlaces(state).status)
      .pipe(
        skipWhile((status) => status !== LoadStatus.FromCache),
        filter((status) => status === LoadStatus.FromGateway && !findNew()),
        map((): Place => {
          // Becomes an error of the stream. The status must first have fallen back to the cache,
          // for a list that was there all along proves nothing about the request.
          throw new NotDoneError('The request for a room got lost');
        }),
      );
    // The store is watched only once the answer stream has ended without a room. The long timeout
    // runs from the request on, so it includes the first wait.
    return concat(answer$, merge(store.select(findNew), isMissing$)).pipe(
      filterDefined(),
      take(1),
      timeout(gatewayResponseTimeoutLong),
    );
  }

  return (action$) =>
    action$.pipe(
      ofType(createPlace),
      mergeMap(({ payload: { place, metaInfo } }) => {
        // Reads the current state at each call, which makes the comparison before and after the
        // wait possible.
        const roomOf = (thingUID: string) => placeService.findPlaceForThing(thingUID).uid;
        // If lamp and fridge are in the kitchen now and the fridge moves to the hall during the
        // wait, only the lamp goes to the new room.
        const formerRooms = new Map(place.things.map((uid) => [uid, roomOf(uid)]));
        return make(place.label).pipe(
          map((created) => {
            // Not awaited, so a look that cannot be saved holds up neither the room nor its
            // things.
            if (metaInfo) void changeLook(created.uid, metaInfo);
            // Meanwhile the user may have chosen another room for a thing.
            const things = place.things.filter((uid) => roomOf(uid) === formerRooms.get(uid));
            const moves = things.map((thingUID) => moveThing({ thingUID, placeUID: created.uid }));
            // The room comes first, since the moves refer to its uid.
            return [createPlaceFinished(created), ...moves];
          }),
          catchError((error: unknown) => {
            // Caught inside `mergeMap`, so that one failure does not end the effect for later
            // rooms.
            Logger.log(LogLevel.ERROR, 'NewPlaces', 'Could not make a room:', error);
            errorToastService.showFailure(error, {
              silence: 'PLACE_CREATION.NO_ANSWER',
              values: place,
            });
            // Carries the whole input back, along with whether the gateway may still have made the
            // room.
            return of(createPlaceError({ place, metaInfo, mayCome: mayHaveWorked(error) }));
          }),
        );
      }),
    );
}
