import express, { Router } from 'express';
import { done, homeOf } from './domain';
import type { Homes } from './homes';

/** The orders by which tests steer the home of a user. `README.md` lists them. */
export function steeringRoutes(homes: Homes): Router {
  const routes = Router();
  routes.use(express.json({ limit: '10mb' }));

  routes.post('/:user/reset', ({ params, body }, response) => {
    homes.rebuild(params.user, body?.things);
    done(response);
  });
  routes.use('/:user', ({ params }, response, next) => {
    response.locals['home'] = homes.of(params.user);
    next();
  });
  routes.use('/:user', generalOrders(), ...homes.domains.flatMap(({ orders }) => orders ?? []));
  return routes;
}

/** Orders that belong to no domain: about the connection, and about all requests. */
function generalOrders(): Router {
  const orders = Router();
  orders.get('/requests', (_, response) => {
    response.json(homeOf(response).reception.requests);
  });
  orders.post('/disturbances', ({ body }, response) => {
    homeOf(response).reception.disturbances.push(body);
    done(response);
  });
  orders.delete('/disturbances', (_, response) => {
    homeOf(response).reception.disturbances = [];
    done(response);
  });
  orders.post('/disconnect', ({ body }, response) => {
    homeOf(response).disconnect(body?.code);
    done(response);
  });
  orders.post('/events', ({ body }, response) => {
    homeOf(response).send(body);
    done(response);
  });
  return orders;
}
