import { inject } from '@angular/core';
import {
  catchError,
  concat,
  concatMap,
  defer,
  EMPTY,
  endWith,
  map,
  type Observable,
  take,
  throwError,
  timeout,
} from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService, createMessage } from '@hb/core/backend';
import { ErrorToastService } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/storage';
import { type Action, type Epic, ofType, StoreService } from '@hb/core/store';
import { moveThing, moveThingEnded, type ThingMove, updateThings } from './place-action-creators';
import { selectPlaces } from './places.reducer';

const CHANGE_THINGS = 'application/vnd.hearthbloom.place.place-things-change-request-v1+json';

/**
 * The effect that moves things to other rooms. They go one after the other, for each request carries
 * all things of a room. Call it where `inject()` works.
 */
export function createMoveThingEpic(): Epic {
  const communicationService = inject(CommunicationService);
  const errorToastService = inject(ErrorToastService);
  const { gatewayResponseTimeout } = inject(ENVIRONMENT).globals;
  const store = inject(StoreService);
  const places = () => selectPlaces(store.getState()).map;

  const changeThings = (uid: string, change: (things: string[]) => string[]): Observable<Action> =>
    defer(() => {
      const body = { uid, things: change(places().get(uid)?.things ?? []) };
      return communicationService.requestContent(createMessage(CHANGE_THINGS, body)).pipe(
        timeout(gatewayResponseTimeout),
        take(1),
        map(() => updateThings(body)),
      );
    });

  function move({ thingUID, placeUID }: ThingMove): Observable<Action> {
    const former = [...places().values()].find(({ things }) => things?.includes(thingUID))?.uid;
    if (former === placeUID) return EMPTY;
    const withoutThing = (things: string[]) => things.filter((uid) => uid !== thingUID);
    const withThing = (things: string[]) => [...withoutThing(things), thingUID];
    const leave$ = former ? changeThings(former, withoutThing) : EMPTY;
    const comeBack$ = former ? changeThings(former, withThing) : EMPTY;
    const enter$ = changeThings(placeUID, withThing).pipe(
      catchError((error: unknown) =>
        concat(
          comeBack$,
          throwError(() => error),
        ),
      ),
    );
    return concat(leave$, enter$);
  }

  return (action$) =>
    action$.pipe(
      ofType(moveThing),
      concatMap(({ payload }) =>
        defer(() => move(payload)).pipe(
          catchError((error: unknown) => {
            Logger.log(LogLevel.ERROR, 'ThingMoves', 'Could not move a thing:', error);
            errorToastService.show();
            return EMPTY;
          }),
          endWith(moveThingEnded(payload)),
        ),
      ),
    );
}
