import { Router, type Response } from 'express';
import { done, fail, homeOf, perHome, type Domain } from '../domain';
import type { Home } from '../home/home';
import { homesOf } from '../homes';

/** What the next registration of a user will find. */
const registrationOf = perHome(({ gateway }) => ({
  /** Gateways that a scan of the network finds. */
  serialNumbers: [gateway.serialNumber],
  registrationPreconditions: 'SMS_VERIFICATION',
}));

const API = '/user-service/api/v1';
const UNKNOWN_GATEWAY = 'TYPE_NOT_FOUND';
const openRoutes = Router();

/** The home whose gateway a scan finds. For unknown users, it is Anna's. */
const nearbyHome = (response: Response): Home => homeOf(response) ?? homesOf(response).of('anna');

openRoutes.get(`${API}/functions/ip-scan`, (_, response) => {
  response.json(registrationOf(nearbyHome(response)).serialNumbers);
});
openRoutes.get(`${API}/functions/get-gateway-registration-preconditions`, ({ query }, response) => {
  const home = nearbyHome(response);
  const { serialNumber, uuid } = home.gateway;
  const { registrationPreconditions } = registrationOf(home);
  if (query['serialNumber'] !== serialNumber)
    fail(response, 404, 'unknown gateway', UNKNOWN_GATEWAY);
  else response.json({ registrationPreconditions, serialNumber, uuid });
});
openRoutes.put(
  '/hearth-ready-service/api/v1/gateways/:uuid/authorization-processes',
  (_, response) => {
    response.json({});
  },
);
openRoutes.get(`${API}/functions/verify-customer-id`, ({ query }, response) => {
  if (String(query['customerId']).endsWith('000000')) fail(response, 404, 'unknown customer');
  else response.json({});
});
openRoutes.post(`${API}/users`, ({ body }, response) => {
  const { username, firstname, lastname, customerId } = body;
  if (String(username).startsWith('vergeben')) {
    return fail(response, 409, 'taken', 'API-ERROR.USERNAME_TAKEN');
  }
  const { gateway, user } = homesOf(response).of(username.toLowerCase());
  Object.assign(user.information, { firstname, lastname, customerId });
  user.gateways = { [gateway.uuid]: gateway };
  response.status(201).json({});
});

const routes = Router();
routes.put(`${API}/gateways`, ({ body }, response) => {
  const { gateway, user } = homeOf(response);
  if (body.serialNumber !== gateway.serialNumber) {
    return fail(response, 404, 'unknown gateway', UNKNOWN_GATEWAY);
  }
  user.gateways = { [gateway.uuid]: gateway };
  response.json(gateway);
});

const orders = Router();
orders.put('/registration', ({ body }, response) => {
  Object.assign(registrationOf(homeOf(response)), body);
  done(response);
});

/** How new customers and new gateways come to the backend. */
export const registrationDomain: Domain = { openRoutes, routes, orders };
