import express, { Router } from 'express';
import { fail, homeOf } from './domain';
import { domains } from './domains';
import type { Home } from './home/home';
import type { Homes } from './homes';
import type { Logins } from './login/logins';

/** The backend's REST services. */
export function restRoutes(logins: Logins, homes: Homes): Router {
  const routes = Router();
  const services = '/:service/api/{*path}';

  routes.use((_, response, next) => {
    response.locals['homes'] = homes;
    next();
  });
  // Pictures come as Base64 text.
  const text = express.text({ limit: '10mb', type: ['text/*', 'image/*'] });
  routes.all(services, express.json({ limit: '10mb' }), text);
  routes.all(services, (request, response, next) => {
    response.set('Cache-Control', 'no-store');
    const login = logins.find(request.get('authorization'));
    if (!login) return next();
    const home = homes.of(login.username);
    Object.assign(response.locals, { home, login });
    const refuse = (status: number) => fail(response, status, 'refused by order of a test');
    home.reception.receive(`${request.method} ${request.url}`, request.body, next, refuse);
  });

  routes.use(...domains.flatMap(({ openRoutes }) => openRoutes ?? []));

  routes.all(services, ({ path }, response, next) => {
    const home: Home | undefined = homeOf(response);
    const gateway = /\/gateways\/([^/]+)/.exec(path)?.[1];
    if (!home) fail(response, 401, 'not logged in');
    else if (gateway && gateway !== home.gateway.uuid) fail(response, 404, 'unknown gateway');
    else next();
  });

  routes.use(...domains.flatMap(({ routes }) => routes ?? []));

  routes.all(services, (request, response) => {
    console.warn(`The backend has no answer to ${request.method} ${request.path}`);
    fail(response, 404, 'unknown path');
  });
  return routes;
}
