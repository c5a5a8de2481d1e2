import type { Home } from './home/home';
import { mediaType, Refusal, type GatewayLocation } from './home/records';

export interface Reply {
  contentType: string;
  body: unknown;
}

interface Topic {
  /** Start of the reply's media type. */
  name: string;
  modelDate: string;
  content: unknown[];
  /** What an app with the current model date gets; nothing unless the topic has it. */
  changes?: unknown[];
}

/** Not furnished yet: the home has none of these. */
const empty = (name: string) => (): Topic => ({ name, modelDate: '2025-01-01', content: [] });

const topics: Partial<Record<string, (home: Home) => Topic>> = {
  'things-v2': ({ things }) => ({
    name: 'thing.things',
    modelDate: things.modelDate,
    content: things.list(),
    changes: things.listChanges(),
  }),
  'places-v1': ({ places }) => ({
    name: 'place.places',
    modelDate: places.modelDate,
    content: places.list(),
  }),
  'delegators-v1': empty('delegator.delegators'),
  'scenarios-v1': empty('scenario.scenarios'),
  'geofences-v1': empty('geofence.geofences'),
  'geofence-assignments-v1': empty('geofence.geofence-assignments'),
};

/** Every request that the gateway knows. A body that does not fit ends in a refusal. */
const requests: Partial<Record<string, (home: Home, body: never) => Reply>> = {
  [mediaType('event-subscription-v2')]: subscribe,
  [mediaType('gateway-status-request-v2')]: (home) => ({
    contentType: mediaType('gateway-status-response-v2'),
    body: home.status,
  }),

  [mediaType('user.user-location-request-v1')]: (home) => succeed(home.location),
  [mediaType('user.user-location-change-request-v1')]: (home, location: GatewayLocation) => {
    home.location = location;
    return succeed(location);
  },

  [mediaType('thing.itemstate-value-change-request-v1')]: (
    { things },
    { itemUID, value }: { itemUID: string; value: unknown },
  ) => succeed(things.command(itemUID, value)),
  [mediaType('thing.configuration-parameter-change-request-v1')]: (
    { things },
    body: { configurationParameterUID: string; value: unknown },
  ) => succeed(things.setParameter(body.configurationParameterUID, body.value)),
  [mediaType('thing.thing-label-change-request-v1')]: (
    { things },
    { thingUID, label }: { thingUID: string; label: string },
  ) => succeed(things.setAttribute(thingUID, 'label', checkLabel(label))),
  [mediaType('thing.thing-deletable-change-request-v1')]: (
    { things },
    { thingUID, deletable }: { thingUID: string; deletable: boolean },
  ) => succeed(things.setAttribute(thingUID, 'deletable', deletable)),

  [mediaType('place.place-add-change-request-v1')]: (
    { places },
    { label, things }: { label: string; things?: string[] },
  ) => succeed(places.add(checkLabel(label), things)),
  [mediaType('place.place-remove-change-request-v1')]: ({ places }, { uid }: { uid: string }) =>
    succeed(places.remove(uid)),
  [mediaType('place.place-label-change-request-v1')]: (
    { places },
    { uid, label }: { uid: string; label: string },
  ) => {
    places.setLabel(uid, checkLabel(label));
    return succeed({ uid, label });
  },
  [mediaType('place.place-things-change-request-v1')]: (
    { places },
    { uid, things }: { uid: string; things: string[] },
  ) => succeed(places.setThings(uid, things)),
  [mediaType('place.place-itemstate-value-change-request-v1')]: (
    { places, things },
    { uid, category, value }: { uid: string; category: string; value: unknown },
  ) => succeed(things.commandAll(places.get(uid).things, category, value)),
};

export function answerRequest(home: Home, contentType: string, body: unknown): Reply {
  const handle = requests[contentType];
  if (!handle) {
    console.warn(`The gateway has no answer to ${contentType}`);
    return refuse(501, `unknown request ${contentType}`);
  }
  try {
    return handle(home, body as never);
  } catch (error) {
    if (error instanceof Refusal) return refuse(error.status, error.message);
    console.warn(`Unreadable body of ${contentType}:`, error);
    return refuse(400, 'unreadable body');
  }
}

export function refuse(status: number, message: string): Reply {
  return { contentType: mediaType('failure-v1'), body: { status, message } };
}

function succeed(result?: unknown): Reply {
  return { contentType: mediaType('success-v1'), body: { status: 200, result } };
}

/** An app that knows the current model gets the changes only, any other one everything. */
function subscribe(home: Home, body: { topic: string; modelDate: string | null }): Reply {
  const topic = topics[body.topic]?.(home);
  if (!topic) throw new Refusal(404, `unknown topic ${body.topic}`);
  const { name, modelDate, content, changes } = topic;
  const isCurrent = body.modelDate === modelDate;
  const contentType = mediaType(`${name}-${isCurrent ? 'update' : 'complete'}-v1`);
  return {
    contentType,
    body: {
      status: 200,
      result: { contentType, modelDate, content: isCurrent ? changes : content },
    },
  };
}

function checkLabel(label: string): string {
  if (!label.trim()) throw new Refusal(400, 'a name is needed');
  return label;
}
