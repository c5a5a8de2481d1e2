/*
 * Serves the recipients of messages and the topics that each of them follows. The state is a map
 * for each home, filled from `people.ts` and changed in place by the routes. Routes that name a
 * recipient look it up through `findRecipient`, which also answers when there is none. Settling a
 * home goes through the same `add` as a request for a new recipient, so both follow one rule for
 * what starts enabled.
 */
import { randomUUID } from 'node:crypto';
import { Router, type Response } from 'express';
import { fail, homeOf, perHome, type Domain } from '../domain';
import type { Home } from '../home/home';
import { geofences, recipients } from './people';

interface Recipient {
  uuid: string;
  label: string;
  channel: string;
  address?: string;
  osVersion?: string;
  enabled: boolean;
  topics: string[];
}

/** The phones and addresses that messages go to, by uuid. */
export const recipientsOf = perHome(
  () =>
    new Map<string, Recipient>(
      Object.values(recipients).map((recipient) => {
        // The default of false stands first, so an entry's own `unconfirmed` wins. It is then
        // split off and turned round: the neighbour starts with `enabled: false`, the other three
        // with true, and no answer shows `unconfirmed` itself. `topics` is declared further down,
        // so this must not run while the module is still loading.
        const { unconfirmed, ...known } = { unconfirmed: false, ...recipient };
        return [known.uuid, { ...known, enabled: !unconfirmed, topics: [...topics.keys()] }];
      }),
    ),
);

/** The topics of messages, by uuid. */
const topics = new Map([
  ['b1f6a3d0-0000-4000-8000-000000000001', 'NOTIFICATION_TOPIC.SCENARIO'],
  ['b1f6a3d0-0000-4000-8000-000000000002', 'NOTIFICATION_TOPIC.GATEWAY'],
  ['b1f6a3d0-0000-4000-8000-000000000003', 'NOTIFICATION_TOPIC.BATTERY'],
]);

const API = '/notification-service/api/v1';
const routes = Router();

routes
  .route(`${API}/recipients`)
  .get((_, response) => {
    response.json([...recipientsOf(homeOf(response)).values()]);
  })
  .post(({ body }, response) => {
    const { label, channel, address, osVersion } = body;
    if (!label || !channel) return fail(response, 400, 'a recipient needs a name and a channel');
    response.status(201).json(add(homeOf(response), { label, channel, address, osVersion }));
  });

routes
  .route(`${API}/recipients/:uuid`)
  .put(({ body, params }, response) => {
    const recipient = findRecipient(response, params.uuid);
    if (!recipient) return;
    // Fields missing from the body keep their stored values: `{"label":"Neu"}` changes the label
    // alone. Only these four are written back, so a request cannot set the uuid, `enabled` or the
    // topics.
    const { label, channel, address, osVersion } = { ...recipient, ...body };
    Object.assign(recipient, { label, channel, address, osVersion });
    response.json(recipient);
  })
  .delete(({ params }, response) => {
    if (!findRecipient(response, params.uuid)) return;
    recipientsOf(homeOf(response)).delete(params.uuid);
    response.json({});
  });

routes
  .route(`${API}/recipients/:uuid/topics/:topic`)
  .post(({ params }, response) => follow(response, params, true))
  .delete(({ params }, response) => follow(response, params, false));

function add(home: Home, recipient: Omit<Recipient, 'uuid' | 'enabled' | 'topics'>): Recipient {
  // An address has to be confirmed by its owner.
  const enabled = recipient.channel !== 'EMAIL';
  // Unlike the recipients a home starts with, a new one follows no topic until `follow` adds it.
  const added = { uuid: randomUUID(), ...recipient, enabled, topics: [] };
  recipientsOf(home).set(added.uuid, added);
  return added;
}

function follow(response: Response, params: { uuid: string; topic: string }, wanted: boolean) {
  const recipient = findRecipient(response, params.uuid);
  if (!recipient) return;
  if (!topics.has(params.topic)) return fail(response, 404, `no topic ${params.topic}`);
  // The topic is taken out in either case and put back if wanted. Following twice therefore leaves
  // one entry, and leaving a topic that was not followed changes nothing.
  const others = recipient.topics.filter((topic) => topic !== params.topic);
  recipient.topics = wanted ? [...others, params.topic] : others;
  response.json(recipient);
}

/**
 * On undefined the 404 has already been sent, so callers must return without answering again.
 */
function findRecipient(response: Response, uuid: string): Recipient | undefined {
  const recipient = recipientsOf(homeOf(response)).get(uuid);
  if (!recipient) fail(response, 404, `no recipient ${uuid}`);
  return recipient;
}

routes.get(`${API}/gateways/:gateway/topics`, (_, response) => {
  response.json([...topics].map(([uuid, nameKey]) => ({ uuid, nameKey })));
});

const orders = Router();
orders.post('/settle', (_, response) => {
  const home = homeOf(response);
  home.location = { lat: geofences.home.lat, lng: geofences.home.lng, timeZone: 'Europe/Berlin' };
  // Every call adds another phone with a uuid of its own, even if the home was settled before.
  const device = add(home, { label: 'Mein Handy', channel: 'ANDROID_PUSH', osVersion: 'unknown' });
  response.json({ customerId: home.user.information.customerId, device });
});

export const recipientsDomain: Domain = { orders, routes };
