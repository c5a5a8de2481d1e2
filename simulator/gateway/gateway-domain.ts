import { Router } from 'express';
import { done, fail, homeOf, Reply, type Domain } from '../domain';
import type { GatewayLocation } from '../home/records';
import { worksOf } from './works';

const orders = Router();
orders.put('/status', ({ body }, response) => {
  homeOf(response).setStatus(body);
  done(response);
});
orders.delete('/location', (_, response) => {
  homeOf(response).location = undefined;
  done(response);
});
orders
  .route('/pace')
  .put((_, response) => {
    worksOf(homeOf(response)).pace.hold();
    done(response);
  })
  .post((_, response) => {
    worksOf(homeOf(response)).pace.step();
    done(response);
  })
  .delete((_, response) => {
    worksOf(homeOf(response)).pace.release();
    done(response);
  });

const API = '/gateway-service/api/v1/gateways/:gateway';
const routes = Router();
routes.get(`${API}/firmwares`, (_, response) => {
  response.json(worksOf(homeOf(response)).firmware);
});
routes.get(`${API}/backups`, (_, response) => {
  response.json(worksOf(homeOf(response)).backups);
});
routes.delete(`${API}/backups/:uuid`, ({ params }, response) => {
  const works = worksOf(homeOf(response));
  const others = works.backups.filter(({ uuid }) => uuid !== params.uuid);
  if (others.length === works.backups.length) fail(response, 404, `no backup ${params.uuid}`);
  else done(response);
  works.backups = others;
});

/** The gateway itself: its status, where it stands, its firmware and its backups. */
export const gatewayDomain: Domain = {
  orders,
  routes,
  requests: {
    'gateway-status-request-v2': ({ status }) => new Reply('gateway-status-response-v2', status),
    'user.user-location-request-v1': ({ location }) => location,
    'user.user-location-change-request-v1': (home, location: GatewayLocation) => {
      home.location = location;
      return location;
    },
    // The gateway answers neither of these two.
    'trigger-firmware-update-v1': (home) => void worksOf(home).update(),
    'cancel-firmware-update-v1': (home) => worksOf(home).cancelUpdate(),
    'backup.backup-create-start-request-v1': (home, { description }: { description: string }) =>
      worksOf(home).startBackup(description),
    'backup.backup-restore-start-request-v1': (home, { uuid }: { uuid: string }) =>
      worksOf(home).startRestoring(uuid),
  },
};
