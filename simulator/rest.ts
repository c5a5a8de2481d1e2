/*
 * Builds the chain of handlers that each REST request passes, and their order matters. Bodies are
 * parsed first, then the home is found and its reception may refuse, delay or swallow the request.
 * Open routes come before the login check and all other routes after it, and what is left over
 * gets a 404.
 */
import express, { Router } from 'express';
import { fail, homeOf, loginOf } from './domain';
import type { Homes } from './homes';
import type { Logins } from './login/logins';
import { readUsername } from './login/username-cookie';

/** The backend's REST services. */
export function restRoutes(logins: Logins, homes: Homes): Router {
  const routes = Router();
  const { domains } = homes;
  const services = '/:service/api/{*path}';

  routes.use((_, response, next) => {
    response.locals['homes'] = homes;
    next();
  });
  // Pictures come as Base64 text.
  const text = express.text({ limit: '10mb', type: ['text/*', 'image/*'] });
  routes.all(services, express.json({ limit: '10mb' }), text, (request, _, next) => {
    // A phone sends JSON as mere text, too, unless the app names its type.
    const { body } = request;
    // Base64 has neither brackets nor braces, so pictures stay text.
    if (typeof body === 'string' && /^[[{]/.test(body)) request.body = JSON.parse(body);
    next();
  });
  routes.all(services, (request, response, next) => {
    response.set('Cache-Control', 'no-store');
    const login = logins.find(request.get('authorization'));
    const username = login?.username ?? readUsername(request);
    // Without a login or a remembered name there is no home, so the request skips the reception.
    // Open routes can still answer it.
    if (!username) return next();
    const home = homes.of(username);
    Object.assign(response.locals, { home, login });
    const refuse = (status: number) => fail(response, status, 'refused by order of a test');
    // Going on is left to the reception: if a test has ordered to swallow the request, next is
    // never called and the app waits in vain.
    home.reception.receive(`${request.method} ${request.url}`, request.body, next, refuse);
  });

  routes.use(...domains.flatMap(({ openRoutes }) => openRoutes ?? []));

  // This service wants to hear it with every call, even if there is no body.
  routes.all('/notification-service/api/{*path}', (request, response, next) => {
    if (request.get('content-type') === 'application/json') next();
    else fail(response, 415, 'not announced as JSON');
  });

  routes.all(services, ({ path }, response, next) => {
    // Yields "abc" for a path with "/gateways/abc/users". Paths that name no gateway need just the
    // login.
    const gateway = /\/gateways\/([^/]+)/.exec(path)?.[1];
    if (!loginOf(response)) fail(response, 401, 'not logged in');
    else if (gateway && gateway !== homeOf(response).gateway.uuid) {
      fail(response, 404, 'unknown gateway');
    } else next();
  });

  routes.use(...domains.flatMap(({ routes }) => routes ?? []));

  routes.all(services, (request, response) => {
    console.warn(`The backend has no answer to ${request.method} ${request.path}`);
    fail(response, 404, 'unknown path');
  });
  return routes;
}
