import { randomUUID } from 'node:crypto';
import { Router, type Response } from 'express';
import { fail, homeOf, perHome, type Domain } from '../domain';
import { recipients } from './people';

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
const recipientsOf = perHome(
  () =>
    new Map<string, Recipient>(
      Object.values(recipients).map((recipient) => {
        const { unconfirmed, ...known } = { unconfirmed: false, ...recipient };
        return [known.uuid, { ...known, enabled: !unconfirmed, topics: [...topics.keys()] }];
      }),
    ),
);

/** What messages are about, by uuid. */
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
    // An address has to be confirmed by its owner.
    const enabled = channel !== 'EMAIL';
    const created = { uuid: randomUUID(), label, channel, address, osVersion, enabled, topics: [] };
    recipientsOf(homeOf(response)).set(created.uuid, created);
    response.status(201).json(created);
  });

routes
  .route(`${API}/recipients/:uuid`)
  .put(({ body, params }, response) => {
    const recipient = findRecipient(response, params.uuid);
    if (!recipient) return;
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

function follow(response: Response, params: { uuid: string; topic: string }, wanted: boolean) {
  const recipient = findRecipient(response, params.uuid);
  if (!recipient) return;
  if (!topics.has(params.topic)) return fail(response, 404, `no topic ${params.topic}`);
  const others = recipient.topics.filter((topic) => topic !== params.topic);
  recipient.topics = wanted ? [...others, params.topic] : others;
  response.json(recipient);
}

function findRecipient(response: Response, uuid: string): Recipient | undefined {
  const recipient = recipientsOf(homeOf(response)).get(uuid);
  if (!recipient) fail(response, 404, `no recipient ${uuid}`);
  return recipient;
}

routes.get(`${API}/gateways/:gateway/topics`, (_, response) => {
  response.json([...topics].map(([uuid, nameKey]) => ({ uuid, nameKey })));
});

export const recipientsDomain: Domain = { routes };
