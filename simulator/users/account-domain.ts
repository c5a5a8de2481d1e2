/*
 * Answers requests about the account behind a login: the user's details, their password, the codes
 * for service staff and the way to payment. Handlers that need the home or the login take them
 * from the response, so both must be known there before these routes run.
 */
import { Router } from 'express';
import { done, fail, homeOf, loginOf, type Domain } from '../domain';
import { homesOf } from '../homes';

const API = '/user-service/api/v1';
const routes = Router();

routes.get(`${API}/functions/get-user-context-by-auth-header`, (_, response) => {
  const { schemeType } = loginOf(response);
  response.json({ ...homeOf(response).user, authentication: { schemeType } });
});

routes.put(`${API}/functions/change-password`, ({ body }, response) => {
  // Only 'falsch' counts as a wrong password. A missing one passes too, and the new password is
  // not kept.
  if (body.currentPassword !== 'falsch') response.json({});
  else fail(response, 400, 'wrong password', 'API-ERROR.WRONG_PASSWORD');
});

routes
  .route(`${API}/foreign-access-codes`)
  .get((_, response) => {
    response.json(homesOf(response).logins.listServiceCodes(loginOf(response).username));
  })
  .post(({ body }, response) => {
    const { logins } = homesOf(response);
    response.json(logins.issueServiceCode(loginOf(response).username, Number(body.duration)));
  });
routes.delete(`${API}/foreign-access-codes/:code`, ({ params }, response) => {
  homesOf(response).logins.revokeServiceCodes(loginOf(response).username, params.code);
  // The code is taken back in the form in which it is sent to log in, so that it opens nothing
  // after it has left the list.
  homeOf(response).withdraw(`ForeignAccess ${params.code}`);
  done(response);
});

routes.get(`${API}/users/:uuid/payment-management-url`, (request, response) => {
  response.type('text/plain').send(`${request.protocol}://${request.get('host')}/payment`);
});

/** The owner of the home, and the people whom they let in. */
export const accountDomain: Domain = { routes };
