/*
 * Connects a home's pairing state to two groups of callers. The order routes let a test set the
 * next encounter or add a device directly, while the requests let apps search, approve, remove,
 * cancel and ask what is under way. Both groups get the state through pairingOf, so an order
 * shapes what a later request of the same home meets.
 */
import { Router } from 'express';
import { done, homeOf, Reply, type Domain } from '../domain';
import { models } from './models';
import { pairingOf, type Removal, type Search } from './pairing';

const orders = Router();
orders.put('/encounter', ({ body }, response) => {
  // Replaces the whole encounter. The next search or removal that begins uses it up; one refused
  // with 409 because the gateway is busy leaves it waiting.
  pairingOf(homeOf(response)).next = body;
  done(response);
});
orders.post('/things', ({ body }, response) => {
  pairingOf(homeOf(response)).add(body.type);
  done(response);
});

/** Adds devices to the home, and removes them. */
export const pairingDomain: Domain = {
  orders,
  requests: {
    'discovery.supported-thing-type-uids-request-v1': () => [...models.keys()],
    // This reply alone has a type of its own.
    'discovery.determine-discovery-prerequisite-request-v1': (home, thingTypeUID: string) =>
      new Reply('discovery.discovery-prerequisite-response-v1', {
        status: 200,
        result: pairingOf(home).prepare(thingTypeUID),
      }),
    'discovery.discovery-start-request-v2': (home, body: Search) => pairingOf(home).search(body),
    'discovery.discovery-cancel-request-v1': (home) =>
      pairingOf(home).cancel('discovery.discovery'),
    'discovery.discovery-status-check-request-v1': (home) =>
      pairingOf(home).isBusyWith('discovery.discovery'),
    'inbox.thing-approve-request-v1': (home, uid: string) => pairingOf(home).approve(uid),
    'thing.thing-removal-start-request-v1': (home, body: Removal) => pairingOf(home).remove(body),
    'thing.thing-removal-cancel-request-v1': (home) =>
      pairingOf(home).cancel('thing.thing-removal'),
    'thing.thing-removal-status-check-request-v1': (home) =>
      pairingOf(home).isBusyWith('thing.thing-removal'),
  },
};
