import { Router } from 'express';
import { homeOf, loginOf, type Domain } from '../domain';

const routes = Router();
routes.get('/user-service/api/v1/functions/get-user-context-by-auth-header', (_, response) => {
  const { schemeType } = loginOf(response);
  response.json({ ...homeOf(response).user, authentication: { schemeType } });
});

/** The people of the home, and the places they come from. */
export const usersDomain: Domain = {
  routes,
  topics: {
    // Not furnished yet.
    'geofences-v1': () => ({ name: 'geofence.geofences', modelDate: '2025-01-01', content: [] }),
  },
};
