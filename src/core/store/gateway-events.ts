import { buffer, connect, filter, map, type Observable, skip, throttleTime } from 'rxjs';
import { Logger, LogLevel, type Read } from '@hb/base-ui/util';
import type { CommunicationService } from '../backend/communication.service';
import type { Message } from '../backend/message';
import type { Action } from './action';
import type { Epic } from './epics';

/** The actions that belong to the gateway's events, by media type. Each gets the event's body. */
export type EventActions = Readonly<Record<string, (body: never) => Action>>;

/** For bodies that have to be checked. An event whose body cannot be used is logged and left out. */
export function withBody<T>(read: Read.Reader<T>, create: (body: T) => Action) {
  return (body: unknown): Action => {
    const value = read(body, 'body');
    if (value === undefined) throw new Error('wrong shape');
    return create(value);
  };
}

/** In ms: about one frame of the display. */
const FRAME = 16;

/** The actions that belong to the events, one by one. For effects that must not miss one in between. */
export function selectEventActions(
  communicationService: CommunicationService,
  eventActions: EventActions,
): Observable<Action> {
  return communicationService.getEventStream().pipe(
    map((event) => createAction(event, eventActions)),
    filter((action) => action !== null),
  );
}

/**
 * An effect that turns the gateway's events into actions. An event after a pause gets there at once;
 * in a busy home, where more of them come than frames are drawn, they change the store together.
 */
export function followGatewayEvents(
  communicationService: CommunicationService,
  eventActions: EventActions,
): Epic {
  return () =>
    selectEventActions(communicationService, eventActions).pipe(
      connect((action$) =>
        action$.pipe(
          buffer(action$.pipe(throttleTime(FRAME, undefined, { leading: true, trailing: true }))),
        ),
      ),
    );
}

/**
 * The bodies of the gateway's events of one media type. For an actions service that tells its screens
 * of what the store does not keep. Any field may be missing.
 */
export function selectGatewayEvents<T>(
  communicationService: CommunicationService,
  contentType: string,
): Observable<Partial<T>> {
  return communicationService.getEventStream().pipe(
    // A new listener is told the latest event first, which may be an old one.
    skip(1),
    filter((event) => event?.header.contentType === contentType),
    map((event) => (event!.body ?? {}) as Partial<T>),
  );
}

function createAction(event: Message | null, eventActions: EventActions): Action | null {
  const contentType = event?.header.contentType ?? '';
  if (!Object.hasOwn(eventActions, contentType)) return null;
  try {
    return eventActions[contentType](event!.body as never);
  } catch (error) {
    Logger.log(LogLevel.ERROR, 'GatewayEvents', `Could not read ${contentType}:`, error);
    return null;
  }
}
