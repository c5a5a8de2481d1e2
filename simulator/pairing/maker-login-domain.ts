/*
 * Plays a device maker's login in the browser and connects it with the home that asked for it. The
 * app first creates a login, which is OPEN, and the maker's page receives its id in the query. A
 * successful form sets it to DONE, which the app can read by polling. After that, the gateway
 * request with the same id makes the maker's account reachable for pairing.
 */
import express, { Router, type Response } from 'express';
import { randomUUID } from 'node:crypto';
import { fail, homeOf, perHome, type Domain } from '../domain';
import { Refusal } from '../home/records';
import { homesOf } from '../homes';
import { webPage } from '../web-page';
import { answerLater } from './answer-later';
import { pairingOf } from './pairing';

/** Logins at the makers of devices: some devices are reached through the user's account there. */
const loginsOf = perHome(() => new Map<string, 'OPEN' | 'DONE'>());

const API = '/oauth-service/api/v1/gateways/:gateway/logins';
const routes = Router();
routes.post(API, (_, response) => {
  const id = randomUUID();
  loginsOf(homeOf(response)).set(id, 'OPEN');
  response.status(201).json({ id, state: 'OPEN' });
});
routes.get(`${API}/:id`, ({ params: { id } }, response) => {
  const state = loginsOf(homeOf(response)).get(id);
  if (state) response.json({ id, state });
  else fail(response, 404, `no login ${id}`);
});

/**
 * The form has no action, so the browser posts to the page's own address and the login id in the
 * query is kept.
 */
const form = `<form method="post">
  <label>E-Mail-Adresse <input name="username" type="email" autocomplete="username" required></label>
  <label>Passwort <input name="password" type="password" required></label>
  <button>Anmelden</button>
</form>`;

/** Finds a login by its id alone, for a maker does not know to which home it belongs. */
function findLogins(response: Response, id: string) {
  return homesOf(response)
    .list()
    .map(loginsOf)
    .find((logins) => logins.has(id));
}

const openRoutes = Router();
openRoutes
  .route('/netatmo/login')
  .get((_, response) => {
    response.send(webPage('Bei Netatmo anmelden', form));
  })
  .post(express.urlencoded(), ({ body, query }, response) => {
    const id = String(query['login']);
    const logins = findLogins(response, id);
    // Any password but "falsch" succeeds, which lets tests reach the failure page on purpose. An
    // unknown id leads there too.
    if (!logins || body?.password === 'falsch') {
      response.send(webPage('Bei Netatmo anmelden', `<p>Das stimmt leider nicht.</p>${form}`));
    } else {
      logins.set(id, 'DONE');
      // The redirect ends in a GET, so reloading the last page does not send the password again.
      response.redirect('/netatmo/done');
    }
  });
openRoutes.get('/netatmo/done', (_, response) => {
  response.send(webPage('Angemeldet', '<p>Du kannst diese Seite jetzt schließen.</p>'));
});

/** The pages of a maker, and what backend and gateway do with the login there. */
export const makerLoginDomain: Domain = {
  openRoutes,
  routes,
  requests: {
    'oauth.oauth-configuration-add-request-v1': (home, { login }: { login: string }) =>
      answerLater(home, 'oauth.oauth-configuration-added-event-v1', () => {
        // Runs when the answer is due, not when the request arrives. A login that is not DONE by
        // then makes answerLater announce a failure event with NOT_LOGGED_IN.
        if (loginsOf(home).get(login) !== 'DONE') throw new Refusal(403, 'NOT_LOGGED_IN');
        pairingOf(home).reachable.add('netatmo:account');
        return {};
      }),
  },
};
