import { Router } from 'express';
import { done, homeOf, Reply, type Domain } from '../domain';
import type { GatewayLocation } from '../home/records';

const orders = Router();
orders.put('/status', ({ body }, response) => {
  homeOf(response).setStatus(body);
  done(response);
});

/** The gateway itself: its status and where it stands. */
export const gatewayDomain: Domain = {
  orders,
  requests: {
    'gateway-status-request-v2': ({ status }) => new Reply('gateway-status-response-v2', status),
    'user.user-location-request-v1': ({ location }) => location,
    'user.user-location-change-request-v1': (home, location: GatewayLocation) => {
      home.location = location;
      return location;
    },
  },
};
