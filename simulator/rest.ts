import express, { Router } from 'express';
import { documentRoutes } from './documents';
import type { Home } from './home/home';
import type { Homes } from './homes';
import { imageRoutes } from './images';
import type { Logins } from './logins';
import { namespaceRoutes } from './namespaces';
import { fail, homeOf } from './response';

/** The backend's REST services. All but the documents ask for a login. */
export function restRoutes(logins: Logins, homes: Homes): Router {
  const routes = Router();
  const services = '/:service/api/{*path}';

  routes.all(services, express.json({ limit: '10mb' }), express.text({ limit: '10mb' }));
  routes.all(services, (request, response, next) => {
    response.set('Cache-Control', 'no-store');
    const home = homes.find(request.get('authorization'));
    if (!home) return next();
    response.locals['home'] = home;
    const refuse = (status: number) => fail(response, status, 'refused by order of a test');
    home.reception.receive(`${request.method} ${request.url}`, request.body, next, refuse);
  });

  routes.use('/storage-service/api/v1', documentRoutes());

  routes.all(services, ({ path }, response, next) => {
    const home: Home | undefined = homeOf(response);
    const gateway = /\/gateways\/([^/]+)/.exec(path)?.[1];
    if (!home) fail(response, 401, 'not logged in');
    else if (gateway && gateway !== home.gateway.uuid) fail(response, 404, 'unknown gateway');
    else next();
  });
  routes.get(
    '/user-service/api/v1/functions/get-user-context-by-auth-header',
    (request, response) => {
      const schemeType = logins.find(request.get('authorization'))?.schemeType;
      response.json({ ...homeOf(response).user, authentication: { schemeType } });
    },
  );
  routes.use('/storage-service/api/v1', namespaceRoutes(), imageRoutes());

  routes.all(services, (request, response) => {
    console.warn(`The backend has no answer to ${request.method} ${request.path}`);
    fail(response, 404, 'unknown path');
  });
  return routes;
}
