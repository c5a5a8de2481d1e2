import { inject } from '@angular/core';
import {
  concatMap,
  debounceTime,
  filter,
  firstValueFrom,
  map,
  merge,
  mergeMap,
  type Observable,
  take,
  takeUntil,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { isEqual, Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService, createMessage, isRefusal } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import {
  type Epic,
  ofType,
  selectGatewayEvents,
  StoreService,
  type TopicLoader,
  WebsocketStatus,
} from '@hb/core/store';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import { selectThings } from '@hb/things/data';
import {
  type MoveEnd,
  moveThing,
  moveThingEnded,
  type Place,
  type ThingMove,
  updateThings,
} from './place-action-creators';
import { selectPlaces } from './places.reducer';

const CHANGE = 'application/vnd.hearthbloom.place.place-things-change-request-v1+json';
const CHANGED = 'application/vnd.hearthbloom.place.place-things-changed-event-v1+json';
/** How often a move is tried. Enough for a gateway that answers each request a little too late. */
const MOST_ATTEMPTS = 6;
/** How often a move is made again when two phones have moved the thing at the same moment. */
const MOST_REPEATS = 3;
/** How long, in ms, a thing may be in no room while somebody moves it. */
const LONGEST_WAY = 3000;

/**
 * The effect that moves things to other rooms. They go one after the other, for each request carries
 * all things of a room. In the end a thing is in its new room or, after a refusal, in its old one.
 */
export function createMoveThingEpic(loader: TopicLoader): Epic {
  const communicationService = inject(CommunicationService);
  const errorToastService = inject(ErrorToastService);
  const successToastService = inject(SuccessToastService);
  const { gatewayResponseTimeout } = inject(ENVIRONMENT).globals;
  const store = inject(StoreService);

  const places = () => selectPlaces(store.getState()).map;
  const things = () => selectThings(store.getState()).map;
  const roomsOf = (thingUID: string) =>
    [...places().values()].filter((place) => place.things.includes(thingUID)).map(({ uid }) => uid);

  async function changeThings(uid: string, change: (uids: string[]) => string[]): Promise<void> {
    const body = { uid, things: change(places().get(uid)?.things ?? []) };
    // The gateway's report counts as well as its answer. It may come first, with the report of
    // somebody else's change right behind it.
    const report$ = selectGatewayEvents<Place>(communicationService, CHANGED).pipe(
      filter((event) => event.uid === uid && isEqual(event.things, body.things)),
    );
    const answer$ = communicationService.requestContent(createMessage(CHANGE, body));
    const end$ = merge(report$, answer$).pipe(
      timeout(gatewayResponseTimeout),
      tap(() => store.dispatch(updateThings(body))),
    );
    await firstValueFrom(end$);
  }

  /**
   * Brings a thing into a room. After a silence, which is no refusal, the rooms are loaded anew and
   * tell what is left to do. Answers whether there was a silence.
   */
  async function bring(thingUID: string, placeUID: string): Promise<boolean> {
    const withoutThing = (uids: string[]) => uids.filter((uid) => uid !== thingUID);
    const withThing = (uids: string[]) => [...withoutThing(uids), thingUID];
    let wasSilent = false;
    for (let attempt = 1; ; attempt++) {
      const rooms = roomsOf(thingUID);
      const others = rooms.filter((uid) => uid !== placeUID);
      // All requests leave at once, so that the thing has a room even if the app ends now.
      const changes = others.map((uid) => changeThings(uid, withoutThing));
      if (!rooms.includes(placeUID)) changes.push(changeThings(placeUID, withThing));
      const outcomes = await Promise.allSettled(changes);
      const errors = outcomes.flatMap((outcome) =>
        outcome.status === 'rejected' ? [outcome.reason as unknown] : [],
      );
      const silence = errors.find((error) => !isRefusal(error));
      if (silence) {
        const isKnown = attempt < MOST_ATTEMPTS && (await loader.reload());
        if (!isKnown) throw silence;
        wasSilent = true;
      }
      const refusal = errors.find(isRefusal);
      if (refusal) throw refusal;
      // Another phone may have put the thing back, with an older list of its former room.
      const isDone = roomsOf(thingUID).length <= 1 || attempt === MOST_ATTEMPTS;
      if (!silence && isDone) return wasSilent;
    }
  }

  async function move({ thingUID, placeUID }: ThingMove): Promise<MoveEnd> {
    if (store.getState().app.websocketStatus !== WebsocketStatus.CONNECTED) return 'BACK';
    try {
      // With an old list of a room, a move would undo those of others.
      await loader.getCurrent();
    } catch {
      return 'BACK';
    }
    const [former] = roomsOf(thingUID);
    try {
      const wasSilent = await bring(thingUID, placeUID);
      return wasSilent ? 'LATE' : 'DONE';
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'ThingMoves', 'Could not move a thing:', error);
      if (!isRefusal(error)) return 'UNKNOWN';
    }
    const returning = former ? bring(thingUID, former) : Promise.resolve();
    return returning.then(
      () => 'BACK',
      () => 'UNKNOWN',
    );
  }

  function tell(end: MoveEnd, thingUID: string): void {
    const values = { label: things().get(thingUID)?.label ?? '' };
    if (end === 'LATE') successToastService.show('PLACE_MOVE.LATE', undefined, values);
    if (end === 'BACK') errorToastService.show('PLACE_MOVE.BACK', undefined, values);
    if (end === 'UNKNOWN') errorToastService.show('PLACE_MOVE.UNKNOWN', undefined, values);
  }

  /**
   * Repeats a move when the thing does not end in exactly one room. That happens when two phones
   * change a room at the same moment: the later list lacks what the other phone has brought, and
   * still holds what it has taken out. If both phones moved this thing, the one that waits longer
   * finds it in its room.
   */
  function watch({ thingUID, placeUID, repeats = 0 }: ThingMove, nextMove$: Observable<unknown>) {
    const isAstray = () =>
      things().has(thingUID) && places().has(placeUID) && roomsOf(thingUID).length !== 1;
    return store.select(isAstray).pipe(
      debounceTime(LONGEST_WAY * (1 + Math.random())),
      filter(Boolean),
      takeUntil(merge(nextMove$, timer(gatewayResponseTimeout))),
      take(1),
      map(() => moveThing({ thingUID, placeUID, repeats: repeats + 1 })),
    );
  }

  return (action$) => {
    const move$ = action$.pipe(
      ofType(moveThing),
      map(({ payload }) => payload),
    );
    return merge(
      move$.pipe(
        concatMap(async (wanted) => {
          const end = await move(wanted);
          // Once the user has chosen another room, only that move counts.
          const { moves } = selectPlaces(store.getState());
          if (moves[wanted.thingUID] === wanted.placeUID) tell(end, wanted.thingUID);
          return moveThingEnded({ ...wanted, end });
        }),
      ),
      action$.pipe(
        ofType(moveThingEnded),
        filter(
          ({ payload: { end, repeats = 0 } }) =>
            repeats < MOST_REPEATS && (end === 'DONE' || end === 'LATE'),
        ),
        mergeMap(({ payload }) =>
          watch(payload, move$.pipe(filter(({ thingUID }) => thingUID === payload.thingUID))),
        ),
      ),
    );
  };
}
