import express, { Router, type Response } from 'express';
import { fileURLToPath } from 'node:url';
import type { Logins } from './logins';
import { readUsername } from './username-cookie';

/** The address at which each client gets its authorization code. A path works behind any proxy. */
const returnAddresses = new Map<unknown, string>([
  ['hearthbloom-web', '/token'],
  ['hearthbloom-app', 'hearthbloom://login'],
]);
const CLIENT_SECRET = 'local';
const root = fileURLToPath(new URL('.', import.meta.url));

/** The login service: OAuth 2 with an authorization code. */
export function loginRoutes(logins: Logins): Router {
  const routes = Router();
  routes.use(express.json(), express.urlencoded());

  routes.get('/authorize', (request, response) => {
    const { query } = request;
    const username = readUsername(request, ['simulated-login']);
    if (!returnAddresses.has(query['client_id'])) response.status(400).send('unknown client');
    else if (username) sendBack(response, query, username);
    else response.sendFile('login.html', { root });
  });

  routes.post('/authorize', ({ body, query }, response) => {
    const username = String(body?.username ?? '')
      .trim()
      .toLowerCase();
    if (username && returnAddresses.has(query['client_id'])) {
      response.cookie('simulated-home', username);
      sendBack(response, query, username);
    } else response.sendFile('login.html', { root });
  });

  function sendBack(response: Response, query: Record<string, unknown>, username: string): void {
    const answer = new URLSearchParams({ code: logins.issueCode(username) });
    if (query['state']) answer.set('state', String(query['state']));
    response.redirect(`${returnAddresses.get(query['client_id'])}?${answer}`);
  }

  routes.post('/token', ({ body = {} }, response) => {
    if (!returnAddresses.has(body.client_id) || body.client_secret !== CLIENT_SECRET) {
      response.status(401).json({ error: 'invalid_client' });
      return;
    }
    const username = redeemGrant(logins, body);
    if (username) response.json(logins.issueTokens(username));
    else response.status(400).json({ error: 'invalid_grant' });
  });

  routes.all('/logout', (request, response) => {
    logins.revoke(request.get('authorization'));
    response.status(204).end();
  });

  return routes;
}

function redeemGrant(logins: Logins, grant: Record<string, string>): string | undefined {
  switch (grant['grant_type']) {
    case 'authorization_code':
      return logins.redeem(grant['code'], 'code');
    case 'refresh_token':
      return logins.redeem(grant['refresh_token'], 'refresh');
    case 'password':
      // For tests and the scripted native shell, which have no login page.
      return grant['username'];
    default:
      return undefined;
  }
}
