import express, { Router } from 'express';
import { setTimeout as wait } from 'node:timers/promises';
import type { Home } from './home/home';
import type { Homes } from './homes';

/** How tests steer the home of a user. `README.md` lists the orders. */
export function steeringRoutes(homes: Homes): Router {
  const routes = Router();
  routes.use(express.json({ limit: '10mb' }));

  routes.get('/:user/things', ({ params }, response) => {
    response.json(homes.of(params.user).things.list());
  });
  routes.get('/:user/requests', ({ params }, response) => {
    response.json(homes.of(params.user).reception.requests);
  });

  routes.post('/:user/reset', ({ params, body }, response) => {
    homes.rebuild(params.user, body?.things);
    response.status(204).end();
  });
  routes.post('/:user/disturbances', ({ params, body }, response) => {
    homes.of(params.user).reception.disturbances.push(body);
    response.status(204).end();
  });
  routes.delete('/:user/disturbances', ({ params }, response) => {
    homes.of(params.user).reception.disturbances = [];
    response.status(204).end();
  });
  routes.post('/:user/disconnect', ({ params, body }, response) => {
    homes.of(params.user).disconnect(body?.code);
    response.status(204).end();
  });
  routes.post('/:user/events', ({ params, body }, response) => {
    homes.of(params.user).send(body);
    response.status(204).end();
  });
  routes.put('/:user/status', ({ params, body }, response) => {
    homes.of(params.user).setStatus(body);
    response.status(204).end();
  });
  routes.put('/:user/items/:uid', ({ params, body }, response) => {
    homes.of(params.user).things.report(params.uid, body.value, body.lastUpdatedValueDate);
    response.status(204).end();
  });
  routes.put('/:user/documents/:type', ({ params, body }, response) => {
    const { version = new Date().toISOString(), data } = body;
    homes.of(params.user).documents.set(params.type, { version, data });
    response.status(204).end();
  });
  routes.post('/:user/reports', async ({ params, body }, response) => {
    response.json({ sent: await sendReports(homes.of(params.user), body.rate, body.seconds) });
  });

  return routes;
}

/** Lets the sensors report at an even rate, and counts the reports. */
async function sendReports(home: Home, rate: number, seconds: number): Promise<number> {
  const start = performance.now();
  const count = Math.round(rate * seconds);
  for (let sent = 0; sent < count; sent++) {
    const early = start + (sent * 1000) / rate - performance.now();
    if (early > 0) await wait(early);
    home.things.reportNext();
  }
  return count;
}
